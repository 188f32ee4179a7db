import { i18n } from '../../i18n';
import { countryKey, countryTable } from './countryTable';
import type { StationOptionEntry } from './index';

type Names = Partial<Record<string, string>>;

// A language's names are loaded when they are first shown.
const names: Partial<Record<string, () => Promise<{ default: Names }>>> = {
  en: () => import('./names/en.json'),
  es: () => import('./names/es.json'),
  pl: () => import('./names/pl.json'),
  pt: () => import('./names/pt.json'),
  zh: () => import('./names/zh.json'),
  de: () => import('./names/de.json'),
  it: () => import('./names/it.json'),
  cs: () => import('./names/cs.json'),
  hu: () => import('./names/hu.json'),
  sv: () => import('./names/sv.json'),
  fr: () => import('./names/fr.json'),
};

/** The countries by their names in the language in use, in its alphabetical order. */
export async function countryRows(language = i18n.language): Promise<StationOptionEntry[]> {
  const load = names[language] ?? names.en;
  const nameOf = (await load?.())?.default ?? {};
  // One for the whole sort: on the phone each is slow to make.
  const { compare } = new Intl.Collator(language);
  return countryTable
    .map(([iso], place) => ({ k: countryKey(place + 1), v: nameOf[iso] ?? iso, desc: '' }))
    .sort((a, b) => compare(a.v, b.v));
}
