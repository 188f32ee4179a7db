/*
 * Draws the platform's text with size and weight taken from `kind` and a colour looked up in the
 * page's look. The caller's `style` comes last, so it overrides both.
 */
import { Text as PlainText, StyleSheet, type TextProps } from 'react-native';
import { type LookColors, useColors } from './colors';

const kinds = StyleSheet.create({
  title: { fontSize: 16, lineHeight: 22, fontWeight: 'bold' },
  body: { fontSize: 14, lineHeight: 20 },
  label: { fontSize: 14, lineHeight: 20 },
  hint: { fontSize: 12, lineHeight: 18 },
});
/**
 * The colour used when `color` is left out; titles and body text share one.
 */
const colorOf = { title: 'text', body: 'text', label: 'label', hint: 'hint' } as const;

type Props = TextProps & { kind?: keyof typeof kinds; color?: keyof LookColors };

/** Text that is readable in either look. With a larger `fontSize`, set `lineHeight` too. */
export function Text({ kind = 'body', color = colorOf[kind], style, ...props }: Props) {
  const colors = useColors();
  return <PlainText {...props} style={[kinds[kind], { color: colors[color] }, style]} />;
}
