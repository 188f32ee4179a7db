/** A piece of an answer that can be parsed on its own. While the answer grows, only the last one changes. */
export type ContentChunk = {
  /** Where it begins in the answer, which identifies it. */
  offset: number;
  type: 'text' | 'code';
  content: string;
};

/** A closed fence, wherever it stands in its line, or one whose end has not arrived yet. */
const FENCE = /```[\s\S]*?```|```\w*\r?\n[\s\S]*/g;
/** Blank lines before something that cannot go on with the block above: no indented line, and nothing that is or may become a list item. */
const BLOCK_END = /\n{2,}(?!\s|$|[-*+](\s|$)|\d+([.)]|$))/g;
/** What reaches across blank lines: a fence of another form, and the definition of a link. */
const FAR_REACHING = /```|~~~|^\[[^\]\n]+\]:/m;

function textChunks(text: string, offset: number): ContentChunk[] {
  const ends = FAR_REACHING.test(text) ? [] : [...text.matchAll(BLOCK_END)].map((match) => match.index);
  return [0, ...ends]
    .map((start, place): ContentChunk => ({ offset: offset + start, type: 'text', content: text.slice(start, ends[place]) }))
    .filter(({ content }) => content.trim());
}

/** Cuts an answer at its fences and between its paragraphs. */
export function splitContentIntoChunks(answer: string): ContentChunk[] {
  const chunks: ContentChunk[] = [];
  let done = 0;
  for (const { 0: content, index: offset } of answer.matchAll(FENCE)) {
    chunks.push(...textChunks(answer.slice(done, offset), done), { offset, type: 'code', content });
    done = offset + content.length;
  }
  return [...chunks, ...textChunks(answer.slice(done), done)];
}
