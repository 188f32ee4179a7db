// Part of tools/texts.mjs: finds the rows that nothing can ask for.

/** Keys that begin like this end in a code of the cloud's, so the app's own code cannot name them. */
const ENDED_BY_CLOUD = ['service.warranty.warrantyType.'];

const HOLE = /\$\{[^}`]*\}/g;

/**
 * A key is used when it stands in the code as a whole string, or when a template builds it: `charging.status.${name}`. What fills a
 * template's hole must be a number, a word of the code, two of its strings joined, or a used key itself: so one template does not vouch
 * for its whole family.
 */
export function unusedKeys(keys, code) {
  const strings = new Set([...code.matchAll(/(['"`])([\w#./-]+)\1/g)].map(([, , text]) => text));
  const words = new Set(code.match(/\w+/g));
  const templates = [...new Set(code.match(/`(?:[\w#.-]|\$\{[^}`]*\})+`/g))]
    .map((template) => template.slice(1, -1).split(HOLE))
    // One that is hardly more than holes would fit any key.
    .filter((fixed) => fixed.length > 1 && /[a-z]{3}/i.test(fixed.join('')));

  const isJoined = (text) => [...text].some((_, at) => strings.has(text.slice(0, at)) && strings.has(text.slice(at)));
  const fills = (text) => /^#?\d+$/.test(text) || words.has(text) || isJoined(text) || isUsed(text);
  function fits(text, [start, ...rest]) {
    if (!rest.length) return text === start;
    if (!text.startsWith(start)) return false;
    for (let end = start.length + 1; end <= text.length; end++)
      if (fits(text.slice(end), rest) && fills(text.slice(start.length, end))) return true;
    return false;
  }
  const isUsed = (key) => strings.has(key) || templates.some((template) => fits(key, template));

  return keys.filter((key) => !isUsed(key) && !ENDED_BY_CLOUD.some((start) => key.startsWith(start)));
}
