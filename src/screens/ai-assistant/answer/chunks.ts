/** A piece of an answer that can be parsed on its own. While the answer grows, only the last one changes. */
export type ContentChunk = {
  /** Where it begins in the answer, which identifies it. */
  offset: number;
  /** A raw chunk is shown as it is written. */
  type: 'text' | 'code' | 'raw';
  content: string;
};

/** A closed fence, wherever it stands in its line, or one whose end has not arrived yet. */
const FENCE = /```[\s\S]*?```|```\w*\r?\n[\s\S]*/g;
/** Blank lines before something that cannot go on with the block above: no indented line, and nothing that is or may become a list item. */
const BLOCK_END = /(?<!\n)\n{2,}(?!\s|$|[-*+](\s|$)|\d+([.)]|$))/g;
/** What reaches across blank lines: a fence of another form, and the definition of a link. */
const FAR_REACHING = /```|~~~|^\[[^\]\n]+\]:/m;
const CHART_FENCE = /(?:```|~~~)[^\S\n]*(?:json|chart)/gi;
/** A list or table is parsed whole, and anew with every word that arrives: a longer one stays as it is written. */
const LONGEST_BLOCK = 50_000;
/** Each chart is a web view, and twenty characters are enough to ask for one. */
const MOST_CHARTS = 12;

function textChunks(text: string, offset: number): ContentChunk[] {
  const ends = FAR_REACHING.test(text) ? [] : [...text.matchAll(BLOCK_END)].map((match) => match.index);
  return [0, ...ends]
    .map((start, place): ContentChunk => {
      const content = text.slice(start, ends[place]);
      return { offset: offset + start, type: content.length > LONGEST_BLOCK ? 'raw' : 'text', content };
    })
    .filter(({ content }) => content.trim());
}

function markdownChunks(answer: string): ContentChunk[] {
  const chunks: ContentChunk[] = [];
  let done = 0;
  for (const { 0: content, index: offset } of answer.matchAll(FENCE)) {
    chunks.push(...textChunks(answer.slice(done, offset), done), { offset, type: 'code', content });
    done = offset + content.length;
  }
  return [...chunks, ...textChunks(answer.slice(done), done)];
}

/** Cuts an answer at its fences and between its paragraphs. From the first chart too many on, it is not parsed. */
export function splitContentIntoChunks(answer: string): ContentChunk[] {
  const offset = [...answer.matchAll(CHART_FENCE)][MOST_CHARTS]?.index;
  if (offset === undefined) return markdownChunks(answer);
  return [...markdownChunks(answer.slice(0, offset)), { offset, type: 'raw', content: answer.slice(offset) }];
}
