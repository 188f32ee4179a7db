// node --import tsx tools/screensToCome.ts: writes docs/screens-to-come.md, the routes that still show "not available yet".
import { readFileSync, writeFileSync } from 'node:fs';
import { routeGroups } from '../src/navigation/routes';
import type { PageRow } from '../src/navigation/rows';

// The table itself would load React Native.
const built = new Set([...readFileSync('src/core/app/screens.ts', 'utf8').matchAll(/^ {2}(\w+):/gm)].map(([, key]) => key));
const pages = (rows: PageRow[]): PageRow[] => rows.flatMap((row) => [row, ...pages(row.children ?? [])]);
const missing = new Map<string, string[]>();
for (const { rows } of routeGroups) {
  for (const { name, screen } of pages(rows.flatMap((row) => ('pages' in row ? row.pages : [row])))) {
    if (!built.has(screen)) missing.set(screen, [...new Set([...(missing.get(screen) ?? []), name])]);
  }
}

const list = [...missing].map(([screen, routes]) => `- \`${screen}\`: ${routes.join(', ')}`).sort();
const text = list.length ? `${list.length} screens are still to be built:\n\n${list.join('\n')}` : 'Every screen is built.';
writeFileSync('docs/screens-to-come.md', `# Screens to come\n\n${text}\n`);
console.log(`${list.length} screens to come`);
