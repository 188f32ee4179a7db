// biome-ignore-all lint/suspicious/noArrayIndexKey: an answer only grows at its end
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { AppTheme } from '../../../theme';
import { ChartContainer } from './chart/ChartContainer';
import { ChartPlaceholder } from './chart/ChartPlaceholder';
import { listMark } from './copyableText';
import type { Block } from './markdown';
import { Spans, textStyles } from './Spans';
import { Table } from './Table';

/**
 * Handed down through nested blocks: the id grows on the way, while isStreaming stays the same.
 */
type Place = {
  /** Tells this place from all others in all answers. */
  id: string;
  /**
   * Matters only to a chart without data, whose placeholder shows loading as long as this is true.
   */
  isStreaming: boolean;
};

export const Blocks = ({ blocks, id, isStreaming }: Place & { blocks: Block[] }) =>
  blocks.map((block, place) => <BlockView key={place} block={block} id={`${id}.${place}`} isStreaming={isStreaming} />);

/**
 * Lists and quotes hold blocks themselves and go back through Blocks, so nesting can have any
 * depth.
 */
function BlockView({ block, id, isStreaming }: Place & { block: Block }) {
  switch (block.kind) {
    case 'paragraph':
      return <Spans spans={block.spans} />;
    case 'heading':
      return <Spans isHeading spans={block.spans} style={[styles.heading, { fontSize: HEADING_SIZES[block.level - 1] ?? 14 }]} />;
    // The item's place becomes part of the id; without it the first blocks of two items would
    // share one.
    case 'list':
      return (
        <View style={styles.list}>
          {block.items.map((item, place) => (
            <View key={place} style={styles.item}>
              <Text style={[textStyles.body, styles.mark]}>{listMark(block.start, place)}</Text>
              <View style={[styles.list, styles.itemBody]}>
                <Blocks blocks={item} id={`${id}.${place}`} isStreaming={isStreaming} />
              </View>
            </View>
          ))}
        </View>
      );
    // A quote adds nothing to the id, since Blocks appends the positions of the blocks inside it.
    case 'quote':
      return (
        <View style={styles.quote}>
          <Blocks blocks={block.blocks} id={id} isStreaming={isStreaming} />
        </View>
      );
    case 'table':
      return <Table rows={block.rows} />;
    // Long lines scroll sideways instead of wrapping, and nestedScrollEnabled lets that work
    // inside another scrolling view on Android.
    case 'code':
      return (
        <ScrollView horizontal nestedScrollEnabled persistentScrollbar style={styles.code} contentContainerStyle={styles.codeLines}>
          <Text style={[textStyles.body, textStyles.code]}>{block.text}</Text>
        </ScrollView>
      );
    case 'chart':
      return block.chart ? <ChartContainer chart={block.chart} chartId={id} /> : <ChartPlaceholder isLoading={isStreaming} />;
    case 'rule':
      return <View style={styles.rule} />;
  }
}

/**
 * Levels 1 and 2. Level 3 looks up index 2, finds nothing and falls back to 14, the size of body
 * text.
 */
const HEADING_SIZES = [18, 16];

const styles = StyleSheet.create({
  heading: { fontWeight: 'bold', lineHeight: 30 },
  list: { gap: 4 },
  item: { flexDirection: 'row', gap: 6 },
  mark: { minWidth: 14, textAlign: 'center' },
  itemBody: { flex: 1 },
  quote: { gap: 10, padding: 10, borderLeftWidth: 3, borderColor: AppTheme.newBorderColor, backgroundColor: 'rgba(255, 255, 255, 0.05)' },
  code: { flexGrow: 0, marginVertical: 10, borderWidth: 1, borderColor: AppTheme.newBorderColor, borderRadius: 12 },
  codeLines: { padding: 12 },
  rule: { height: 1, marginVertical: 2, backgroundColor: '#000', boxShadow: '0 0 2px rgba(255, 255, 255, 0.25)' },
});
