import { createInstance, type TOptions } from 'i18next';
import { useSyncExternalStore } from 'react';
import { Config } from '../base/config';
import { createOneIntlNumber } from '../base/numbers';
import { StorageUtils } from '../base/storage';
import { legacyI18n } from './legacy';
import { loadTexts, lookupIn, type Texts } from './rows';

const NAMESPACE = 'transition';
const FALLBACK = 'en';

/** The app's one translator. Keys are flat: the dots in "tag.edit" build no nesting. */
export const i18n = createInstance();
i18n.init({
  lng: Config.DEFAULT_LANGUAGE || FALLBACK,
  fallbackLng: FALLBACK,
  ns: [NAMESPACE],
  defaultNS: NAMESPACE,
  resources: {},
  keySeparator: false,
  nsSeparator: false,
  returnNull: false,
  initAsync: false,
  // A placeholder without a value stays as it is written: some screens cut the text there themselves.
  interpolation: { escapeValue: false, skipOnVariables: true },
  missingInterpolationHandler: (_text, match) => match[0],
});

const added = new Set<string>();

async function addTexts(code: string) {
  if (added.has(code)) return;
  const texts = await loadTexts(code);
  if (!texts) return;
  // As they are: addResourceBundle would copy them, which takes longer than all else that a language needs.
  i18n.store.data[code] = { [NAMESPACE]: texts };
  added.add(code);
}

/** Loads the texts of a language (and English, which stands in for what it lacks) and shows the app in it. */
export async function applyLanguage(code: string) {
  await Promise.all([addTexts(FALLBACK), addTexts(code)]);
  createOneIntlNumber(code);
  legacyI18n.locale = code;
  await i18n.changeLanguage(code);
}

/** Applies the stored language; `code` counts only while the user has chosen none. */
export async function setLocalLanguage(code: string) {
  const stored = await StorageUtils.get('language').catch(() => undefined);
  await applyLanguage((stored as { value?: string } | undefined)?.value || code);
}

const plural = (options: TOptions) => ('count' in options ? { ...options, count: String(options.count) as unknown as number } : options);

export type TextOptions = Record<string, unknown>;

/** The text of a key in the current language, else in English, else the key itself. */
export function i18nFormat(key: string, options?: TextOptions | string): string {
  if (!key || !i18n.exists(key)) return key;
  return i18n.t(key, typeof options === 'object' ? plural(options as TOptions) : {}) || key;
}

function createLookup(): (key: string, _chinese?: unknown) => string {
  // A page looks up a hundred texts at a time: straight from the table, since nothing in them has to be filled in.
  const textsOf = (code: string) => i18n.store.data[code]?.[NAMESPACE] as Texts | undefined;
  return lookupIn(textsOf(i18n.language), textsOf(FALLBACK));
}

// One for all components: it is a new one only after a change of language.
let lookup = createLookup();
i18n.on('languageChanged', () => {
  lookup = createLookup();
});
const onLanguage = (changed: () => void) => {
  i18n.on('languageChanged', changed);
  return () => i18n.off('languageChanged', changed);
};

/** A lookup function that is a new one after each change of language, so that the component is drawn again. Fills no placeholders. */
export function useI18nFormat() {
  const t = useSyncExternalStore(onLanguage, () => lookup);
  return { t, i18n, ready: i18n.isInitialized };
}
