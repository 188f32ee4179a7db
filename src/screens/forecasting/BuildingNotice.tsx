/*
 * Draws a small picture of a sun and a power curve, with a status line, a spinner and an
 * explanatory text below. It takes no props and keeps no state, so the page that mounts it decides
 * when it comes and goes.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { useI18nFormat } from '../../i18n';
import { Card } from '../../ui/look/Card';
import { useColors } from '../../ui/look/colors';
import { useLook } from '../../ui/look/look';
import { Text } from '../../ui/look/Text';
import { Spinner } from '../../ui/shared/progress/Spinner';

/**
 * Shared by the base line of the picture, the status text and the spinner. It is the same in both
 * looks.
 */
const GREY = '#AEBBCE';

/** In place of the charts while the model is being built. */
export function BuildingNotice() {
  const { t } = useI18nFormat();
  const { accent } = useColors();
  const Frame = useLook() === 'new' ? View : Card;
  // The viewBox has the size of the drawing, so path coordinates are plain units. The solid and
  // the dashed half meet at 86,34, where the dot sits; to move that point, change the filled area,
  // both lines and the dot together.
  return (
    <Frame>
      <View style={styles.notice}>
        {/* The day's curve: measured until noon, dashed from there on. */}
        <Svg width={180} height={110} viewBox="0 0 180 110" fill="none" strokeWidth={3} strokeLinecap="round">
          <Circle cx={146} cy={24} r={11} fill="#FFC45C" />
          <Path d="M146 3v3M146 42v3M125 24h3M164 24h3M131 9l2 2M159 37l2 2M131 39l2-2M159 11l2-2" stroke="#FFC45C" strokeWidth={2} />
          <Path d="M10 100C48 100 52 34 86 34v66z" fill={accent} opacity={0.18} />
          <Path d="M10 100C48 100 52 34 86 34" stroke={accent} />
          <Path d="M86 34c34 0 38 66 76 66" stroke="#32E0CC" strokeDasharray="4 8" />
          <Circle cx={86} cy={34} r={5} fill={accent} />
          <Path d="M4 104h172" stroke={GREY} strokeWidth={2} />
        </Svg>
        <View style={styles.row}>
          <Text kind="hint" style={styles.building}>
            {t('AIForecasting.building')}
          </Text>
          <Spinner size={16} color={GREY} />
        </View>
        <Text kind="label" style={styles.description}>
          {t('AIForecasting.buildingDesc')}
        </Text>
      </View>
    </Frame>
  );
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', paddingVertical: 90, paddingHorizontal: 24 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 12 },
  building: { color: GREY },
  description: { marginTop: 32, textAlign: 'center' },
});
