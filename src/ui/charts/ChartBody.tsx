import { useEffect, useMemo, useRef } from 'react';
import { pxToDp } from '../../theme/style';
import { APP, type ChartEvents, type ChartHandle } from './APP';
import { tooltipBox } from './chartOption';
import type { ChartOption } from './page/messages';

type Props = {
  option: ChartOption;
  chartHeight?: number;
  /** 0 or absent: all the width there is. */
  charWidth?: number;
  eventActions?: ChartEvents;
};

/** A chart that always shows the newest option. */
export function ChartBody({ option, chartHeight = pxToDp(200), charWidth, eventActions }: Props) {
  const chart = useRef<ChartHandle>(null);
  useEffect(() => {
    chart.current?.setNewOption(option, { notMerge: true });
  }, [option]);
  return <APP ref={chart} option={option} width={charWidth || '100%'} height={chartHeight} eventActions={eventActions} />;
}

/** The same in the dark look: around the tooltip's own box nothing is drawn. */
export const ChartBodyNew = ({ option, ...rest }: Props) => {
  const dark = useMemo(() => ({ ...option, tooltip: { ...tooltipBox('new'), ...(option.tooltip as object) } }), [option]);
  return <ChartBody {...rest} option={dark} />;
};
