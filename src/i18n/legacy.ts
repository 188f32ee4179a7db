import { loadTexts, lookupIn } from './rows';

let lookup = lookupIn();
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
      ([texts, english]) => {
        if (locale === code) lookup = lookupIn(texts, english);
      },
      () => {},
    );
  },
  t: (key: string): string => lookup(key),
};
