/*
 * Shows the present charging and discharging power as two figures above a live line. The cabinet
 * passed in brings the status, the power and the points; lineOption turns the points into a chart
 * option. In the classic look the chart draws its own tooltip. In the new look the chart reports
 * touches instead, and the card keeps the last one in state and draws a CustomTooltip from it.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { numberFormatter, toRgba } from '../../../base/numbers';
import { useI18nFormat } from '../../../i18n';
import { ChartBody } from '../../../ui/charts/ChartBody';
import { tooltipBox } from '../../../ui/charts/chartOption';
import type { ChartEvent } from '../../../ui/charts/page/messages';
import { Card } from '../../../ui/look/Card';
import { lookColors, useColors } from '../../../ui/look/colors';
import { type Look, useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { CustomTooltip } from '../../../ui/newui/CustomTooltip';
import { DashedLine } from '../../../ui/newui/DashedLine';
import { clockText, type LivePoint } from './liveLine';
import type { Cabinet } from './useCabinet';

const COLORS = { charging: '#17C2E1', discharging: '#429E7D' };

const headOf = ({ time }: LivePoint, zone: string) => `${clockText(time, zone)} ${zone}`;
/**
 * The cloud's own wording goes first, and the number with two decimals stands in when there is
 * none: 1.5 becomes '1.50'. A slot without a value reads '--'.
 */
const amountOf = ({ value, text }: LivePoint) => (value === null ? '--' : numberFormatter({ value: text || value.toFixed(2) }));

function lineOption(points: LivePoint[], zone: string, label: string, color: string, look: Look) {
  const times = points.map(({ time }) => clockText(time, zone));
  const { hint, line } = lookColors[look];
  // The gradient runs from top to bottom. The upper 40 percent keeps an opacity of 0.45, which
  // then fades to nothing at the lower edge; at 0.7, halfway down the fade, it is about 0.225.
  const colorStops = [
    { offset: 0.4, color: toRgba(color, 0.45) },
    { offset: 1, color: toRgba(color, 0) },
  ];
  // The label interval is the number of labels to skip, so 21 points give 19 and leave just the
  // first and the last time. The value '--' marks a slot without data and draws nothing there. As
  // the value axis is hidden, exact amounts are read from the tooltip, for which each point
  // carries its heading and amount.
  return {
    animation: false,
    grid: { top: 10, right: 20, bottom: 20, left: 20 },
    tooltip: { trigger: 'axis', confine: true, showContent: look === 'classic', ...tooltipBox(look), formatter: { use: 'tooltip', look } },
    xAxis: {
      type: 'category',
      boundaryGap: false,
      data: times.map((time) => time.slice(0, 5)),
      axisTick: { show: false },
      axisLine: { lineStyle: { type: 'dashed', color: line } },
      axisLabel: { interval: points.length - 2, showMinLabel: true, showMaxLabel: true, fontSize: 10, color: hint },
    },
    yAxis: { type: 'value', show: false },
    series: [
      {
        type: 'line',
        name: `${label},kW`,
        color,
        smooth: true,
        // A line needs two points.
        symbol: points.filter(({ value }) => value !== null).length > 1 ? 'none' : 'circle',
        areaStyle: { color: { type: 'linear', x: 0, y: 0, x2: 0, y2: 1, colorStops } },
        data: points.map((point) => ({ value: point.value ?? '--', name: headOf(point, zone), amount: amountOf(point) })),
      },
    ],
  };
}

/** The present power in both directions, and its last minute. */
export function PowerCard({ cabinet: { status, live, power, line } }: { cabinet: Cabinet }) {
  const { t } = useI18nFormat();
  const look = useLook();
  const colors = useColors();
  const isNew = look === 'new';
  const [{ x, y, dataIndex }, touch] = useState<ChartEvent>({});
  // The touch holds a place in the line, not a point. Once the line is full and slides, place 5
  // shows what was at place 6 before. If the line goes away, the result is undefined and the
  // tooltip disappears.
  const touched = dataIndex === undefined ? undefined : line?.points[dataIndex];
  // An open, idle or unknown status falls back to discharging, which here decides just the name
  // and colour of the line.
  const direction = status === 'charging' ? status : 'discharging';
  const zone = live?.timeZone ?? '';
  // A touch renders the card again; the memo keeps the option the same object then, so the chart
  // gets no new one until its data or look changes.
  const option = useMemo(
    () => lineOption(line?.points ?? [], zone, t(`${direction}.power`), COLORS[direction], look),
    [line, zone, t, direction, look],
  );
  // Just the figure of the present direction shows the power: while discharging at 3.456 it
  // formats '3.46' and the other reads '0'. When idle, both read '0'.
  return (
    <Card title={t('dg.currentPower')}>
      <View style={styles.row}>
        {(['charging', 'discharging'] as const).map((kind) => (
          <View key={kind} style={styles.figure}>
            <Text color={status === kind || isNew ? 'text' : 'hint'} style={[styles.amount, isNew && status !== kind && styles.faint]}>
              {status === kind ? numberFormatter({ value: power?.toFixed(2) }) : '0'}
              <Text kind="hint"> kW</Text>
            </Text>
            <View style={styles.row}>
              <View style={[styles.dot, { backgroundColor: kind === 'discharging' && !isNew ? '#61AC62' : COLORS[kind] }]} />
              <Text kind="hint">{t(`${kind}.power`)}</Text>
            </View>
          </View>
        ))}
      </View>
      <DashedLine color={colors.placeholder} strokeWidth={2} />
      <View>
        <ChartBody option={option} chartHeight={135} eventActions={isNew ? { showTip: touch, hideTip: () => touch({}) } : undefined} />
        {touched && x !== undefined && y !== undefined && (
          <CustomTooltip
            position={[x, y]}
            params={[
              {
                name: t(`${direction}.power`),
                color: COLORS[direction],
                value: amountOf(touched),
                dataIndex: 0,
                data: [{ name: headOf(touched, zone) }],
              },
            ]}
          />
        )}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  figure: { flex: 1, alignItems: 'center', marginBottom: 8 },
  amount: { fontSize: 22, lineHeight: 30, fontWeight: 'bold' },
  faint: { opacity: 0.4 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
