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

type FactProps = { label: string; value: string | null | undefined; lines?: number; children?: ReactNode };

/** A name at the left, its value at the right, and perhaps a button behind it. */
export const Fact = ({ label, value, lines = 1, children }: FactProps) => (
  <View style={styles.fact}>
    <Text kind="label" style={styles.label}>
      {label}
    </Text>
    <Text numberOfLines={lines} style={[styles.fill, styles.value]}>
      {value || '--'}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  title: { minHeight: 52, flexDirection: 'row', alignItems: 'center', marginRight: -10 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 8 },
  label: { maxWidth: '45%' },
  value: { textAlign: 'right' },
});
