/*
 * Holds the rows of the further settings, their titles and their grouping into cards for both
 * looks.
 */
import type { Look } from '../../../ui/look/look';

export const moreTitles = {
  share: 'setting.shareApp',
  terms: 'setting.terms',
  privacy: 'setting.privacyPolicy',
  website: 'setting.officialWeb',
  update: 'setting.checkForUpdate',
  feedback: 'setting.feedback',
};
export type MoreRow = keyof typeof moreTitles;

const cardsOf: Record<Look, MoreRow[][]> = {
  classic: [['share', 'terms', 'privacy', 'website', 'update'], ['feedback']],
  new: [['share', 'terms', 'privacy'], ['website', 'update'], ['feedback']],
};

/** The page's cards. The edition with a service tab offers sharing, its web site and feedback there. */
export function moreRows(brand: string, website: string, look: Look): MoreRow[][] {
  // A row without an entry here stays visible, so terms, privacy and update appear in every
  // edition.
  const hidden: Partial<Record<MoreRow, boolean>> = {
    share: brand === 'CRV',
    website: brand === 'CRV' || !website,
    feedback: brand === 'CRV' || brand === 'DRK',
  };
  // Cards left empty are dropped, as the page takes a card's first row as its key. For 'CRV' in
  // the new look this leaves [terms, privacy] and [update].
  return cardsOf[look].map((rows) => rows.filter((row) => !hidden[row])).filter((rows) => rows.length > 0);
}
