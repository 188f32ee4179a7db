/*
 * Draws the header of a pulled page in three states: an arrow down, an arrow up, or a spinner,
 * each with its text and the time of the last load. `PullHeader` is told its state directly.
 * `PullProgressHeader` works it out from the progress that a container reports through its ref,
 * and fades the header in with a shared value.
 */
import { useImperativeHandle, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { useI18nFormat } from '../../i18n';
import { useLook } from '../look/look';
import type { PullState } from '../shared/lists/pull';
import { Spinner } from '../shared/progress/Spinner';
import { useLastUpdate } from './useLastUpdate';

/**
 * Translation keys, not texts; `PullHeader` passes them to `t`.
 */
const TEXTS: Record<PullState, string> = {
  idle: 'base.pull.refresh',
  release: 'base.release.refresh',
  refreshing: 'base.loadingText',
};

/** What a pulled page shows above its content: what happens next, and when it was last loaded. */
export function PullHeader({ state, lastUpdate }: { state: PullState; lastUpdate: string }) {
  const { t } = useI18nFormat();
  const color = useLook() === 'new' ? '#7F8489' : '#646464';
  return (
    <View style={styles.row}>
      {state === 'refreshing' ? (
        <Spinner size={22} color={color} />
      ) : (
        <Svg width={22} height={22} viewBox="0 0 24 24" fill="none" style={state === 'idle' && styles.turned}>
          <Path d="M12 20 V4 M5.5 10.5 L12 4 L18.5 10.5" stroke={color} strokeWidth={2} strokeLinecap="round" strokeLinejoin="round" />
        </Svg>
      )}
      <View style={styles.texts}>
        <Text style={[styles.text, { color }]}>{t(TEXTS[state])}</Text>
        <View style={styles.update}>
          <Text style={[styles.text, { color }]}>{t('realtime.rmd.lastUpdateTime')}</Text>
          <Text style={[styles.text, { color }]}>{lastUpdate}</Text>
        </View>
      </View>
    </View>
  );
}

/**
 * `percent` is a fraction: 1 means pulled far enough, not 100.
 */
export type PullProgress = { setProgress: (progress: { pullDistance: number; percent: number }) => void };
type PullProgressHeaderProps = { percentAnimatedValue: SharedValue<number>; refreshing: boolean; ref?: React.Ref<PullProgress> };

/** The same header for a container that reports how far it is pulled. */
export function PullProgressHeader({ percentAnimatedValue, refreshing, ref }: PullProgressHeaderProps) {
  // Keeps only whether the limit is reached, so reports of 0.4 and 0.7 change nothing and cause no
  // new render; 1 does.
  const [isFarEnough, setFarEnough] = useState(false);
  useImperativeHandle(ref, () => ({ setProgress: ({ percent }) => setFarEnough(percent >= 1) }), []);
  // The opacity follows the shared value without rendering the component again.
  const visible = useAnimatedStyle(() => ({ opacity: percentAnimatedValue.value }));
  // A percent of 0.5 gives idle, 1 gives release, and 1 during a refresh gives refreshing.
  const reached = refreshing ? 'refreshing' : 'release';
  return (
    <Animated.View style={[styles.progress, visible]}>
      <PullHeader state={isFarEnough ? reached : 'idle'} lastUpdate={useLastUpdate(refreshing)} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingVertical: 20, gap: 12 },
  turned: { transform: [{ rotate: '180deg' }] },
  texts: { alignItems: 'center' },
  update: { flexDirection: 'row', gap: 8 },
  text: { fontSize: 12, lineHeight: 18 },
  progress: { height: 60, justifyContent: 'center' },
});
