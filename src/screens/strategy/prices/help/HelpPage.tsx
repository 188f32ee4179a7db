/*
 * Gives help pages a common frame and a box for formulas, both styled by the current look.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Card } from '../../../../ui/look/Card';
import { lookStyles } from '../../../../ui/look/colors';
import { useLook } from '../../../../ui/look/look';
import { Page } from '../../../../ui/look/Page';
import { Text } from '../../../../ui/look/Text';

/** Classic: all in one card, under its title. New: on the page itself. */
export function HelpPage({ title, children }: { title?: string; children: ReactNode }) {
  // Both hooks run before the early return, so their order is the same on each render.
  const styles = useStyles();
  // `title` is not drawn in this look.
  if (useLook() === 'new') return <Page contentStyle={[styles.texts, styles.page]}>{children}</Page>;
  return (
    <Page>
      <Card contentStyle={styles.texts}>
        {!!title && (
          <Text kind="title" style={styles.title}>
            {title}
          </Text>
        )}
        {children}
      </Card>
    </Page>
  );
}

/**
 * Without a name the box holds just the formula. The content has to be a plain string.
 */
export function Formula({ name, children }: { name?: string; children: string }) {
  const styles = useStyles();
  return (
    <View style={styles.formula}>
      {!!name && <Text kind="title">{name}</Text>}
      <Text>{children}</Text>
    </View>
  );
}

/**
 * Defined below the components that use it, which works because they call it only when they
 * render.
 */
const useStyles = lookStyles((colors, look) => ({
  page: { padding: 16 },
  texts: { gap: 12 },
  title: { paddingLeft: 8, borderLeftWidth: 3, borderColor: colors.accent },
  formula:
    look === 'new'
      ? { gap: 6, padding: 16, borderRadius: 12, backgroundColor: 'rgba(255, 255, 255, 0.07)' }
      : { gap: 4, padding: 12, borderRadius: 8, backgroundColor: colors.page },
}));
