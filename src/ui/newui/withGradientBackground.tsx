/*
 * Wraps a page component so that it stands on a gradient band over a plain colour. Colours and
 * header background are worked out once, when the wrapper is made; each mounted page then hands
 * its header options to the navigator in an effect. Call it outside of rendering: every call
 * creates a new component type, and React would remount the page and lose its state.
 */
import { NavigationContext } from '@react-navigation/native';
import type { StackNavigationOptions } from '@react-navigation/stack';
import { LinearGradient } from 'expo-linear-gradient';
import { type ComponentType, useContext, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppTheme } from '../../theme';
import { type ColorList, type Colors, type Direction, DOWN, gradientColors, gradientStops } from './gradient';

type Options<Props> = {
  contentGradientColors?: ColorList;
  contentGradientHeight?: number;
  contentGradientLocations?: readonly number[];
  restColor?: string;
  gradientProps?: Partial<Direction>;
  /**
   * Without `headerOptions` the header is left alone, and the header background is not set either.
   */
  navBar?: { headerOptions?: StackNavigationOptions | ((props: Props) => StackNavigationOptions) };
  isNewUI?: boolean;
  needGradient?: boolean;
  /** The header gradient of the classic look. */
  colors?: ColorList;
  headerLocations?: readonly number[];
};

const HEADER: Colors = ['#31363C', '#2F3339', '#2C3035'];
const CONTENT: Colors = ['#2b2f34', '#16171B'];

/** Gives a page its background, a gradient at the top over a plain colour, and its header a background that goes with it. */
export function withGradientBackground<Props extends object>(Component: ComponentType<Props>, options: Options<Props> = {}) {
  const {
    contentGradientColors,
    contentGradientHeight = 346,
    contentGradientLocations = [0, 1],
    restColor = '#16171B',
    gradientProps,
    navBar,
    isNewUI = true,
    needGradient = true,
    colors,
    headerLocations = [0, 1],
  } = options;
  const plain: Colors = [AppTheme.buttonColor, AppTheme.buttonColor];
  // The new look ignores `colors` and `needGradient` here. In the classic look, `needGradient`
  // false gives the flat button colour, as does an empty `colors`.
  const headerColors = isNewUI ? HEADER : needGradient ? gradientColors(colors, plain) : plain;
  // The default stops [0, 1] do not match the three colours of `HEADER`, so `gradientStops` leaves
  // them out and the colours spread evenly.
  const headerBackground = () => (
    <LinearGradient colors={headerColors} locations={gradientStops(headerLocations, headerColors)} {...DOWN} style={styles.fill} />
  );
  const band = gradientColors(contentGradientColors, CONTENT);

  function WithGradientBackground(props: Props) {
    // Reading the context directly gives undefined outside a navigator, where `useNavigation`
    // would throw, so the page can also be drawn on its own.
    const navigation = useContext(NavigationContext);
    useEffect(() => {
      const headerOptions = navBar?.headerOptions;
      if (!headerOptions) return;
      // `headerBackground` comes last and so wins over one in the caller's options. The effect
      // depends on `props` so that a function of them is asked again when they change.
      navigation?.setOptions({ ...(typeof headerOptions === 'function' ? headerOptions(props) : headerOptions), headerBackground });
    }, [navigation, props]);

    // Stands after the hooks, which must run on each render; the header is therefore set even for
    // a page without a band.
    if (!needGradient) return <Component {...props} />;
    return (
      <View style={[styles.fill, { backgroundColor: restColor }]}>
        <LinearGradient
          colors={band}
          locations={gradientStops(contentGradientLocations, band)}
          {...DOWN}
          {...gradientProps}
          style={[styles.band, { height: contentGradientHeight }]}
        />
        <View style={styles.fill}>
          <Component {...props} />
        </View>
      </View>
    );
  }
  WithGradientBackground.displayName = `WithGradientBackground(${Component.displayName || Component.name || 'Component'})`;
  return WithGradientBackground;
}

/**
 * The band is out of the layout and drawn first, so the page starts at the top and lies over it.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  band: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
});
