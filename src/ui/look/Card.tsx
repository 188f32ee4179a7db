import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Card as ClassicCard } from '../classic/Card';
import { Card as NewCard } from '../newui/Card';
import { useLook } from './look';
import { Text } from './Text';

type Props = {
  children?: ReactNode;
  title?: string;
  /** Holds `Row`s, which bring their own height. */
  hasRows?: boolean;
  onPress?: () => void;
  /** Of a card that is one of several choices. */
  role?: 'radio';
  isChecked?: boolean;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
};

/** A block of a page. It keeps 16 points to the sides and to what is above, so cards stack without further spacing. */
export function Card({ children, title, hasRows = false, onPress, role, isChecked, style, contentStyle }: Props) {
  const look = useLook();
  const common = { onPress, role, isChecked, contentStyle: [styles.content, hasRows && styles.rows, contentStyle] };
  const heading = !!title && (
    <Text kind="title" accessibilityRole="header" style={hasRows ? styles.aboveRows : styles.title}>
      {title}
    </Text>
  );
  return look === 'new' ? (
    <NewCard {...common} style={[styles.card, style]}>
      {heading}
      {children}
    </NewCard>
  ) : (
    <ClassicCard {...common} containerStyle={[styles.card, style]}>
      {heading}
      {children}
    </ClassicCard>
  );
}

const styles = StyleSheet.create({
  card: { margin: 16, marginBottom: 0 },
  content: { padding: 16 },
  rows: { paddingVertical: 0 },
  title: { marginBottom: 8 },
  aboveRows: { marginTop: 16 },
});
