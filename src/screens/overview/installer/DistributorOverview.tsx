/*
 * Shows the summed figures of an installer's stations: present power on the disc, then rows for
 * generation, installed capacity, station states and savings. One reply is fetched, `kpisOf` sorts
 * it into four lists, and `KpiRow` draws each list. Generation figures are shortened to a prefix
 * such as "k" on the way; the others keep the cloud's text. `shownFigure` comes last for every
 * figure, since it puts in the decimal mark of the user's language.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { toRgba } from '../../../base/numbers';
import { StationTagApi } from '../../../core/cloud/stationApi';
import type { PortfolioStatistics } from '../../../core/cloud/stationRecords';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { screenWidth } from '../../../theme/style';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { Card } from '../../../ui/look/Card';
import { SvgBgImg } from '../../../ui/newui/SvgBgImg';
import { useDay } from '../../../ui/shared/dates/stationDay';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { NoticeBar } from '../../alarms-messages/shared/NoticeBar';
import { StatusSign } from '../cards/StatusSign';
import { CurrentPowerCircle } from './CurrentPowerCircle';
import { setUnitConversion, setValueConversion, shownFigure } from './portfolioFigures';

/**
 * `label` is a translation key, not a text; `KpiRow` translates it and also uses it as React key,
 * so it must be unique within a row. A missing `value` is drawn as "--", a missing `unit` leaves
 * out the brackets.
 */
type Kpi = { icon: ReactNode; label: string; value?: string | number | null; unit?: string | null };

const glyph = (name: string) => <CustomIcon name={name} size={40} color={AppTheme.primaryColor ?? AppTheme.buttonColor} />;
/**
 * The same colour serves the sign and, at 14 percent, the disc behind it. `small` has to follow
 * `disc` to bring its 44 down to 40.
 */
const status = (sign: 'online' | 'offline' | 'fault', color: string) => (
  <View style={[styles.disc, styles.small, { backgroundColor: toRgba(color, 0.14) }]}>
    <StatusSign sign={sign} color={color} size={24} />
  </View>
);

/**
 * Value and unit must come from the same `written` text, because the prefix tells by how much the
 * value was divided: "1,234.56" with the unit "kWh" gives "1.23" and "k kWh". The value still has
 * a decimal point here; `shownFigure` in `KpiRow` changes it where needed. Trimming removes the
 * space that a prefix leaves when there is no unit.
 */
const generation = (icon: string, label: string, written?: string | null, unit?: string | null): Kpi => ({
  icon: (
    <View style={[styles.disc, { backgroundColor: AppTheme.headerKey === 'HXA' ? '#F9F8F5' : toRgba(AppTheme.buttonColor, 0.1) }]}>
      <CustomIcon name={icon} size={28} color={AppTheme.buttonColor} />
    </View>
  ),
  label,
  value: setValueConversion(written),
  unit: `${setUnitConversion(written)}${unit ?? ''}`.trim(),
});

/**
 * Works on an empty object too: each figure is then undefined or "--", and the rows keep their
 * icons and labels. The station states come from `alarms`, all the rest from `baseRespVO`.
 */
function kpisOf({ baseRespVO, alarms }: PortfolioStatistics) {
  const all = baseRespVO ?? {};
  return {
    generated: [
      generation('icon_app_overview-day_441', 'device.todayGe', all.todayGeCapacityStr, all.todayGeCapacityUnit),
      generation('icon_app_overview-month_441', 'overview.monthGeCapacity', all.monthGeCapacityStr, all.monthGeCapacityUnit),
      generation('icon_app_overview-total_441', 'inverter.totalGeKwh', all.totalGeCapacityStr, all.totalGeCapacityUnit),
    ],
    installed: [
      {
        icon: glyph('icon_app_dash-board_401'),
        label: 'overview.systemCapacity',
        value: all.systemCapacityStr,
        unit: all.systemCapacityUnit,
      },
      {
        icon: glyph('icon_app_battery_40'),
        label: 'overview.batteryCapacity',
        value: all.batteryCapacityStr,
        unit: all.batteryCapacityUnit,
      },
      { icon: glyph('icon_app_power-station_40'), label: 'overview.stationCnt', value: all.stationCnt, unit: all.stationCountUnit },
    ],
    states: [
      { icon: status('online', '#61AC62'), label: 'overview.onlineStations', value: alarms?.onlineStations },
      { icon: status('offline', '#969696'), label: 'overview.offlineStations', value: alarms?.offlineStations },
      { icon: status('fault', '#DA4E51'), label: 'overview.faultStations', value: alarms?.faultStations },
    ],
    spared: [
      { icon: glyph('icon_app_co2-icon_40'), label: 'overView.CO2Reduction', value: all.co2ReductionStr, unit: all.co2Unit },
      { icon: glyph('icon_app_tree-icon_40'), label: 'overview.treeEquals', value: all.treeEqualsStr },
      { icon: glyph('icon_app_coal-icon_40'), label: 'overview.coalReduction', value: all.coalReductionStr, unit: all.coalReductionUnit },
    ],
  };
}

/** The installer's home page: the figures of all stations. Those of a day that has ended are not today's. */
export default function DistributorOverview() {
  const { t } = useI18nFormat();
  // Both halves of the reply are required, since the rows draw on both; if either is absent,
  // `load` gives null.
  const { value, isRefreshing, refresh } = useAnswer(useDay(), {
    onFocus: true,
    // A reply without its figures is a failure: the last ones stay.
    load: () => StationTagApi.getOverview().then((reply) => (reply?.baseRespVO && reply.alarms ? reply : null)),
  });
  // Before the first answer the page already has its full layout, filled with "--".
  const { generated, installed, states, spared } = kpisOf(value ?? {});
  // Without any answer the disc gets no unit at all; with an answer that lacks the unit it shows
  // "(--)".
  const power = value?.baseRespVO;
  return (
    <>
      <RefreshView showLastUpdateTime isLoading={isRefreshing} onRefresh={refresh}>
        <Card style={styles.clipped}>
          <SvgBgImg width={screenWidth - 32} style={styles.backdrop} />
          <CurrentPowerCircle
            value={shownFigure(power?.currentPowerStr)}
            label={t('device.currentP')}
            unit={power ? `(${power.currentPowerUnit || '--'})` : ''}
          />
          <KpiRow kpis={generated} valueSize={18} />
        </Card>
        <Card>
          <KpiRow kpis={installed} valueSize={16} />
          <View style={styles.line} />
          <KpiRow kpis={states} valueSize={16} />
        </Card>
        <Card>
          <KpiRow kpis={spared} valueSize={14} />
        </Card>
      </RefreshView>
      <NoticeBar />
    </>
  );
}

/**
 * The value is not tested for truth, so 0 stations appear as "0" and not as "--". In the unit, the
 * first space becomes a no-break space, which keeps "k kWh" in one piece, and the zero-width space
 * before the bracket is where the line may break.
 */
function KpiRow({ kpis, valueSize }: { kpis: Kpi[]; valueSize: number }) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.row}>
      {kpis.map(({ icon, label, value, unit }) => (
        <View key={label} accessible style={styles.kpi}>
          {icon}
          <Text style={[styles.value, { fontSize: valueSize }]}>{shownFigure(value)}</Text>
          <Text style={styles.label}>
            {t(label)}
            {/* The line may break before the unit, never within it. */}
            {!!unit && `\u200B(${String(unit).replace(' ', '\u00A0')})`}
          </Text>
        </View>
      ))}
    </View>
  );
}

/**
 * `kpi` has `flex: 1`, so the entries of a row share its width equally however long their labels
 * are.
 */
const styles = StyleSheet.create({
  clipped: { overflow: 'hidden' },
  backdrop: { position: 'absolute', left: 0, bottom: 0, opacity: 0.8 },
  row: { flexDirection: 'row', marginHorizontal: -8 },
  kpi: { flex: 1, alignItems: 'center', gap: 4, paddingHorizontal: 2 },
  disc: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
  small: { width: 40, height: 40 },
  value: { fontWeight: '600', color: '#111111' },
  label: { fontSize: 12, lineHeight: 16, color: '#969696', textAlign: 'center', writingDirection: 'ltr' },
  line: { height: 1, marginVertical: 16, backgroundColor: '#EFEFEF' },
});
