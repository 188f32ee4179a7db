/*
 * Turns a message into plain text for copying. It takes the same path through chunks and blocks as
 * parsing does, then flattens each block, going down into lists and quotes. Chunks are joined by a
 * blank line, and those that leave no text are dropped.
 */
import { splitContentIntoChunks } from './chunks';
import { type Block, type Cell, parseChunk, type Span } from './markdown';

const plainSpans = (spans: Span[]) => spans.map(({ text }) => text).join('');
const plainRow = (cells: Cell[]) => `| ${cells.map(({ spans }) => plainSpans(spans)).join(' | ')} |`;

/**
 * An item's number counts on from the start of its list: start 3 and place 1 give "4.".
 */
export const listMark = (start: number | undefined, place: number) => (start === undefined ? '•' : `${start + place}.`);

function plainBlock(block: Block): string {
  switch (block.kind) {
    case 'paragraph':
    case 'heading':
      return plainSpans(block.spans);
    case 'list':
      return block.items.map((item, place) => `${listMark(block.start, place)} ${plainBlocks(item)}`).join('\n');
    case 'quote':
      return plainBlocks(block.blocks);
    case 'table':
      return block.rows.map(plainRow).join('\n');
    case 'code':
      return block.text;
    case 'chart':
    case 'rule':
      return '';
  }
}

const plainBlocks = (blocks: Block[]) =>
  blocks.reduce((before, block) => {
    // An empty text adds no separator, so a rule or chart between two paragraphs leaves no gap of
    // its own.
    const text = plainBlock(block);
    return before && text ? `${before}${block.isApart ? '\n\n' : '\n'}${text}` : before || text;
  }, '');

/** A message as it is copied: the words that the screen shows, without marks, targets and charts. */
export const getCopyableText = (text: string | null | undefined): string =>
  splitContentIntoChunks(text ?? '')
    .map((chunk) => plainBlocks(parseChunk(chunk)))
    .filter(Boolean)
    .join('\n\n');
