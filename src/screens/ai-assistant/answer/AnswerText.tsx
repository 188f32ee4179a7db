/*
 * Shows the content as one plain text and renders again only when a prop changes.
 */
import { memo } from 'react';
import { Text } from '../../../ui/look/Text';

type Props = { content?: string | null; messageId: string; isStreaming?: boolean };

/** An answer of the assistant. */
export const AnswerText = memo(function AnswerText({ content }: Props) {
  return <Text>{content}</Text>;
});
