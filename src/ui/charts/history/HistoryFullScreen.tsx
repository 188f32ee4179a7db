/*
 * Shows a history in a turned modal, in the new or the classic look, for as long as history.isFull
 * is set. The chart's series are coloured, filtered by the legend and, while mode bands are shown,
 * stripped of their areas; the result becomes the option that the chart body draws. The band
 * switch and the measured height are local state, whereas period, data and loading state come from
 * the history. ChartVeil lies over the chart and explains missing values.
 */
import { type ReactNode, useMemo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../../i18n';
import { Switch } from '../../classic/Switch';
import { useLook } from '../../look/look';
import { Text } from '../../look/Text';
import { SwitchButton } from '../../newui/SwitchButton';
import { ChartBody, ChartBodyNew } from '../ChartBody';
import { CustomLegend } from '../CustomLegend';
import { useChartOption } from '../chartOption';
import { useColoredSeries, useLegend } from '../series';
import { TurnedModal } from '../TurnedScreen';
import { WORK_MODE_LEGEND_WIDTH } from '../WorkModeLegend';
import { ChartVeil } from './ChartVeil';
import { HistoryDateBar } from './controls';
import type { History } from './useHistory';
import { workModeStyles } from './workModes';

type Props = {
  history: History;
  /** Adds the export link; the view has closed when it is called. */
  onExport?: () => void;
  enableSocBadge?: boolean;
  /** In place of the date bar. */
  bar?: ReactNode;
};

/**
 * With more series than this, the zoom option gets a least value of 2.
 */
const MANY_SERIES = 12;
/**
 * Hides the filled areas under the lines, which would otherwise lie over the mode bands.
 */
const NO_AREA = { opacity: 0 };

/** A history across the long side of the phone, with its date bar and the time-of-use modes of the day as bands. */
export function HistoryFullScreen({ history, onExport, enableSocBadge, bar }: Props) {
  const look = useLook();
  // Closing unmounts Landscape, so the band switch is on again and the legend is set up afresh at
  // the next opening. The hook above has to run before this return.
  if (!history.isFull) return null;
  const close = () => history.setFull(false);
  // Closes first, so that the export does not start under an open modal.
  const leave = () => {
    close();
    onExport?.();
  };
  return (
    <TurnedModal look={look} visible isFading isTranslucent={look === 'new'} onClose={close} onExport={onExport && leave}>
      <Landscape history={history} enableSocBadge={enableSocBadge} bar={bar} hasExport={!!onExport} />
    </TurnedModal>
  );
}

function Landscape({ history, enableSocBadge, bar, hasExport }: Omit<Props, 'onExport'> & { hasExport: boolean }) {
  const { t } = useI18nFormat();
  const look = useLook();
  const isNew = look === 'new';
  const { top, bottom } = useSafeAreaInsets();
  const window = useWindowDimensions();
  const [wantsBands, setWantsBands] = useState(true);
  // A first guess until onLayout reports the real height. Turned, the view is as high as the phone
  // is wide: a width of 390 gives 260.
  const [height, setHeight] = useState(window.width - 130);
  const { chart, period, isLoading } = history;

  // The switch and the legend stay while the next day loads, so that the chart does not jump.
  const [hasModes, setHasModes] = useState(false);
  // State set while rendering makes React render again at once, before the children. The
  // comparison stops the loop: after the flip both sides are equal. During loading nothing is
  // compared, so the last answer stands.
  if (!isLoading && hasModes !== !!chart.toUMarkAreaData?.length) setHasModes(!hasModes);
  const hasBands = hasModes && wantsBands;

  // Colours are given to the whole list before useLegend filters it, so hiding one series does not
  // recolour the rest.
  const series = useColoredSeries(chart.chartData);
  const { legendItems, toggleLegend, visible } = useLegend(series);
  // Copies the series instead of changing them, so their areas return when the bands are switched
  // off. The memo keeps the same array until the visible series or the bands change.
  const drawn = useMemo(() => (hasBands ? visible.map((one) => ({ ...one, areaStyle: NO_AREA })) : visible), [visible, hasBands]);
  // The classic look draws its legend inside the chart and needs more room above: 80 with the
  // export link, whose row pushes the legend down to 30, and 60 without it. The new look has
  // CustomLegend outside the chart, so 30 is enough.
  const option = useChartOption(chart, drawn, {
    look,
    grid: [isNew ? 30 : hasExport ? 80 : 60, chart.showEndAxis ? 75 : 40, 25, 75],
    legend: isNew ? undefined : { top: hasExport ? 30 : 12, left: 'center' },
    zoom: { dateType: period.dateType, least: series.length > MANY_SERIES ? 2 : undefined },
    hasBands,
    enableSocBadge,
  });
  const Body = isNew ? ChartBodyNew : ChartBody;

  // Shared by both switches. They differ in their handlers: SwitchButton passes the new value on,
  // while for Switch the current one is flipped here.
  const bandSwitch = { value: wantsBands, accessibilityLabel: t('workModel.toU') };
  // Depends on hasModes and not on hasBands, or the switch would vanish once turned off. In the
  // classic look the column then floats over the chart, which gets its full width back.
  const modes = hasModes && (
    <View style={isNew ? styles.modesBelow : [styles.modesBeside, !hasBands && styles.floating]}>
      <View style={styles.entry}>
        {isNew ? (
          <SwitchButton {...bandSwitch} size="small" onChange={setWantsBands} />
        ) : (
          <Switch {...bandSwitch} onSwitchChange={() => setWantsBands(!wantsBands)} />
        )}
        <Text kind="hint" color="text">
          {t('workModel.toU')}
        </Text>
      </View>
      {hasBands && <ModeLegend hidesPeakShift={!isNew && history.processPeakShifting} />}
    </View>
  );
  return (
    // Turned, the view has the phone's top at its left side.
    <View style={[styles.fill, { marginLeft: top, marginRight: bottom }]}>
      <View style={styles.bar}>{bar ?? <HistoryDateBar history={history} isFullScreen />}</View>
      {isNew && (
        <View style={styles.legend}>
          <CustomLegend
            legendItems={legendItems}
            toggleLegend={toggleLegend}
            enableSocBadge={enableSocBadge}
            legendProps={chart.legendProps}
          />
        </View>
      )}
      <View style={styles.row}>
        {!isNew && modes}
        <View style={styles.fill} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
          <View style={StyleSheet.absoluteFill}>
            <Body option={option} chartHeight={height} />
          </View>
          <ChartVeil history={history} />
        </View>
      </View>
      {isNew && modes}
    </View>
  );
}

/**
 * Lists the modes in the order of the style table. OVERLOAD is left out in the classic look when
 * the history has processPeakShifting set; the new look passes false and shows it.
 */
function ModeLegend({ hidesPeakShift }: { hidesPeakShift: boolean }) {
  const { t } = useI18nFormat();
  const modes = Object.entries(workModeStyles(useLook())).filter(([code]) => !(hidesPeakShift && code === 'OVERLOAD'));
  return modes.map(([code, { backgroundColor, text }]) => (
    <View key={code} style={styles.entry}>
      <View style={[styles.square, { backgroundColor }]} />
      <Text kind="hint" color="text" numberOfLines={1} style={styles.name}>
        {t(text)}
      </Text>
    </View>
  ));
}

/**
 * The floating column uses "box-none" so that the chart beneath it can still be touched outside
 * the switch.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flex: 1, flexDirection: 'row' },
  // Clear of the close button.
  bar: { minHeight: 50, justifyContent: 'center', marginTop: 10, marginLeft: 16, marginRight: 96 },
  legend: { marginLeft: 16, marginRight: 110 },
  modesBeside: { width: WORK_MODE_LEGEND_WIDTH, gap: 14, paddingLeft: 20, paddingTop: 6 },
  floating: { position: 'absolute', zIndex: 1, pointerEvents: 'box-none' },
  modesBelow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 14, paddingHorizontal: 28, paddingBottom: 8 },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  square: { width: 10, height: 10, borderRadius: 2 },
  name: { flexShrink: 1 },
});
