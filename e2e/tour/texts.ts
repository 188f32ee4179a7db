import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

const folder = join(__dirname, '../../src/i18n/texts');
const rows: [key: string, texts: Record<string, string>][] = readdirSync(folder).flatMap((file) =>
  Object.entries(JSON.parse(readFileSync(join(folder, file), 'utf8'))),
);
const keys = new Set(rows.map(([key]) => key));
const wordings = new Set(rows.flatMap(([, texts]) => Object.values(texts)));
const families = new Set([...keys].filter((key) => key.includes('.')).map((key) => key.split('.')[0]));

const LEAKED_VALUE = /\b(undefined|null)(?![a-z]{3})|NaN|\[object Object\]|Invalid Date|\{\{\w+\}\}/;
const FILE_OR_HOST = /\.(com|net|org|de|cn|pdf|png|jpe?g|csv|xlsx?|bin|zip|txt|log)$/;

/** A key that has a row, or a dotted word of a known family or in camel case, which is a key that lacks one. */
function isKey(word: string) {
  if (!/^[A-Za-z]\w+(\.\w+)*\.[A-Za-z]\w+$/.test(word) || FILE_OR_HOST.test(word)) return keys.has(word) && /[a-z][A-Z]|[._]/.test(word);
  return families.has(word.split('.')[0]) || /[a-z][A-Z]/.test(word);
}

/** Those of a page's texts that no user should read: bare keys, and values that leaked out of the code. */
export const faultyTexts = (texts: string[], allow: string[] = []) =>
  [...new Set(texts)].filter(
    (text) =>
      !allow.some((meant) => text.includes(meant)) &&
      (LEAKED_VALUE.test(text) || (!wordings.has(text) && text.split(/[\s:()]+/).some((word) => isKey(word) && !wordings.has(word)))),
  );

/** An English text and what the same keys say in another language. A name may follow it, as in "Expand Sunward North". */
export function translationsOf(english: string, language: string) {
  const begins = rows.filter(([, { en }]) => `${english} `.startsWith(`${en} `));
  return [...new Set([english, ...begins.map(([, texts]) => texts[language] + english.slice(texts.en.length))])];
}
