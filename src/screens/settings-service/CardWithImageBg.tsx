import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, type TouchableOpacityProps, View, type ViewStyle } from 'react-native';
import { Frosted } from '../../ui/newui/Frosted';

interface Props extends Omit<TouchableOpacityProps, 'style'> {
  /** Fills the card behind its content, blurred. */
  background: ReactNode;
  /** Stands at the top right above everything. */
  corner?: ReactNode;
  /** Style of the content area. */
  style?: StyleProp<ViewStyle>;
}

/** A card on a blurred picture that grows darker downwards. */
export function CardWithImageBg({ background, corner, style, children, ...touch }: Props) {
  return (
    <TouchableOpacity activeOpacity={0.85} {...touch}>
      <LinearGradient colors={['rgba(255, 255, 255, 0.34)', 'rgba(255, 255, 255, 0.04)']} style={styles.rim}>
        <View style={styles.card}>
          <Frosted intensity={30}>{background}</Frosted>
          <LinearGradient colors={['rgba(15, 15, 16, 0)', 'rgba(15, 15, 16, 0.7)']} style={StyleSheet.absoluteFill} />
          <View style={style}>{children}</View>
          {corner && <View style={styles.corner}>{corner}</View>}
        </View>
      </LinearGradient>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  rim: { borderRadius: 24, padding: 1 },
  card: { borderRadius: 23, overflow: 'hidden', backgroundColor: '#0F0F10' },
  corner: { position: 'absolute', top: 0, right: 0 },
});
