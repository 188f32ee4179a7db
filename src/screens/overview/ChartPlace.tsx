/*
 * Places a station's history chart under the selector of its series, with a button for the
 * full-screen view. The inline plot, the full-screen view and the selector all work on the one
 * history object passed in, so a series chosen here applies to both charts. The button only sets
 * the full flag on that object.
 */
import { memo } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { pxToDp } from '../../theme/style';
import { HistoryPlot } from '../../ui/charts/history/HistoryCard';
import { HistoryFullScreen } from '../../ui/charts/history/HistoryFullScreen';
import type { History } from '../../ui/charts/history/useHistory';
import { ParamSelectLegacy } from '../../ui/charts/ParamSelectLegacy';
import { useColors } from '../../ui/look/colors';
import { useLook } from '../../ui/look/look';
import { ParamSelect } from '../../ui/newui/ParamSelect';
import { CustomIcon } from '../../ui/shared/icons/icons';

/** The station's chart under the choice of its series. */
export const ChartPlace = memo(function ChartPlace({ history }: { history: History }) {
  const isNew = useLook() === 'new';
  // Both selectors take the same props, so the look changes only the drawing. A null legend
  // becomes undefined because of the ??.
  const series = {
    options: history.options,
    value: history.shown,
    legendProps: history.chart.legendProps ?? undefined,
    onChange: history.choose,
  };
  return (
    <View>
      <View style={[styles.tools, isNew && styles.darkTools]}>
        {isNew ? (
          <ParamSelect {...series} />
        ) : (
          <View style={styles.series}>
            <ParamSelectLegacy {...series} />
          </View>
        )}
        <Enlarge onPress={() => history.setFull(true)} />
      </View>
      <HistoryPlot history={history} enableSocBadge height={pxToDp(300)} />
      <HistoryFullScreen history={history} enableSocBadge />
    </View>
  );
});

/** Opens a chart across the whole screen. */
export function Enlarge({ onPress }: { onPress: () => void }) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const isNew = useLook() === 'new';
  // The touch area reaches 12 beyond the small icon on each side.
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={t('base.fullScreen')}
      activeOpacity={0.85}
      hitSlop={12}
      onPress={onPress}
    >
      <CustomIcon name="icon_app_fullscreen" size={isNew ? 24 : 20} color={isNew ? colors.hint : colors.label} />
    </TouchableOpacity>
  );
}

/**
 * The older selector takes the width left over, which keeps the enlarge button at the right edge.
 */
const styles = StyleSheet.create({
  tools: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
  darkTools: { marginBottom: 16 },
  series: { flex: 1 },
});
