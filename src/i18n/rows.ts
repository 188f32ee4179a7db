import type english from './made/en.json';

/** The key of a text. Where a type asks for it, a finished text or a misspelt key does not compile. */
export type TextKey = keyof typeof english;

/** The texts of one language: key to text. */
export type Texts = Record<string, string | null>;

/** Finds texts by their keys: what a language lacks is shown in English, and a key without a text as it is. */
export const lookupIn =
  (texts: Texts = {}, english: Texts = {}) =>
  (key: string): string => {
    // A name that others have given may be "__proto__".
    const own = (language: Texts) => (Object.hasOwn(language, key) ? language[key] : undefined);
    return own(texts) || own(english) || key;
  };

/** Every code that the language table knows, in its order. No edition offers Vietnamese or Croatian: they have no texts. */
export const languageMap = ['en', 'es', 'pl', 'pt', 'zh', 'de', 'it', 'cs', 'vi', 'hr', 'hu', 'sv', 'fr'] as const;
export type LanguageCode = (typeof languageMap)[number];

/** One key with its text in each language that is loaded. */
export type TextRow = { code: string } & Partial<Record<LanguageCode, string | null>>;

// Each language is a file of its own in the browser: only English and the language in use are ever loaded.
const files: Partial<Record<string, () => Promise<{ default: Texts }>>> = {
  en: () => import('./made/en.json'),
  es: () => import('./made/es.json'),
  pl: () => import('./made/pl.json'),
  pt: () => import('./made/pt.json'),
  zh: () => import('./made/zh.json'),
  de: () => import('./made/de.json'),
  it: () => import('./made/it.json'),
  cs: () => import('./made/cs.json'),
  hu: () => import('./made/hu.json'),
  sv: () => import('./made/sv.json'),
  fr: () => import('./made/fr.json'),
};

const loaded: Partial<Record<string, Texts>> = {};

export async function loadTexts(code: string): Promise<Texts | undefined> {
  loaded[code] ??= (await files[code]?.())?.default;
  return loaded[code];
}

/** The language table in the shape of a cloud reply's body, with the languages that are loaded. */
export async function getAllLanguageList(_params?: unknown): Promise<{ content: TextRow[] }> {
  const english = (await loadTexts('en')) ?? {};
  const codes = languageMap.filter((code) => loaded[code]);
  return {
    content: Object.keys(english).map((code) => {
      const row: TextRow = { code };
      for (const language of codes) row[language] = loaded[language]?.[code] ?? null;
      return row;
    }),
  };
}

/** Rows to one bundle per language. A row without a language's field adds nothing to that language. */
export function handLanguage(rows: TextRow[]): Record<LanguageCode, Texts> {
  return Object.fromEntries(
    languageMap.map((language) => [
      language,
      Object.fromEntries(rows.filter((row) => language in row).map((row) => [row.code, row[language] ?? null])),
    ]),
  ) as Record<LanguageCode, Texts>;
}
