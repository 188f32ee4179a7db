import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Blocks } from './Blocks';
import { type ContentChunk, splitContentIntoChunks } from './chunks';
import { parseChunk } from './markdown';
import { LinkOpener } from './Spans';
import { useAnswerLinks } from './useAnswerLinks';

type Props = {
  /** Markdown, as the service has sent it so far. */
  content?: string | null;
  /** What the choices in its charts are remembered by. */
  messageId: string;
  isStreaming?: boolean;
};

/** An answer of the assistant. While it streams, only its last chunk is parsed and rendered again. */
export const MarkDownRoot = memo(function MarkDownRoot({ content, messageId, isStreaming = false }: Props) {
  const chunks = useMemo(() => splitContentIntoChunks(content ?? ''), [content]);
  const handleLinkPress = useAnswerLinks();
  return (
    <LinkOpener value={handleLinkPress}>
      <View style={styles.answer}>
        {chunks.map(({ offset, type, content }, place) => {
          const id = `${messageId} ${offset}`;
          // Only a chart asks, and the end of the stream need not render all the text again.
          const mayChange = isStreaming && (type === 'code' || place === chunks.length - 1);
          return <MarkdownChunk key={id} id={id} type={type} content={content} isStreaming={mayChange} />;
        })}
      </View>
    </LinkOpener>
  );
});

type ChunkProps = Pick<ContentChunk, 'type' | 'content'> & { id: string; isStreaming: boolean };

const MarkdownChunk = memo(function MarkdownChunk({ type, content, id, isStreaming }: ChunkProps) {
  const blocks = useMemo(() => parseChunk({ type, content }), [type, content]);
  return <Blocks blocks={blocks} id={id} isStreaming={isStreaming} />;
});

const styles = StyleSheet.create({
  answer: { alignSelf: 'stretch', gap: 10, paddingTop: 10 },
});
