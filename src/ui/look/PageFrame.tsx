import { type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useColors } from './colors';
import { HasBackdrop } from './look';

export type PageFrameProps = {
  /** Stays above what scrolls: a search box, tabs. */
  header?: ReactNode;
  /** Stays below it, clear of the phone's navigation bar: the page's buttons. */
  footer?: ReactNode;
};

/** The background of a page, with what stays in place. By itself it serves content that does its own scrolling, such as a form. */
export function PageFrame({ header, footer, children }: PageFrameProps & { children?: ReactNode }) {
  const colors = useColors();
  const hasBackdrop = useContext(HasBackdrop);
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.fill, !hasBackdrop && { backgroundColor: colors.page }]}>
      {header}
      <View style={styles.fill}>{children}</View>
      {!!footer && <View style={[styles.footer, { paddingBottom: bottom + 20 }]}>{footer}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  footer: { gap: 12, paddingHorizontal: 16, paddingTop: 12 },
});
