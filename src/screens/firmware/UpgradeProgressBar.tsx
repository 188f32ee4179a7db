import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useLook } from '../../ui/look/look';

const skins = {
  classic: { colors: ['#676CC4', '#676CC4', '#747BFA', '#989DFF'], track: 'rgba(218, 223, 233, 0.7)', block: 68 },
  new: { colors: ['#674DA1', '#7F4DCC', '#BB80FF'], track: '#202226', block: 80 },
} as const;

const CROSSING_MS = 3000;

/** Fills up to `progress` (0 to 1). Without one, a block crosses it again and again. */
export function UpgradeProgressBar({ progress }: { progress?: number }) {
  const { colors, track, block } = skins[useLook()];
  const [width, setWidth] = useState(0);
  const [crossed] = useState(() => new Animated.Value(0));
  const isEndless = progress === undefined;
  useEffect(() => {
    if (!isEndless) return;
    const loop = Animated.loop(
      Animated.timing(crossed, { toValue: 1, duration: CROSSING_MS, easing: Easing.linear, useNativeDriver: true }),
    );
    loop.start();
    return () => loop.stop();
  }, [isEndless, crossed]);

  const fill = <LinearGradient colors={colors} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.fill} />;
  const translateX = crossed.interpolate({ inputRange: [0, 1], outputRange: [-block, width] });
  return (
    <View style={[styles.track, { backgroundColor: track }]} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {isEndless ? (
        <Animated.View style={{ width: block, transform: [{ translateX }] }}>{fill}</Animated.View>
      ) : (
        <View style={{ width: `${progress * 100}%` }}>{fill}</View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  track: { alignSelf: 'stretch', height: 7, borderRadius: 10, overflow: 'hidden' },
  fill: { height: 7, borderRadius: 10 },
});
