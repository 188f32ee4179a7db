import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';

type Props = { isDone: boolean; style?: StyleProp<ViewStyle>; children: ReactNode };

/** A drawn tick or cross, with its word for those who do not see it. */
export function Outcome({ isDone, style, children }: Props) {
  const { t } = useI18nFormat();
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={t(isDone ? 'successText' : 'failedText')} style={style}>
      {children}
    </View>
  );
}
