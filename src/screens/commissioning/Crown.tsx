import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { AppTheme } from '../../theme';

/** The header's colour, carried on behind a test's dial and rounded off below. A card may overlap its last 40 points. */
export const Crown = ({ height, children }: { height: number; children?: ReactNode }) => (
  <View style={[styles.crown, { height }]}>
    <Svg style={StyleSheet.absoluteFill} width="100%" height={height} viewBox={`0 0 375 ${height}`} preserveAspectRatio="none" aria-hidden>
      <Path d={`M0 0H375V${height - 30}Q187.5 ${height + 30} 0 ${height - 30}Z`} fill={AppTheme.buttonColor} />
      {[130, 170].map((radius) => (
        <Circle key={radius} cx={187.5} cy={(height - 40) / 2} r={radius} stroke="#fff" strokeOpacity={0.08} fill="none" />
      ))}
    </Svg>
    {children}
  </View>
);

const styles = StyleSheet.create({ crown: { alignItems: 'center', justifyContent: 'center', gap: 12, paddingBottom: 40 } });
