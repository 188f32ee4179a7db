import { loadTexts } from './rows';

let texts: Record<string, string | null> = {};
let english: Record<string, string | null> = {};
let locale = 'en';

/**
 * The older translator. Screens read its `locale` as a stamp of the language in use; it draws on the same texts as the main one.
 */
export const legacyI18n = {
  get locale() {
    return locale;
  },
  set locale(code: string) {
    locale = code;
    Promise.all([loadTexts(code), loadTexts('en')]).then(
      ([chosen, fallback]) => {
        if (locale !== code) return;
        texts = chosen ?? {};
        english = fallback ?? {};
      },
      () => {},
    );
  },
  t: (key: string): string => texts[key] || english[key] || key,
};
