// Display widths for texts that are cut: Chinese, Japanese and Korean characters are twice as wide as others.

const widthOf = (character: string) =>
  /[\u1100-\u11FF\u2E80-\uA4CF\uAC00-\uD7AF\uF900-\uFAFF\uFE30-\uFE4F\uFF00-\uFF60\uFFE0-\uFFE6]/.test(character) ? 2 : 1;

export const getSinogramLength = (text: string) => [...text].reduce((sum, character) => sum + widthOf(character), 0);

/** The part of a text from `start` that is at most `length` wide. */
export function sinogramSubstring(text: string, start: number, length: number): string {
  const characters = [...text].slice(start);
  let left = length;
  const end = characters.findIndex((character) => {
    left -= widthOf(character);
    return left < 0;
  });
  return characters.slice(0, end < 0 ? undefined : end).join('');
}

/** The beginning of a long description: about a line and a third of a card in a window of this width. */
export function collapseSinogram(text: string, windowWidth: number) {
  const limit = Math.round((((windowWidth - 64) / 14) * 8) / 3);
  const collapse = getSinogramLength(text) > limit;
  return { collapse, displayText: collapse ? `${sinogramSubstring(text, 0, limit)}...` : text };
}
