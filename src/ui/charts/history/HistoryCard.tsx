import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { rightTo } from '../../../core/session/rights';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../look/Card';
import { useColors } from '../../look/colors';
import { useLook } from '../../look/look';
import { Text } from '../../look/Text';
import { permissionsAction } from '../../shared/rights/permissions';
import { ChartViewLegacy } from '../ChartViewLegacy';
import { ChartViewNew } from '../ChartViewNew';
import { FullScreenButton } from '../TurnedScreen';
import { ChartVeil } from './ChartVeil';
import { HistoryDateBar, HistoryDayField, SeriesPicker } from './controls';
import { HistoryFullScreen } from './HistoryFullScreen';
import type { History } from './useHistory';

type Props = {
  title: string;
  history: History;
  /** A `FieldPicker`. With it the card is that of one day's fields; without, it has the date bar and the choice among the reply's series. */
  picker?: ReactNode;
  /** Adds the export link, here and in the full-screen view, for users who may export. */
  onExport?: () => void;
  enableSocBadge?: boolean;
  /** Below the chart. */
  children?: ReactNode;
};

/** The card of a `useHistory` in both looks, with its full-screen view. */
export function HistoryCard({ title, history, picker, onExport, enableSocBadge, children }: Props) {
  const { t } = useI18nFormat();
  const mayExport = useAppSelector((state) => rightTo(state, permissionsAction.device_export) !== 'deny');
  const toExport = mayExport ? onExport : undefined;
  return (
    <Card contentStyle={styles.card}>
      <View style={styles.sides}>
        <HistoryTitle title={title} history={history} />
        <Controls history={history} picker={picker} />
      </View>
      <HistoryPlot history={history} enableSocBadge={enableSocBadge} />
      {children}
      {toExport && (
        <TouchableOpacity accessibilityRole="link" hitSlop={12} onPress={toExport} style={styles.export}>
          <Text color="accent">{`${t('export.exportTitle')} >`}</Text>
        </TouchableOpacity>
      )}
      <HistoryFullScreen history={history} onExport={toExport} enableSocBadge={enableSocBadge} />
    </Card>
  );
}

/** The title of a chart's card, with the button to its full-screen view. */
function HistoryTitle({ title, history }: Pick<Props, 'title' | 'history'>) {
  const colors = useColors();
  return (
    <View>
      <Text kind="title" accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <FullScreenButton color={colors.hint} onPress={() => history.setFull(true)} style={styles.enlarge} />
    </View>
  );
}

function Controls({ history, picker }: Pick<Props, 'history' | 'picker'>) {
  const isNew = useLook() === 'new';
  if (!picker) {
    return (
      <>
        <HistoryDateBar history={history} />
        <SeriesPicker history={history} style={isNew && styles.series} />
      </>
    );
  }
  return isNew ? (
    <View style={styles.row}>
      <HistoryDayField history={history} style={styles.day} />
      {picker}
    </View>
  ) : (
    <>
      {picker}
      <HistoryDayField history={history} />
    </>
  );
}

/** Only the chart, with what it says while it has no values. */
export function HistoryPlot({ history, enableSocBadge, height }: Pick<Props, 'history' | 'enableSocBadge'> & { height?: number }) {
  const Chart = useLook() === 'new' ? ChartViewNew : ChartViewLegacy;
  return (
    <View>
      <Chart {...history.chart} pure enableSocBadge={enableSocBadge} chartHeight={height} />
      <ChartVeil history={history} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 4 },
  sides: { marginHorizontal: 12 },
  title: { marginHorizontal: 32, marginBottom: 12, textAlign: 'center' },
  enlarge: { position: 'absolute', right: 0 },
  series: { alignSelf: 'flex-end', marginVertical: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  day: { flex: 1 },
  export: { alignSelf: 'flex-end', marginTop: 8, marginRight: 12 },
});
