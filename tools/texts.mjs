// Checks the texts of the app and writes the list of text files of each language.
//   node tools/texts.mjs          names what is missing; fails on a key that no English row has
//   node tools/texts.mjs --index  only writes src/i18n/texts/<language>/index.ts
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const root = 'src/i18n/texts';
const languages = ['en', 'es', 'pl', 'pt', 'zh', 'de', 'it', 'cs', 'hu', 'sv', 'fr'];

function writeIndex(language) {
  const families = readdirSync(join(root, language))
    .filter((file) => file.endsWith('.json'))
    .map((file) => file.slice(0, -5))
    .sort();
  const name = (family) => family.replace(/[^A-Za-z0-9]/g, '_').replace(/^(\d)/, '_$1');
  const text = `// Written by tools/texts.mjs: do not edit.
${families.map((family) => `import ${name(family)}Texts from './${family}.json';\n`).join('')}
const texts: Record<string, string> = {${families.length ? `\n${families.map((family) => `  ...${name(family)}Texts,\n`).join('')}` : ''}};
export default texts;
`;
  const file = join(root, language, 'index.ts');
  if (!existsSync(file) || readFileSync(file, 'utf8') !== text) writeFileSync(file, text);
}
for (const language of languages) writeIndex(language);
if (process.argv.includes('--index')) process.exit();

const texts = Object.fromEntries(
  languages.map((language) => {
    const rows = {};
    for (const file of readdirSync(join(root, language)).filter((name) => name.endsWith('.json')))
      Object.assign(rows, JSON.parse(readFileSync(join(root, language, file), 'utf8')));
    return [language, rows];
  }),
);
const english = texts.en;
const families = new Set(Object.keys(english).map((key) => key.split('.')[0]));

// A key in code: what is handed to a lookup function, and every quoted text that begins like a known family and has a dot.
const used = new Map();
const starts = new Map();
const source = (dir) =>
  readdirSync(dir, { withFileTypes: true }).flatMap((entry) => {
    const path = join(dir, entry.name);
    if (entry.isDirectory()) return path === root ? [] : source(path);
    return /\.tsx?$/.test(entry.name) && !/\.test\.tsx?$/.test(entry.name) ? [path] : [];
  });
for (const file of source('src')) {
  const code = readFileSync(file, 'utf8')
    .replace(/^\s*(\/\/|\*|\/\*).*$/gm, '')
    .replace(/^(import|export) .* from .*$/gm, '');
  for (const [, , key] of code.matchAll(/\b(i18nFormat|t|i18n\.t)\(\s*'([^'\n]+)'/g)) used.set(key, file);
  for (const [, key] of code.matchAll(/['"]([A-Za-z][\w#-]*(?:\.[\w#-]+)+)['"]/g))
    if (families.has(key.split('.')[0]) && !/\.(png|svg|json|html|tsx?|ttf)$/.test(key)) used.set(key, file);
  for (const [, start] of code.matchAll(/`([A-Za-z][\w#-]*(?:\.[\w#-]+)*\.)\$\{/g))
    if (families.has(start.split('.')[0])) starts.set(start, file);
}

// Keys of the cloud's own lists: their texts come with the lists.
const cloudKeys = /^config\.station\.(country|currency|timezone)\.$/;
for (const start of starts.keys()) if (cloudKeys.test(start)) starts.delete(start);

const keys = Object.keys(english);
const missing = [...used].filter(([key]) => !(key in english) && !keys.some((row) => row.startsWith(`${key}.`)));
missing.push(...[...starts].filter(([start]) => !keys.some((row) => row.startsWith(start))).map(([start, file]) => [`${start}…`, file]));

const placeholders = (text) => (text.match(/\{\{[^}]*\}\}|<\/?\w+>/g) ?? []).sort().join();
// Letters that only some of the languages write. A text of another language that holds them was mixed up.
const foreign = {
  en: /[äöüßàèìòùáéíóúñãõçąćęłńśźżěščřžýůőűåâêîôûëïœ\p{Script=Han}¿¡]/iu,
  es: /[äößàèìòùãõąćęłńśźżěščřžýůőűåâêîôû\p{Script=Han}]/iu,
  pl: /[äöüßàèìòùáéíúñãõěščřžýůőűåâêîôû\p{Script=Han}¿¡]/iu,
  pt: /[äößìòùñąćęłńśźżěščřžýůőűåîû\p{Script=Han}¿¡]/iu,
  zh: /[äöüßàèìòùáéíóúñãõąćęłńśźżěščřžýůőűåâêîôû]/iu,
  de: /[àèìòùáíóúñãõąćęłńśźżěščřžýůőűåâêîôû\p{Script=Han}¿¡]/iu,
  it: /[äöüßáíóúñãõąćęłńśźżěščřžýůőűåâêôû\p{Script=Han}¿¡]/iu,
  cs: /[äöüßàèìòùñãõąćęłńśźżőűåâêîôû\p{Script=Han}¿¡]/iu,
  hu: /[äßàèìòùñãõąćęłńśźżěščřžýůåâêîôû\p{Script=Han}¿¡]/iu,
  sv: /[üßìòùíóúñãõąćęłńśźżěščřžýůőűîôû\p{Script=Han}¿¡]/iu,
  fr: /[äößìòáíóúñãõąćęłńśźżěščřžýůőűå\p{Script=Han}¿¡]/iu,
};
const remarks = [];
for (const language of languages) {
  const rows = texts[language];
  const absent = keys.filter((key) => !rows[key]);
  if (absent.length)
    remarks.push(
      `${language}: ${absent.length} of ${keys.length} texts missing (${absent.slice(0, 5).join(', ')}${absent.length > 5 ? ' …' : ''})`,
    );
  for (const [key, text] of Object.entries(rows)) {
    if (!(key in english)) remarks.push(`${language}: "${key}" has no English row`);
    else if (text && placeholders(text) !== placeholders(english[key]))
      remarks.push(`${language}: "${key}" has other placeholders than the English text`);
    if (text && foreign[language].test(text.replace(/\{\{[^}]*\}\}/g, '')))
      remarks.push(`${language}: "${key}" holds letters of another language: ${text}`);
    // A sentence that stands unchanged in another language was not translated; single words and units may well be the same.
    if (language !== 'en' && text === english[key] && /[a-z]+ [a-z]+ [a-z]+/i.test(text))
      remarks.push(`${language}: "${key}" is not translated`);
  }
}
for (const remark of remarks) console.log(remark);
for (const [key, file] of missing) console.log(`no English row: "${key}" in ${file}`);
console.log(`${keys.length} keys, ${used.size} named in code, ${missing.length} without a row`);
process.exitCode = missing.length ? 1 : 0;
