/*
 * Heads both email pages with a picture and a line that tells which address is being verified. The
 * step chooses the text in both looks, but changes the picture only in the new one.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { useI18nFormat } from '../../../i18n';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { IdentityPicture } from '../../login/shared/IdentityPicture';

/**
 * Both pictures take this size, so the text below stays in place when one replaces the other.
 */
const SIZE = 100;

/** An envelope with an arrow. */
function SvgEmailChange({ color }: { color: string }) {
  // The const assertion keeps 'round' a literal type, which the stroke properties of Path require;
  // a plain string would not compile. Widths are in viewBox units, so 4 of 90 is drawn about 4.4
  // wide at size 100.
  const line = { stroke: color, strokeWidth: 4, strokeLinecap: 'round', strokeLinejoin: 'round' } as const;
  return (
    <Svg width={SIZE} height={SIZE} viewBox="0 0 90 90" fill="none" aria-hidden>
      <Circle cx={45} cy={45} r={43} fill={color} opacity={0.14} />
      <Path d="M43 62 H25 a5 5 0 0 1 -5 -5 V32 a5 5 0 0 1 5 -5 H64 a5 5 0 0 1 5 5 V46 M22 31 L44.5 48 L67 31" {...line} />
      <Path d="M53 62 H71 M64 55 L71 62 L64 69" {...line} />
    </Svg>
  );
}

/**
 * Step 0 verifies the user and any other step the new address. The identity picture needs both the
 * new look and step 0; otherwise the envelope is shown.
 */
export function EmailChangeHead({ step }: { step: number }) {
  const { t } = useI18nFormat();
  const { accent } = useColors();
  const isNew = useLook() === 'new';
  return (
    <View style={styles.head}>
      {isNew && step === 0 ? <IdentityPicture color={accent} size={SIZE} /> : <SvgEmailChange color={accent} />}
      <Text style={styles.text}>{t(step === 0 ? 'setting.verifyIdentity' : 'setting.verifyNewEmail')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: 16, marginVertical: 24 },
  text: { textAlign: 'center' },
});
