/*
 * Lays out a page with a day's chart on a card and, on demand, a turned full-screen view over it.
 * Both share one `history`: its `isFull` flag opens and closes the view, and a day picked in the
 * full-screen bar therefore also applies to the card. The caller supplies the contents of both as
 * nodes.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HistoryDateBar } from '../../../ui/charts/history/controls';
import type { History } from '../../../ui/charts/history/useHistory';
import { FullScreenButton, TurnedModal } from '../../../ui/charts/TurnedScreen';
import { Card } from '../../../ui/look/Card';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';

type Props = {
  history: History;
  /** The first row, beside the button to the full-screen view. */
  head: ReactNode;
  /**
   * Sits under the head row and above the chart, within the same margins.
   */
  controls?: ReactNode;
  /**
   * Stays mounted beneath the full-screen view, so its state is still there when that view closes.
   */
  children: ReactNode;
  /** What the full-screen view shows below its day bar. It starts afresh at each opening. */
  full: ReactNode;
};

/** The page of one day of a cabinet or a pack. */
export function DayCard({ history, head, controls, children, full }: Props) {
  const look = useLook();
  const { hint } = useColors();
  // The full-screen view is turned, so the phone's top and bottom insets become its left and right
  // margins, with 16 added to each. A top inset of 47 gives a left margin of 63.
  const { top, bottom } = useSafeAreaInsets();
  return (
    <Page>
      <Card contentStyle={styles.card}>
        <View style={styles.controls}>
          <View style={styles.head}>
            <View style={styles.fill}>{head}</View>
            <FullScreenButton color={hint} onPress={() => history.setFull(true)} />
          </View>
          {controls}
        </View>
        {children}
      </Card>
      {history.isFull && (
        <TurnedModal look={look} visible isFading isTranslucent={look === 'new'} onClose={() => history.setFull(false)}>
          <View style={[styles.fill, { marginLeft: top + 16, marginRight: bottom + 16 }]}>
            <View style={styles.bar}>
              <HistoryDateBar history={history} isFullScreen />
            </View>
            {full}
          </View>
        </TurnedModal>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 4 },
  controls: { marginHorizontal: 12, gap: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  fill: { flex: 1 },
  bar: { minHeight: 50, justifyContent: 'center', marginTop: 10, marginHorizontal: 80 },
});
