import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ChartBody, ChartBodyNew } from './ChartBody';
import type { ChartOption } from './page/messages';
import type { ChartData } from './series';
import { TurnedModal, TurnedScreen } from './TurnedScreen';

/** What the classic and the dark chart card have in common. */
export type ChartCardProps = ChartData & {
  /** The palette for series without a colour. */
  color?: readonly string[];
  chartHeight?: number;
  loading?: boolean;
  /** Without a card around it. */
  pure?: boolean;
  before?: ReactNode;
  after?: ReactNode;
  enableSocBadge?: boolean;
  /** The chart's own legend, and where it starts ("center" or a distance). */
  legendShow?: boolean | null;
  legendRow?: number | string;
  /** The owner opens and closes the full-screen view. */
  isFullScreen?: boolean;
  onClose?: () => void;
  fullScreenBefore?: ReactNode;
  /** A new key creates the full-screen chart anew. */
  fullScreenKey?: string;
  /** The owner has a modal of its own for the full-screen view. */
  useSelfModal?: boolean;
};

type AreaProps = Pick<ChartCardProps, 'isFullScreen' | 'useSelfModal' | 'fullScreenKey' | 'fullScreenBefore' | 'xAxisData'> & {
  look: 'classic' | 'new';
  option: ChartOption;
  chartHeight: number;
  chartWidth?: number;
  /** Size of the full-screen chart. */
  fullSize: { height: number; width: number };
  onClose?: () => void;
  spinner: ReactNode;
  legend?: ReactNode;
};

/** The chart in its card, or turned over the whole screen. */
export function ChartArea({
  look,
  option,
  chartHeight,
  chartWidth,
  fullSize,
  isFullScreen = false,
  useSelfModal = false,
  ...rest
}: AreaProps) {
  const { onClose = () => {}, fullScreenKey = 'fullScreenChartView', fullScreenBefore, spinner, legend, xAxisData } = rest;
  const { top, bottom } = useSafeAreaInsets();
  const Body = look === 'new' ? ChartBodyNew : ChartBody;
  const turned = { look, onClose };
  // Turned, the chart has the phone's top at its left side.
  const full = (
    <View style={{ flex: 1, margin: 20, marginLeft: top, marginRight: bottom }}>
      {spinner}
      {fullScreenBefore}
      {legend}
      <Body key={fullScreenKey} option={option} chartHeight={fullSize.height} charWidth={fullSize.width} />
    </View>
  );
  if (isFullScreen && useSelfModal) return <TurnedScreen {...turned}>{full}</TurnedScreen>;
  return (
    <>
      {!isFullScreen && (
        <View style={{ height: chartHeight, alignItems: 'center' }}>
          {!!xAxisData?.length && <Body option={option} chartHeight={chartHeight} charWidth={chartWidth} />}
        </View>
      )}
      <TurnedModal {...turned} visible={isFullScreen} isTranslucent={look === 'new'}>
        {full}
      </TurnedModal>
    </>
  );
}

export const cardStyles = StyleSheet.create({
  card: { marginTop: 16, marginHorizontal: 16 },
  content: { paddingHorizontal: 4, paddingVertical: 16 },
  spinner: { width: 30, height: 30 },
  loading: { position: 'absolute', top: 50, left: 0, right: 0, bottom: 0, zIndex: 1 },
});
