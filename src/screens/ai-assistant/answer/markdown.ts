import { type ASTNode, MarkdownIt, tokensToAST } from '@ronradtke/react-native-markdown-display';
import { type AnswerLink, parseAnswerLink } from './answerLink';
import { autoLinkText, tidyPhoneLinks } from './autoLink';
import { type AnswerChart, readAnswerChart, safeParseJSON } from './chart/answerChart';
import type { ContentChunk } from './chunks';

// The gate between an answer and the app: what leaves this file is text, checked links and checked charts.
// The library's own renderer is not used. It gives every node a new key at each parse, which would remount a streaming paragraph every frame.

type Marks = { isBold?: boolean; isItalic?: boolean; isStruck?: boolean; isCode?: boolean; color?: string; link?: AnswerLink };
export type Span = Marks & { text: string };
export type Cell = { spans: Span[]; align?: 'center' | 'right' };

export type Block = (
  | { kind: 'paragraph'; spans: Span[] }
  | { kind: 'heading'; level: number; spans: Span[] }
  /** A list without `start` has bullets. */
  | { kind: 'list'; start?: number; items: Block[][] }
  | { kind: 'quote'; blocks: Block[] }
  /** The first row is the head. */
  | { kind: 'table'; rows: Cell[][] }
  | { kind: 'code'; text: string }
  /** Without `chart` its data is unfinished or unusable. */
  | { kind: 'chart'; chart?: AnswerChart }
  | { kind: 'rule' }
) & {
  /** A blank line stands before it. */
  isApart?: boolean;
};

/** Stars as in 2*3*4, U*I or 2**8, which Markdown would take for emphasis and so change the number. */
const TIMES = /(?<=[a-z\d])\*(?=[a-z\d])|(?<=\d)\*\*(?=\d)/iy;
const DEEPEST_EMPHASIS = 8;

type Tokens = ReturnType<MarkdownIt['parse']>;

/** The parser's own limit does not hold for emphasis, and a long run of stars would nest it until the stack overflows. */
function dropDeepEmphasis(tokens: Tokens) {
  for (const token of tokens) {
    if (!token.children) continue;
    token.children = token.children.filter(({ nesting, level }) => !nesting || level < DEEPEST_EMPHASIS);
    dropDeepEmphasis(token.children);
  }
}

/** The parser fills every row up to the width of the head, so a few lines can ask for a flood of cells. A real cell has a character of its own. */
function hasTooManyCells(lines: string[], characters: number) {
  const widest = lines.reduce((most, line) => Math.max(most, line.split('|').length - 1), 0);
  return widest * lines.filter(Boolean).length > characters;
}

function createParser() {
  // Typography would curl the quotes of a font tag.
  const options = { html: false, typographer: false, maxNesting: 20 };
  const parser = MarkdownIt(options);
  // `parseAnswerLink` decides. A target that the parser refuses would stand in the text with its brackets.
  parser.validateLink = () => true;
  parser.core.ruler.before('inline', 'phoneLinks', ({ tokens }) => {
    for (const token of tokens) if (token.type === 'inline') token.content = tidyPhoneLinks(token.content);
  });
  parser.core.ruler.push('shallow', ({ tokens }) => dropDeepEmphasis(tokens));
  parser.inline.ruler.before('emphasis', 'times', (state, isSilent) => {
    TIMES.lastIndex = state.pos;
    const stars = TIMES.exec(state.src)?.[0];
    if (!stars) return false;
    if (!isSilent) state.pending += stars;
    state.pos += stars.length;
    return true;
  });
  return parser;
}

let parser: MarkdownIt | undefined;

const FONT_TAG = /(<font\s+color=["'][^"'<>]*["']\s*>|<\/font>)/;
const COLOR = /["'](#[\da-f]{3}|#[\da-f]{6}|(?!transparent)[a-z]+)["']/i;
const MARKS: Record<string, Marks | undefined> = { strong: { isBold: true }, em: { isItalic: true }, s: { isStruck: true } };

function readSpans(inline: ASTNode[]): Span[] {
  // A font tag is no node: it holds from where it stands, also across emphasis.
  let color: string | undefined;

  const readText = (content: string, marks: Marks, isLabel: boolean) =>
    content.split(FONT_TAG).flatMap((part, place): Span[] => {
      if (place % 2) {
        color = COLOR.exec(part)?.[1].toLowerCase();
        return [];
      }
      if (isLabel) return part ? [{ ...marks, color, text: part }] : [];
      return autoLinkText(part).map(({ text, target }) => ({ ...marks, color, text, link: target ? parseAnswerLink(target) : undefined }));
    });

  const read = (nodes: ASTNode[], marks: Marks, isLabel: boolean): Span[] =>
    nodes.flatMap(({ type, content, attributes, children }) => {
      switch (type) {
        case 'text':
          return readText(content, marks, isLabel);
        case 'code_inline':
          return { ...marks, color, isCode: true, text: content };
        case 'softbreak':
        case 'hardbreak':
          return { text: '\n' };
        case 'link':
          return read(children, { ...marks, link: parseAnswerLink(attributes.href) }, true);
        // Only its alternative text: fetching a picture would tell its host what the address holds.
        case 'image':
          return read(children, marks, true);
        default:
          return read(children, { ...marks, ...MARKS[type] }, isLabel);
      }
    });
  return read(inline, {}, false);
}

const readCell = ({ children, attributes }: ASTNode): Cell => ({
  spans: readSpans(children),
  align: /center|right/.exec(attributes.style ?? '')?.[0] as Cell['align'],
});

const readFence = (language: string, body: string): Block =>
  /^(json|chart)$/i.test(language)
    ? { kind: 'chart', chart: readAnswerChart(safeParseJSON(body)) }
    : { kind: 'code', text: body.trimEnd() };

function readMarkdown(text: string): Block[] {
  parser ??= createParser();
  const lines = text.split(/\r\n?|\n/);
  const tokens = parser[hasTooManyCells(lines, text.length) ? 'disable' : 'enable']('table').parse(text, {});

  const readBlock = ({ type, content, sourceInfo, attributes, children }: ASTNode): Block => {
    if (/^heading\d$/.test(type)) return { kind: 'heading', level: Number(type.at(-1)), spans: readSpans(children) };
    switch (type) {
      case 'bullet_list':
      case 'ordered_list': {
        const start = type === 'ordered_list' ? Number(attributes.start ?? 1) : undefined;
        return { kind: 'list', start, items: children.map((item) => readBlocks(item.children)) };
      }
      case 'blockquote':
        return { kind: 'quote', blocks: readBlocks(children) };
      case 'table':
        return { kind: 'table', rows: children.flatMap((part) => part.children).map((row) => row.children.map(readCell)) };
      case 'fence':
      case 'code_block':
        return readFence(sourceInfo.trim(), content);
      case 'hr':
        return { kind: 'rule' };
      default:
        return { kind: 'paragraph', spans: readSpans(children) };
    }
  };
  const readBlocks = (nodes: ASTNode[]) =>
    nodes.map((node): Block => {
      const [line] = tokens[node.tokenIndex].map ?? [0];
      return { ...readBlock(node), isApart: /^[\s>]*$/.test(lines[line - 1] ?? '') };
    });
  return readBlocks(tokensToAST(tokens));
}

/** The end of a fence may still be on its way, or stand in the last line of the body, where Markdown would not see it. */
const PLAIN_FENCE = /^```(\w*)\r?\n([\s\S]*?)`{0,3}$/;

export function parseChunk({ type, content }: Pick<ContentChunk, 'type' | 'content'>): Block[] {
  if (type === 'raw') return [{ kind: 'paragraph', spans: [{ text: content }] }];
  const fence = type === 'code' && PLAIN_FENCE.exec(content);
  return fence ? [readFence(fence[1], fence[2])] : readMarkdown(content);
}
