/*
 * Runs the 3D house in an embedded web page and exchanges messages with it. Once the page reports
 * ready, it is sent its visibility and the station's state, and when it reports drawn the
 * placeholder goes away. Drags and taps are caught by a transparent view on top and forwarded; the
 * page answers a tap with the name of what was hit, which opens a page, a sheet or a toast. A
 * failure or too long a wait ends in onFailed.
 */
import { useContext, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { useAnimatedReaction } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { StationDeviceTabMap } from '../../../core/cloud/stationRecords';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { afterTimeInFront } from '../../../core/phone/inFront';
import { useI18nFormat } from '../../../i18n';
import { WebFrame, type WebFrameHandle } from '../../../platform/webframe';
import { useToast } from '../../../ui/look/useToast';
import { ThirdPartySheet } from '../flow/ThirdPartySheet';
import { useNodeNavigation } from '../flow/useNodeNavigation';
import { PageScroll } from '../pageScroll';
import type { PowerData } from '../useStationOverviewCore';
import { ENTITY_NAME_MAP, type FromScene, ROTATION_SENSITIVITY, SCENE_HEIGHT, type ToScene } from './constants';
import { ModelLoadingPlaceholder } from './ModelLoadingPlaceholder';
import page from './page/scene.page.json';
import { PICKED_NODES, sceneState } from './sceneState';

export type SceneProps = {
  powerData: PowerData;
  deviceListMap: StationDeviceTabMap;
  isShare: boolean;
  /** The values are old: they stay, but nothing moves. */
  isStale: boolean;
  /** No answer has come for a while: the picture fades. */
  isOld: boolean;
  /** The scene cannot be shown here. */
  onFailed: () => void;
};

/** A page that has drawn nothing by then never will. */
const PATIENCE_MS = 20_000;
/** Scrolled this far, the scene and the status bar above it have left the screen. */
const OUT_OF_SIGHT = SCENE_HEIGHT + 40;

/** The station as a house in three dimensions. Its page takes no touches itself, so that the overview scrolls over it. */
export function StationFlow3D({ powerData, deviceListMap, isShare, isStale, isOld, onFailed }: SceneProps) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const nodes = useNodeNavigation({ deviceListMap, isShare, stationId: powerData.stationId });
  const frame = useRef<WebFrameHandle>(null);
  // A restart of the page sets this back to loading. The next ready then makes isListening true
  // again, which sends sight and state anew to a page that has lost them.
  const [phase, setPhase] = useState<'loading' | 'ready' | 'drawn'>('loading');
  const isListening = phase !== 'loading';
  const isInSight = useIsInSight();

  const { send, receive, fail } = useHandlers({
    send: (message: ToScene) => frame.current?.send(message),
    fail: onFailed,
    receive(given: unknown) {
      const message = given as FromScene;
      // Unknown message types leave at the bare return, before a name is read. A picked name
      // without a node becomes an empty key.
      if (message.type === 'failed') onFailed();
      else if (message.type === 'ready' || message.type === 'drawn') setPhase(message.type);
      else if (message.type !== 'picked') return;
      else if (message.name === ENTITY_NAME_MAP.icon) toast(t('Plant.Status.OffGrid'));
      else nodes.handleNavigation(PICKED_NODES.get(message.name) ?? '');
    },
  });

  // Keeps the same object until its inputs change, so a mere render does not send the state again.
  const state = useMemo(() => sceneState(powerData, isStale, t), [powerData, isStale, t]);
  useEffect(() => {
    if (isListening) send({ type: 'sight', isInSight });
  }, [isListening, isInSight, send]);
  useEffect(() => {
    if (isListening) send({ type: 'show', state });
  }, [isListening, state, send]);
  // Going from ready to drawn ends the wait, but going from loading to ready does not restart it.
  // Scrolling the scene away cancels the timer, and coming back starts the full 20 seconds again.
  const isAwaited = phase !== 'drawn' && isInSight;
  useEffect(() => {
    if (isAwaited) return afterTimeInFront(fail, PATIENCE_MS);
  }, [isAwaited, fail]);

  // A drag must move 8 points sideways to turn the house and gives up after 30 points up or down,
  // which leaves vertical moves to the scrolling page. changeX is the step since the last event,
  // so 10 points turn by 4.
  const gesture = useMemo(() => {
    const pan = Gesture.Pan()
      .runOnJS(true)
      .activeOffsetX([-8, 8])
      .failOffsetY([-30, 30])
      .onChange(({ changeX }) => send({ type: 'turn', by: changeX * ROTATION_SENSITIVITY }));
    // The overlay fills the same box as the page, so x and y can be sent on without conversion.
    const tap = Gesture.Tap()
      .runOnJS(true)
      .maxDistance(8)
      .onEnd(({ x, y }, isTap) => isTap && send({ type: 'tap', x, y }));
    // The tap has to wait until the pan has failed, so one touch cannot do both.
    return Gesture.Exclusive(pan, tap);
  }, [send]);

  // The first line of a label is the power; it is moved to the end, so that lines "2 kW" and "PV"
  // are read as "PV 2 kW".
  const spoken = Object.values(state.labels).map(([power, ...words]) => [...words, power].map(({ text }) => text).join(' '));
  return (
    <View style={styles.box}>
      <View aria-hidden style={[styles.page, isOld && styles.old]}>
        <WebFrame
          ref={frame}
          title="station"
          html={page.html}
          onMessage={receive}
          onError={fail}
          onRestart={() => setPhase('loading')}
          style={styles.frame}
        />
      </View>
      <GestureDetector gesture={gesture} touchAction="pan-y">
        <View
          accessible
          accessibilityRole="image"
          accessibilityLabel={spoken.join('; ')}
          testID={`scene-${phase}`}
          collapsable={false}
          style={StyleSheet.absoluteFill}
        />
      </GestureDetector>
      {phase !== 'drawn' && <ModelLoadingPlaceholder absolute />}
      <ThirdPartySheet
        visible={nodes.showThirdDetail}
        isClassic={false}
        data={powerData}
        onClose={() => nodes.setShowThirdDetail(false)}
        onGenerator={nodes.handleDiesel}
        onMeter={nodes.handleThirdWay}
      />
    </View>
  );
}

/**
 * Without a scroll offset from the context the scene counts as in sight.
 */
function useIsInSight() {
  const offset = useContext(PageScroll);
  const [isInSight, setInSight] = useState(true);
  // The offset is compared outside React, and only crossing the limit of 400 points changes state,
  // so scrolling does not render the scene at each step.
  useAnimatedReaction(
    () => (offset?.value ?? 0) < OUT_OF_SIGHT,
    (now, before) => {
      if (now !== before) scheduleOnRN(setInSight, now);
    },
  );
  return isInSight;
}

const styles = StyleSheet.create({
  box: { height: SCENE_HEIGHT },
  page: { flex: 1, pointerEvents: 'none' },
  frame: { backgroundColor: 'transparent' },
  old: { opacity: 0.45 },
});
