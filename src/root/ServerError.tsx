import { useEffect } from 'react';
import { Text, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import Svg, { Circle, Path } from 'react-native-svg';
import type { ScreenProps } from '../base/routes';
import { AppTheme } from '../theme';
import { myStyleSheet, pxToDp } from '../theme/style';

declare module '../base/routes' {
  interface RouteParams {
    '/screens/serverError': { msg?: string } | undefined;
  }
}

const teeth = [0, 45, 90, 135, 180, 225, 270, 315];

function Gear({ size, turn, color }: { size: number; turn: number; color: string }) {
  const angle = useSharedValue(0);
  useEffect(() => {
    angle.value = withRepeat(withTiming(turn, { duration: 8000, easing: Easing.linear }), -1);
  }, [angle, turn]);
  const style = useAnimatedStyle(() => ({ transform: [{ rotate: `${angle.value}deg` }] }));
  return (
    <Animated.View style={style}>
      <Svg width={size} height={size} viewBox="-50 -50 100 100" fill="none" aria-hidden>
        {teeth.map((tooth) => (
          <Path key={tooth} d="M-8 -48 H8 L10 -32 H-10 Z" fill={color} transform={`rotate(${tooth})`} />
        ))}
        <Circle r={26} stroke={color} strokeWidth={16} />
      </Svg>
    </Animated.View>
  );
}

/** The cloud's maintenance notice, with the message from the route's parameters. */
export default function ServerError({ route }: ScreenProps<'/screens/serverError'>) {
  const { msg = '' } = route.params ?? {};
  return (
    <View style={styles.page}>
      <View style={styles.picture}>
        <Gear size={pxToDp(140)} turn={360} color={AppTheme.buttonColor} />
        <View style={styles.second}>
          <Gear size={pxToDp(90)} turn={-360} color={AppTheme.iconInactive} />
        </View>
      </View>
      <View style={styles.texts}>
        <Text style={styles.title}>Service under maintenance...</Text>
        <Text style={styles.message}>{String(msg).replace(/<br \/ >|<br \/>|&nbsp;/g, '')}</Text>
      </View>
    </View>
  );
}

const styles = myStyleSheet.create({
  page: { flex: 1, backgroundColor: AppTheme.whiteColor, padding: AppTheme.pagePadding },
  picture: { width: '100%', height: 360, alignItems: 'center', justifyContent: 'center' },
  second: { marginLeft: 150, marginTop: -24 },
  texts: { marginHorizontal: AppTheme.cardMargin, marginTop: -24 },
  title: { fontSize: AppTheme.lFontSize, fontWeight: 'bold', textAlign: 'center', marginBottom: 16 },
  message: { fontSize: AppTheme.sFontSize, color: AppTheme.labelColor },
});
