/*
 * Turns parsed spans into one Text, with nested Texts for those that have a look or a link. A
 * pressed link goes to the function found in LinkOpener, so this code needs no knowledge of where
 * links lead.
 */
import { createContext, useContext } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { AppTheme } from '../../../theme';
import type { AnswerLink } from './answerLink';
import type { Span } from './markdown';

/**
 * Without a provider above, pressing a link does nothing.
 */
export const LinkOpener = createContext<(link: AnswerLink) => void>(() => {});

type Props = { spans: Span[]; style?: StyleProp<TextStyle>; isHeading?: boolean };

/** A run of text with its emphasis, colours and links. */
export function Spans({ spans, style, isHeading }: Props) {
  const open = useContext(LinkOpener);
  return (
    <Text accessibilityRole={isHeading ? 'header' : undefined} style={[textStyles.body, style]}>
      {spans.map(({ text, isBold, isItalic, isStruck, isCode, color, link }, place) => {
        // Plain text stays a bare string, which needs neither a key nor a Text of its own.
        if (!(isBold || isItalic || isStruck || isCode || color || link)) return text;
        return (
          <Text
            // biome-ignore lint/suspicious/noArrayIndexKey: an answer only grows at its end
            key={place}
            accessibilityRole={link && 'link'}
            onPress={link && (() => open(link))}
            style={[
              isBold && textStyles.bold,
              isItalic && textStyles.italic,
              isCode && textStyles.code,
              link && textStyles.link,
              isStruck && textStyles.struck,
              !!color && { color },
            ]}
          >
            {text}
          </Text>
        );
      })}
    </Text>
  );
}

/**
 * Blocks and Table use these too, so marks, code and header cells match running text. Within a
 * span the later style wins: its own color replaces that of a link, and a struck link shows the
 * line through it instead of the underline.
 */
export const textStyles = StyleSheet.create({
  body: { color: '#FFF', fontSize: 14, lineHeight: 20 },
  bold: { fontWeight: '600' },
  italic: { fontStyle: 'italic' },
  struck: { textDecorationLine: 'line-through' },
  code: { fontFamily: 'monospace', fontSize: 13 },
  link: { color: AppTheme.newButtonColor, textDecorationLine: 'underline' },
});
