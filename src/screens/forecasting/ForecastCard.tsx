import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { HistoryPlot } from '../../ui/charts/history/HistoryCard';
import { HistoryFullScreen } from '../../ui/charts/history/HistoryFullScreen';
import type { History } from '../../ui/charts/history/useHistory';
import { FullScreenButton } from '../../ui/charts/TurnedScreen';
import { Card } from '../../ui/look/Card';
import { useColors } from '../../ui/look/colors';
import { Text } from '../../ui/look/Text';

type Props = {
  title: string;
  history: History;
  height?: number;
  /** The full-screen view opens without a series too. */
  opensEmpty?: boolean;
  /** Between title and chart. */
  children?: ReactNode;
  /** The controls of the full-screen view, in place of its date bar. */
  fullScreenBar?: ReactNode;
};

/** A titled chart with its full-screen view, which draws the same history. */
export function ForecastCard({ title, history, height, opensEmpty, children, fullScreenBar }: Props) {
  const colors = useColors();
  const canOpen = opensEmpty || !!history.reply?.data?.length;
  return (
    <Card contentStyle={styles.card}>
      <View style={styles.controls}>
        <View style={styles.head}>
          <Text kind="title" accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          <FullScreenButton color={colors.hint} disabled={!canOpen} onPress={() => history.setFull(true)} />
        </View>
        {children}
      </View>
      <HistoryPlot history={history} height={height} />
      <HistoryFullScreen history={history} bar={fullScreenBar} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 4 },
  controls: { gap: 12, marginHorizontal: 12, marginBottom: 12 },
  head: { flexDirection: 'row', gap: 12 },
  title: { flex: 1 },
});
