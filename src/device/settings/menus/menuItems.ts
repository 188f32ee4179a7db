import type { RouteName } from '../../../base/routes';

/** An entry of a parameter menu. A tap opens its page, its own menu, or else the cards of the category `key`. */
export interface CategoryItem {
  key: string;
  /** Translation key. */
  name: string;
  /** Glyph; "" in a menu under another entry. */
  icon: string;
  route?: RouteName;
  /** Card of the menu, from 1 on. */
  group: number;
  children?: CategoryItem[];
}

/** The entries card by card. */
export function inCards(items: readonly CategoryItem[]): CategoryItem[][] {
  const numbers = [...new Set(items.map(({ group }) => group))].sort((a, b) => a - b);
  return numbers.map((number) => items.filter(({ group }) => group === number));
}
