/*
 * Shows either one wide card or two tiles side by side, for stations with a single inverter only.
 * The wide card names the way of working and its present mode. The pair appears once the system
 * strategy applies and revenue figures have arrived, and puts today's profit in the second tile.
 * Taps go through the handlers in `strategy`.
 */
import { memo, type ReactNode } from 'react';
import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import { numberFormatter } from '../../../base/numbers';
import type { RevenueFigures } from '../../../core/cloud/stationRecords';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/newui/Card';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import type { Strategy } from './useStrategy';

type Props = { strategy: Strategy; revenueData: RevenueFigures | null };

/** The dark page's entry to the strategy or the work mode, and beside it what the strategy has earned today. */
export const SystemStrategyComponentNew = memo(function SystemStrategyComponentNew({ strategy, revenueData }: Props) {
  const { t } = useI18nFormat();
  const { isSingleInverter, showSystemStrategy, stationDate, openWorkMode, openRevenue } = strategy;
  // The translation hook has to stay above this return, or the number of hooks would change when
  // the station does.
  if (!isSingleInverter) return null;
  const title = t(showSystemStrategy ? 'station.systemStrategy' : 'inverter.workMode');
  // `strategy.mode` is a text key and is undefined while the mode is unknown. The empty text still
  // fills the flexible middle of the wide row, which keeps the forward icon at the right edge.
  const mode = strategy.mode ? t(strategy.mode) : '';
  const icon = <CustomIcon name="icon_app_strategy" size={24} color={AppTheme.newLabelColor} />;

  // A strategy without figures also lands here, so its page can be reached before the revenue
  // arrives. Past this check `revenueData` is not null.
  if (!showSystemStrategy || !revenueData) {
    return (
      <Card onPress={openWorkMode} style={styles.wide} contentStyle={styles.row}>
        {icon}
        <Line style={styles.title}>{title}</Line>
        <Line style={styles.rowMode}>{mode}</Line>
        <CustomIcon name="icon_app_forward" size={20} color={AppTheme.newLabelColor} />
      </Card>
    );
  }
  // The first tile opens the same page as the wide card; the second opens the revenue of the
  // station's own day.
  return (
    <View style={styles.pair}>
      <Card onPress={openWorkMode} style={styles.half} contentStyle={styles.tile}>
        {icon}
        <View style={styles.lines}>
          <Line style={styles.subtitle}>{title}</Line>
          <Line style={styles.mode}>{mode}</Line>
        </View>
      </Card>
      <Card onPress={() => openRevenue('day', stationDate)} style={styles.half} contentStyle={styles.tile}>
        <CustomIcon name="icon_app_goto_16" size={24} color={AppTheme.newLabelColor} />
        <View style={styles.lines}>
          <Line style={styles.amount}>
            {numberFormatter({ value: revenueData.todayProfile })} <Text style={styles.unit}>{revenueData.todayProfileUnit}</Text>
          </Line>
          <Line style={styles.subtitle}>{t('overview.todayProfit')}</Line>
        </View>
      </Card>
    </View>
  );
});

/**
 * Text stays on one line and ignores the system font size, because the tiles have a fixed height.
 */
const Line = ({ style, children }: { style: TextStyle; children: ReactNode }) => (
  <Text allowFontScaling={false} numberOfLines={1} style={style}>
    {children}
  </Text>
);

/**
 * Both tiles add up alike: of 122, padding takes 32, the icon 24 and the two lines with their gap
 * 18 + 2 + 26 = 46, which leaves 20 between icon and text.
 */
const styles = StyleSheet.create({
  wide: { marginTop: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 20, paddingVertical: 20 },
  title: { fontSize: 14, color: '#ffffff' },
  rowMode: { flex: 1, fontSize: 14, textAlign: 'right', color: AppTheme.newDescColor },
  pair: { flexDirection: 'row', gap: 12, marginHorizontal: 16, marginBottom: 16 },
  half: { flex: 1, margin: 0 },
  tile: { height: 122, justifyContent: 'space-between', padding: 16 },
  lines: { gap: 2 },
  subtitle: { fontSize: 12, lineHeight: 18, color: AppTheme.newDescColor },
  mode: { height: 26, fontSize: 14, lineHeight: 26, fontWeight: 'bold', color: '#ffffff' },
  amount: { fontSize: 22, lineHeight: 26, color: '#ffffff', fontFamily: AppTheme.fontFamilyDinBold },
  unit: { fontSize: 14 },
});
