/*
 * Draws one set of data twice: as a small plot in the card and as a large, zoomable one in a
 * turned modal. Both go through Plot, which picks margins, legend place, zoom and bands by whether
 * full is given. The outer component owns the zoom window and the band switch, so both outlast a
 * closed modal; FullScreen arranges the mode column, the plot and the switch.
 */
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { pxToDp } from '../../theme/style';
import { Card } from '../classic/Card';
import { LoadingIndicator } from '../classic/LoadingIndicator';
import { Switch } from '../classic/Switch';
import { ChartBody } from './ChartBody';
import { cardStyles } from './ChartCard';
import { useChartOption } from './chartOption';
import type { ZoomWindow } from './page/messages';
import { type ChartData, useColoredSeries } from './series';
import { FullScreenButton, TurnedModal } from './TurnedScreen';
import { type FullScreenProps, useFullScreen } from './useFullScreen';
import { WORK_MODE_LEGEND_WIDTH, WorkModeLegend } from './WorkModeLegend';

type Props = ChartData &
  FullScreenProps & {
    charParams: { date?: string; dateType?: string };
    /** "timer" when the newest data came by itself: series that the user has hidden stay hidden. */
    triggerType?: string;
    /** The palette for series without a colour. */
    color?: readonly string[];
    enableSocBadge?: boolean;
    loading?: boolean;
    chartHeight?: number;
    /** Without a card around it. */
    pure?: boolean;
    before?: ReactNode;
    after?: ReactNode;
    fullScreenBefore?: ReactNode;
    showFullIcon?: boolean;
    /** Distance of the full-screen button from the top of the chart. */
    enlargeTop?: number;
  };

/** The light chart card of the histories. Its full-screen view zooms, and shows the bands of the time-of-use modes. */
export function WorkModeChartView(props: Props) {
  const {
    chartHeight = pxToDp(200),
    pure = false,
    loading,
    before,
    after,
    fullScreenBefore,
    showFullIcon = true,
    enlargeTop = -43,
  } = props;
  const full = useFullScreen(props);
  const [hasBands, setBands] = useState(true);
  // A ref, so that a zoom gesture is stored without drawing again. Plot writes into this same
  // object and reads it at the next render: after a zoom to 20 and 40, flipping the band switch
  // builds an option with that start and end, and the view stays.
  const zoom = useRef<ZoomWindow & { dateType?: string }>({});
  const { dateType } = props.charParams;
  // Runs before the object is passed down, so a new date type starts with an empty zoom window
  // instead of the positions of the old one.
  if (zoom.current.dateType !== dateType) zoom.current = { dateType };
  const spinner = loading && <LoadingIndicator loadStyle={cardStyles.spinner} />;

  // The default top of -43 lifts the button above the chart. An undefined edge lets TurnedScreen
  // use its own 34.
  const chart = (
    <View style={{ height: chartHeight }}>
      <Plot {...props} height={chartHeight} />
      {showFullIcon && <FullScreenButton onPress={full.open} color="#646464" style={[styles.enlarge, { top: enlargeTop }]} />}
      <TurnedModal
        look="classic"
        visible={full.isFull}
        isFading
        onClose={full.close}
        onExport={full.onExport}
        edge={fullScreenBefore ? undefined : 10}
      >
        {fullScreenBefore}
        <FullScreen {...props} spinner={spinner} zoom={zoom.current} hasBands={hasBands} onSwitch={() => setBands(!hasBands)} />
      </TurnedModal>
    </View>
  );
  if (pure) return chart;
  return (
    <Card containerStyle={cardStyles.card}>
      {!!spinner && <View style={cardStyles.loading}>{spinner}</View>}
      <View style={styles.side}>{before}</View>
      {chart}
      <View style={styles.side}>{after}</View>
    </Card>
  );
}

type FullProps = Props & { spinner: ReactNode; zoom: ZoomWindow; hasBands: boolean; onSwitch: () => void };

function FullScreen({ spinner, zoom, hasBands, onSwitch, ...props }: FullProps) {
  const { t } = useI18nFormat();
  const window = useWindowDimensions();
  // The switch depends on the band data alone, not on hasBands; otherwise it would vanish when
  // turned off and the bands could not come back.
  const canHaveBands = !!props.toUMarkAreaData?.length;
  // The column takes its width from the plot: a window 800 high leaves 800 - 227 = 573 with it and
  // 800 without.
  const hasColumn = canHaveBands && hasBands && !!props.fullScreenBefore;
  return (
    <View style={styles.row}>
      {hasColumn && <WorkModeLegend />}
      {spinner}
      <Plot
        {...props}
        full={{ zoom, hasBands }}
        height={window.width - 60}
        width={window.height - (hasColumn ? WORK_MODE_LEGEND_WIDTH : 0)}
      />
      {canHaveBands && (
        <View style={styles.switch}>
          <Switch value={hasBands} onSwitchChange={onSwitch} accessibilityLabel={t('workModel.toU')} />
          <Text style={styles.switchText}>{t('workModel.toU')}</Text>
        </View>
      )}
    </View>
  );
}

type PlotProps = Props & { height: number; width?: number; full?: { zoom: ZoomWindow; hasBands: boolean } };

function Plot({ height, width, full, ...props }: PlotProps) {
  const { showStartAxis = true, showEndAxis = true, fullScreenBefore, enableSocBadge, charParams, triggerType } = props;
  const series = useColoredSeries(props.chartData, props.color);
  // For "timer" the option carries no selection, so hidden series are left alone; another trigger,
  // or none, sends an empty selection that shows them again.
  const legend = { showsAll: triggerType !== 'timer' };
  // Without full, zoom and hasBands are undefined, so the plot in the card neither zooms nor shows
  // bands.
  const option = useChartOption(props, series, {
    look: 'classic',
    grid: full
      ? [pxToDp(fullScreenBefore ? 70 : 110), showEndAxis ? 75 : 40, pxToDp(45), showStartAxis ? 75 : 0]
      : [50, showEndAxis ? 40 : 10, 20, showStartAxis ? 40 : 0],
    legend: full ? { ...legend, top: pxToDp(fullScreenBefore ? 15 : 64), left: 'center' } : legend,
    zoom: full && {
      dateType: charParams.dateType,
      least: charParams.dateType === 'day' ? 2 : undefined,
      start: full.zoom.start,
      end: full.zoom.end,
    },
    hasBands: full?.hasBands,
    enableSocBadge,
    shortEndLabels: true,
  });
  // Copies just start and end, so that other fields of the event stay out and dateType remains as
  // the outer component set it.
  const remember = ({ start, end }: ZoomWindow) => full && Object.assign(full.zoom, { start, end });
  return <ChartBody option={option} chartHeight={height} charWidth={width} eventActions={full && { dataZoom: remember }} />;
}

const styles = StyleSheet.create({
  enlarge: { position: 'absolute', right: 4 },
  side: { marginHorizontal: 12 },
  row: { flexDirection: 'row', flex: 1 },
  switch: { position: 'absolute', top: 10, left: 20, flexDirection: 'row', alignItems: 'center', gap: 8 },
  switchText: { fontSize: 12, color: '#111' },
});
