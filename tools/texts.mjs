// Makes one file of texts for each language, which the app loads, and checks the texts.
//   node tools/texts.mjs          names what is wrong; fails on a key without a row, a row without a translation and a row that nothing uses
//   node tools/texts.mjs --make   only makes src/i18n/made/<language>.json
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { unusedKeys } from './unusedKeys.mjs';

const root = 'src/i18n/texts';
const made = 'src/i18n/made';
const languages = ['en', 'es', 'pl', 'pt', 'zh', 'de', 'it', 'cs', 'hu', 'sv', 'fr'];

const texts = Object.fromEntries(languages.map((language) => [language, {}]));
const faults = [];
const fileOf = new Map();
for (const family of readdirSync(root).sort())
  for (const [key, row] of Object.entries(JSON.parse(readFileSync(`${root}/${family}`, 'utf8')))) {
    if (fileOf.has(key)) faults.push(`two rows: "${key}" in ${fileOf.get(key)} and ${family}`);
    fileOf.set(key, family);
    for (const [language, text] of Object.entries(row)) texts[language][key] = text;
  }
mkdirSync(made, { recursive: true });
for (const [language, rows] of Object.entries(texts)) {
  const file = `${made}/${language}.json`;
  const text = `${JSON.stringify(rows)}\n`;
  if (!existsSync(file) || readFileSync(file, 'utf8') !== text) writeFileSync(file, text);
}
if (process.argv.includes('--make')) process.exit();

const english = texts.en;
const keys = Object.keys(english);
const families = new Set(keys.map((key) => key.split('.')[0]));

// What looks like a key and is none: file names, and values that the cloud stores, which have tables of their own.
const isNoKey = (text) =>
  /\.(png|jpe?g|svg|json|html|tsx?|ttf)$/.test(text) || /^config\.station\.(country|currency|timezone)\./.test(text);

// A key in code: what is handed to a lookup function or stands as a title, and every quoted text with a dot that begins like a known family.
const used = new Map();
const starts = new Map();
let allCode = '';
const source = (dir) =>
  readdirSync(dir, { withFileTypes: true }).flatMap((entry) => {
    const path = join(dir, entry.name);
    if (entry.isDirectory()) return source(path);
    return /\.tsx?$/.test(entry.name) && !/\.(test|frame)\.tsx?$/.test(entry.name) ? [path] : [];
  });
for (const file of source('src')) {
  const code = readFileSync(file, 'utf8')
    .replace(/^\s*(\/\/|\*|\/\*).*$/gm, '')
    .replace(/^(import|export) .* from .*$/gm, '');
  allCode += code;
  const add = (to, key) => families.has(key.split('.')[0]) && !isNoKey(key) && to.set(key, file);
  for (const [, key] of code.matchAll(/\b(?:i18nFormat|t)\([^()'=]*'([^'\n]+)'/g)) used.set(key, file);
  for (const [, key] of code.matchAll(/\b(?:title|label|desc): '(\w+\.[\w.]+)'/g)) used.set(key, file);
  for (const [, key] of code.matchAll(/['"]([A-Za-z][\w#-]*(?:\.[\w#-]+)+)['"]/g)) add(used, key);
  // Notices and messages travel as plain values, and many have no family.
  for (const [, key] of code.matchAll(/\bmsg: '([\w.]+)'/g)) used.set(key, file);
  if (file.startsWith('src/device')) for (const [, key] of code.matchAll(/'(\w+Tips(?:\.V2)?)'/g)) used.set(key, file);
  for (const [, start] of code.matchAll(/`([A-Za-z][\w#-]*(?:\.[\w#-]+)*\.)\$\{/g)) add(starts, start);
}

for (const [key, file] of used)
  if (!(key in english) && !keys.some((row) => row.startsWith(`${key}.`))) faults.push(`no English row: "${key}" in ${file}`);
for (const [start, file] of starts)
  if (!keys.some((row) => row.startsWith(start))) faults.push(`no English row begins with "${start}" in ${file}`);

// A clone on macOS or Windows would keep only one of two such files.
const files = readdirSync(root);
for (const file of files) {
  const twin = files.find((other) => other < file && other.toLowerCase() === file.toLowerCase());
  if (twin) faults.push(`${twin} and ${file} differ only by case: keep their rows in one file`);
}

const placeholders = (text) => (text.match(/\{\{[^}]*\}\}|<\/?\w+>/g) ?? []).sort().join();
// The letters that a language writes beside a to z. Any other one comes from a text of another language.
const letters = {
  en: '',
  es: 'áéíñóúü',
  pl: 'ąćęłńóśźż',
  pt: 'àáâãçéêíóôõú',
  zh: '\\p{Script=Han}',
  de: 'äöüß',
  it: 'àèéìòù',
  cs: 'áčďéěíňóřšťúůýž',
  hu: 'áéíóöőúüű',
  sv: 'åäöé',
  fr: 'àâæçèéêëîïôœùûü',
};
const remarks = [];
for (const language of languages) {
  const rows = texts[language];
  const foreign = new RegExp(`(?![a-z\\p{Script=Greek}${letters[language]}])\\p{L}`, 'iu');
  const absent = keys.filter((key) => !rows[key]);
  if (absent.length)
    faults.push(
      `${language}: ${absent.length} of ${keys.length} texts missing (${absent.slice(0, 5).join(', ')}${absent.length > 5 ? ' …' : ''})`,
    );
  for (const [key, text] of Object.entries(rows)) {
    if (!(key in english)) remarks.push(`${language}: "${key}" has no English row`);
    else if (text && placeholders(text) !== placeholders(english[key]))
      remarks.push(`${language}: "${key}" has other placeholders than the English text`);
    if (text && foreign.test(text)) remarks.push(`${language}: "${key}" holds letters of another language: ${text}`);
    // A line must not begin with the mark.
    if (language === 'fr' && / [?!:;»]|« /.test(text)) faults.push(`fr: "${key}" needs fixed spaces at its marks`);
    // A sentence that stands unchanged in another language was not translated; single words and units may well be the same.
    if (language !== 'en' && text === english[key] && /[a-z]+ [a-z]+ [a-z]+/i.test(text))
      remarks.push(`${language}: "${key}" is not translated`);
  }
}
for (const key of unusedKeys(keys, allCode)) faults.push(`not used: "${key}" in ${root}/${fileOf.get(key)}`);
for (const line of [...remarks, ...faults]) console.log(line);
console.log(`${keys.length} keys, ${faults.length} faults, ${remarks.length} remarks`);
process.exitCode = faults.length ? 1 : 0;
