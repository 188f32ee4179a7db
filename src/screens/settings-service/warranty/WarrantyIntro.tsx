/*
 * Draws the head that both warranty pages put above their search field: a vector picture, the
 * title the caller hands in and a description looked up here. The picture is laid out in a fixed
 * 100 by 100 space and scaled to the given size, so its numbers stay the same whether a page asks
 * for 100 or 140.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path, Rect } from 'react-native-svg';
import { useI18nFormat } from '../../../i18n';
import { useColors } from '../../../ui/look/colors';
import { Text } from '../../../ui/look/Text';

/** A certificate behind a shield, with the page's title and what to do. */
export function WarrantyIntro({ title, size }: { title: string; size: number }) {
  const { t } = useI18nFormat();
  const { accent, card } = useColors();
  // Shared by the certificate's lines and the tick. The const assertion keeps both values as
  // literal types; widened to string they would not fit the props of Path.
  const line = { strokeLinecap: 'round', strokeLinejoin: 'round' } as const;
  return (
    <View style={styles.intro}>
      <Svg width={size} height={size} viewBox="0 0 100 100" fill="none" aria-hidden>
        <Circle cx={50} cy={50} r={49} fill={accent} opacity={0.14} />
        <Rect x={24} y={19} width={44} height={58} rx={6} fill={card} stroke={accent} strokeWidth={2} />
        <Path d="M33 33 H59 M33 43 H53 M33 53 H43" stroke={accent} strokeWidth={3} opacity={0.5} {...line} />
        <Path d="M65 46 L82 52 V64 C82 74 75 80 65 85 C55 80 48 74 48 64 V52 Z" fill={accent} />
        <Path d="M58 65 L63 70 L73 59" stroke="#fff" strokeWidth={3.5} {...line} />
      </Svg>
      <Text kind="title" style={styles.title}>
        {title}
      </Text>
      <Text kind="label" style={styles.description}>
        {t('service.warranty.desc')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  intro: { alignItems: 'center', gap: 12, marginTop: 24, marginBottom: 32 },
  title: { marginTop: 8, fontSize: 20, lineHeight: 28, textAlign: 'center' },
  description: { textAlign: 'center' },
});
