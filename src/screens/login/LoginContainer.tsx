/*
 * Stacks a blurred backdrop, a dark veil and a faint gradient, with the children last so that they
 * lie on top.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Backdrop } from '../../assets/images/Backdrop';
import { AppTheme } from '../../theme';
import { Frosted } from '../../ui/newui/Frosted';

/** The frosted card of the sign-in page, open to the page's bottom edge. */
export function LoginContainer({ children }: { children: ReactNode }) {
  return (
    <View style={styles.card}>
      <Frosted intensity={65}>
        <Backdrop dark color={AppTheme.newButtonColor} />
        <View style={[StyleSheet.absoluteFill, styles.veil]} />
      </Frosted>
      <LinearGradient colors={['rgba(128, 122, 122, 0.1)', 'rgba(141, 136, 136, 0)']} style={StyleSheet.absoluteFill} />
      {children}
    </View>
  );
}

/**
 * The margin of -1 moves the side borders just past the page's edges, so the line shows along the
 * top and its round corners. Without overflow 'hidden' the layers would stick out at those
 * corners.
 */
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
  },
  veil: { backgroundColor: 'rgba(22, 23, 27, 0.55)' },
});
