// npm run screens-to-come: prints the routes that still show "not available yet".
import { readdirSync, readFileSync } from 'node:fs';
import { routeGroups } from '../src/navigation/routes';
import type { PageRow } from '../src/navigation/rows';

// Read as text: the tables themselves would load React Native.
const tables = ['src/root', ...readdirSync('src/screens').map((feature) => `src/screens/${feature}`)]
  .filter((folder) => readdirSync(folder).includes('screens.ts'))
  .map((folder) => readFileSync(`${folder}/screens.ts`, 'utf8'));
/**
 * Counts as built what stands at the start of a line after exactly two spaces and before a colon,
 * as in "  StationDetail:". Deeper keys do not match, so this relies on the formatting of the
 * tables.
 */
const built = new Set([...tables.join('\n').matchAll(/^ {2}(\w+):/gm)].map(([, key]) => key));
/**
 * Puts each page before its children, at any depth, in one flat list.
 */
const pages = (rows: PageRow[]): PageRow[] => rows.flatMap((row) => [row, ...pages(row.children ?? [])]);
const missing = new Map<string, string[]>();
for (const { rows } of routeGroups) {
  for (const { name, screen } of pages(rows.flatMap((row) => ('pages' in row ? row.pages : [row])))) {
    // Several routes may share one screen, so the routes gather under it; the set keeps a name
    // that occurs twice from being printed twice.
    if (!built.has(screen)) missing.set(screen, [...new Set([...(missing.get(screen) ?? []), name])]);
  }
}

const list = [...missing].map(([screen, routes]) => `- \`${screen}\`: ${routes.join(', ')}`).sort();
const text = list.length ? `${list.length} screens are still to be built:\n\n${list.join('\n')}` : 'Every screen is built.';
console.log(text);
