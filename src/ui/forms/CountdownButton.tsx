import { useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, TouchableOpacity } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { usePressGuard } from '../shared/press/pressGuard';

type Props = {
  initialSeconds?: number;
  /** A change to true starts a countdown; the owner clears it in `onEnd`. */
  reset?: boolean;
  onPress?: (account: string) => void;
  /** Called whenever no second is left, so also when the button is first shown. */
  onEnd?: () => void;
  account?: string;
  textStyle?: StyleProp<TextStyle>;
};

/** Sends a verification code, then counts down until another may be sent. */
export function CountdownButton({ initialSeconds = 60, reset = false, onPress, onEnd, account = '', textStyle }: Props) {
  const { t } = useI18nFormat();
  const guard = usePressGuard();
  const [secondsLeft, setSecondsLeft] = useState(0);
  const isCounting = secondsLeft > 0;
  const latestEnd = useRef(onEnd);
  latestEnd.current = onEnd;

  useEffect(() => {
    if (reset) setSecondsLeft(initialSeconds);
  }, [reset, initialSeconds]);

  useEffect(() => {
    if (!isCounting) {
      latestEnd.current?.();
      return;
    }
    const timer = setInterval(() => setSecondsLeft((left) => left - 1), 1000);
    return () => clearInterval(timer);
  }, [isCounting]);

  return (
    <TouchableOpacity accessibilityRole="button" disabled={isCounting} onPress={() => guard(() => onPress?.(account))}>
      <Text style={[styles.text, isCounting && styles.counting, textStyle]}>
        {isCounting ? `${t('login.sendVerCodeAgain')} ${secondsLeft} s` : t('login.sendVerificationCode')}
      </Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  text: { color: AppTheme.buttonColor, fontSize: 14 },
  counting: { color: '#969696' },
});
