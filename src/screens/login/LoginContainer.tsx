import { BlurView } from 'expo-blur';
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** The frosted card of the sign-in page, open to the page's bottom edge. */
export function LoginContainer({ children }: { children: ReactNode }) {
  return (
    <View style={styles.card}>
      <BlurView intensity={65} tint="dark" style={StyleSheet.absoluteFill} />
      <LinearGradient colors={['rgba(128, 122, 122, 0.1)', 'rgba(141, 136, 136, 0)']} style={StyleSheet.absoluteFill} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flex: 1,
    marginTop: 24,
    marginHorizontal: -1,
    overflow: 'hidden',
    borderTopLeftRadius: 36,
    borderTopRightRadius: 36,
    borderWidth: 1,
    borderBottomWidth: 0,
    borderColor: 'rgba(255, 255, 255, 0.2)',
    backgroundColor: 'rgba(22, 23, 27, 0.55)',
  },
});
