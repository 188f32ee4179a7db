/*
 * Draws a checked chart as a card, with its note below. The picked tab and the hidden series come
 * from the hook; together they decide the option that the plot draws. Touches on the tab picker
 * and the legend go back to the hook, which stores the choice and renders the card again.
 */
import { useMemo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { AppTheme } from '../../../../theme';
import { ChartBodyNew } from '../../../../ui/charts/ChartBody';
import { CustomLegend } from '../../../../ui/charts/CustomLegend';
import { Card } from '../../../../ui/newui/Card';
import { TabPicker } from '../../../../ui/newui/TabPicker';
import type { AnswerChart } from './answerChart';
import { answerChartOption } from './answerChartOption';
import { useChartChoice } from './useChartChoice';

const ignore = () => {};

/** A chart of an answer as a card. `chartId` is what its tab and legend are remembered by. */
export function ChartContainer({ chart: { title, note, tabs }, chartId }: { chart: AnswerChart; chartId: string }) {
  const { tab, hidden, pickTab, toggleSeries } = useChartChoice(chartId);
  // The remembered tab is only a number, so it may point past the tabs of this chart. The first
  // one always exists, since a checked chart has at least one.
  const active = tabs[tab] ?? tabs[0];
  // Both inputs stay the same objects until the chart or the choice changes, so other renders keep
  // the option they have.
  const option = useMemo(() => answerChartOption(active, hidden), [active, hidden]);
  // Hidden series stay in the legend, or nobody could bring them back. They are matched by name,
  // so two series of one name are hidden together.
  const legendItems = active.series.map(({ name, color }) => ({ name, label: name, color, active: !hidden.includes(name) }));
  return (
    <View style={styles.block}>
      {/* A finger that rests on the chart reads its values: it must not open the answer's menu. */}
      <Pressable accessible={false} focusable={false} delayLongPress={300} onLongPress={ignore}>
        <Card style={styles.card} contentStyle={styles.content} backgroundGradientColors={['#30353B', '#1C1C1F']}>
          {!!title && (
            <Text accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
          )}
          {tabs.length > 1 && <TabPicker tabList={tabs} activeKey={tab} onChange={(place) => pickTab(Number(place))} />}
          <View style={styles.plot}>
            <ChartBodyNew option={option} />
          </View>
          <CustomLegend legendItems={legendItems} toggleLegend={toggleSeries} isFullScreen={false} />
        </Card>
      </Pressable>
      {!!note && <Text style={styles.note}>{note}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginVertical: 10 },
  card: { margin: 0 },
  content: { paddingVertical: 20, paddingHorizontal: 16 },
  title: { marginBottom: 24, color: '#fff', fontSize: 16, lineHeight: 22, fontWeight: '600' },
  plot: { marginTop: 16 },
  note: { marginTop: 8, color: AppTheme.newLabelColor, fontSize: 12, lineHeight: 18, textAlign: 'center' },
});
