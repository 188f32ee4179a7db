import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LookColors } from './colors';
import { Text } from './Text';

type Props = {
  label: string;
  value: string | null | undefined;
  lines?: number;
  color?: keyof LookColors;
  /** Stands before the value. */
  icon?: ReactNode;
  /** Stands behind it. */
  children?: ReactNode;
};

/** A name at the left and its value, or "--", at the right. */
export const Fact = ({ label, value, lines = 1, color, icon, children }: Props) => (
  <View style={styles.fact}>
    <Text kind="label" style={styles.label}>
      {label}
    </Text>
    {icon}
    <Text numberOfLines={lines} color={color} style={styles.value}>
      {value || '--'}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  fact: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 6 },
  label: { maxWidth: '45%', marginRight: 'auto' },
  value: { flexShrink: 1, textAlign: 'right' },
});
