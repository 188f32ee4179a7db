import { useIsFocused } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, type RefObject, useEffect, useState } from 'react';
import { type LayoutRectangle, Pressable, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { StorageUtils } from '../../../base/storage';
import { useI18nFormat } from '../../../i18n';
import { Text } from '../../../ui/look/Text';
import { ModalWindow } from '../../../ui/shared/overlays/ModalWindow';

declare module '../../../base/storage' {
  interface StoredKeys {
    upgradeGuide: true;
  }
}

export type UpgradeGuideStep = {
  text: string;
  /** Where the bubble stands: above the target at one side, or below it. */
  side: 'left' | 'right' | 'below';
  target: RefObject<View | null>;
  /** The target once more, to be drawn above the dim layer. */
  copy: ReactNode;
};

const GRADIENT = ['#674DA1', '#D2625F'] as const;
/** The page has slid in by then. */
const SETTLED = 500;
/** The frame's room around its target. */
const AROUND = { x: 16, y: 6 };
const GAP = 16;

/** Points out parts of the record, one after the other, until it has been stepped through once on this phone. */
export function UpgradeGuide({ steps }: { steps: UpgradeGuideStep[] }) {
  const { t } = useI18nFormat();
  const isFocused = useIsFocused();
  const [place, setPlace] = useState<number>();
  const [shown, setShown] = useState<{ place: number; box: LayoutRectangle }>();

  useEffect(() => {
    const timer = setTimeout(async () => (await StorageUtils.get('upgradeGuide')) || setPlace(0), SETTLED);
    return () => clearTimeout(timer);
  }, []);

  const target = place === undefined ? undefined : steps[place]?.target;
  useEffect(() => {
    if (place !== undefined && isFocused)
      target?.current?.measureInWindow((x, y, width, height) => setShown({ place, box: { x, y, width, height } }));
  }, [place, target, isFocused]);

  if (!target || !shown || !isFocused) return null;
  const { text, side, copy } = steps[shown.place];
  const { x, y, width, height } = shown.box;
  const frame = { left: x - AROUND.x, top: y - AROUND.y, width: width + 2 * AROUND.x, height: height + 2 * AROUND.y };
  const next = () => {
    if (shown.place === steps.length - 1) StorageUtils.add('upgradeGuide', 'true');
    setPlace(shown.place + 1);
  };
  return (
    <ModalWindow onRequestClose={() => {}}>
      <View style={styles.dim}>
        <GradientDashedBorder style={frame}>{copy}</GradientDashedBorder>
        <Bubble side={side} frame={frame}>
          <Text kind="hint" style={styles.white}>
            {t(text)}
          </Text>
          <Pressable accessibilityRole="button" hitSlop={12} onPress={next} style={styles.next}>
            <Text kind="hint" style={styles.white}>{`${t('base.next')} (${shown.place + 1}/${steps.length})`}</Text>
          </Pressable>
        </Bubble>
      </View>
    </ModalWindow>
  );
}

const GradientDashedBorder = ({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) => (
  <LinearGradient colors={GRADIENT} style={[styles.frame, style]}>
    <View style={styles.panel}>{children}</View>
  </LinearGradient>
);

type BubbleProps = { side: UpgradeGuideStep['side']; frame: { top: number; height: number }; children: ReactNode };

function Bubble({ side, frame, children }: BubbleProps) {
  const { width } = useWindowDimensions();
  const isBelow = side === 'below';
  const left = { left: 26, right: 0.3 * width - 26, below: 0.15 * width }[side];
  const room: ViewStyle = isBelow
    ? { top: frame.top + frame.height + 4 }
    : { top: 0, height: frame.top - 4, flexDirection: 'column-reverse' };
  return (
    <View style={[styles.room, room, { left, width: 0.7 * width }]}>
      <Svg width={20} height={GAP - 4} style={styles.arrow}>
        <Path d={isBelow ? 'M0 12L10 0l10 12z' : 'M0 0l10 12L20 0z'} fill={GRADIENT[isBelow ? 0 : 1]} />
      </Svg>
      <LinearGradient colors={GRADIENT} style={styles.bubble}>
        {children}
      </LinearGradient>
    </View>
  );
}

const styles = StyleSheet.create({
  dim: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.31)' },
  frame: { position: 'absolute', padding: 2, borderRadius: 8, borderWidth: 1, borderStyle: 'dashed', borderColor: '#fff' },
  panel: { flex: 1, justifyContent: 'center', paddingHorizontal: AROUND.x - 3, borderRadius: 6, backgroundColor: '#fff' },
  room: { position: 'absolute' },
  arrow: { marginLeft: 54 },
  bubble: { gap: 8, padding: 14, borderRadius: 13 },
  white: { color: '#fff' },
  next: { alignSelf: 'flex-end', paddingHorizontal: 12, paddingVertical: 4, borderRadius: 14, borderWidth: 1, borderColor: '#fff' },
});
