import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import { DOWN } from './gradient';

/** The shade under the upper edge of a sunken pill. */
export const InnerShadow = () => <LinearGradient colors={['rgba(0,0,0,0.25)', 'rgba(0,0,0,0)']} {...DOWN} style={styles.shade} />;

const styles = StyleSheet.create({
  shade: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 8,
    borderTopLeftRadius: 42,
    borderTopRightRadius: 42,
    pointerEvents: 'none',
  },
});
