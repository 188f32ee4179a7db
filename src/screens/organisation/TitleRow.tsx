/*
 * Lays out a heading and optional children in one row, where the title takes the spare width and
 * so pushes the children to the far end.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../../ui/look/Text';

/** A card's title with its button. */
export const TitleRow = ({ title, children }: { title: string; children?: ReactNode }) => (
  <View style={styles.title}>
    <Text kind="title" accessibilityRole="header" style={styles.fill}>
      {title}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  title: { minHeight: 52, flexDirection: 'row', alignItems: 'center', marginRight: -10 },
});
