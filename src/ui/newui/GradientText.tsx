/*
 * Uses the text itself as a mask over a gradient. The second copy of the text is transparent and
 * hidden from accessibility; it is there to give the gradient the text's size.
 */
import MaskedView from '@react-native-masked-view/masked-view';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text } from 'react-native';
import { type GradientTextProps, gradientOf } from './GradientText.types';

/** Text filled with a gradient, by default the brand's. */
export function GradientText({ colors, start, end, ...text }: GradientTextProps) {
  return (
    <MaskedView maskElement={<Text {...text} />}>
      <LinearGradient {...gradientOf({ colors, start, end })}>
        <Text {...text} aria-hidden style={[text.style, styles.space]} />
      </LinearGradient>
    </MaskedView>
  );
}

const styles = StyleSheet.create({ space: { opacity: 0 } });
