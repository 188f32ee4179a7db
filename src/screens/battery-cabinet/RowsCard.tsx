import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Card } from '../../ui/look/Card';
import { useLook } from '../../ui/look/look';
import { CardWithBorderTop } from '../../ui/newui/CardWithBorderTop';

/** A card of rows, which in the new look is the flat one with a light along its top. */
export function RowsCard({ children }: { children: ReactNode }) {
  if (useLook() === 'classic') return <Card hasRows>{children}</Card>;
  return (
    <CardWithBorderTop style={styles.card} contentStyle={styles.rows}>
      {children}
    </CardWithBorderTop>
  );
}

const styles = StyleSheet.create({ card: { margin: 16, marginBottom: 0 }, rows: { paddingVertical: 0 } });
