// Part of npm run look: all pages of a feature on one sheet.
import { mkdirSync, writeFileSync } from 'node:fs';
import type { Browser } from '@playwright/test';
import { startGuide } from '../e2e/tour/guide';
import type { Stop } from '../e2e/tour/types';

type Options = { app: string; language?: string; height: number; out: string };

/**
 * Titles land in HTML, so the two signs that could start a tag or a character reference become
 * numeric references: "A < B" turns into "A &#60; B".
 */
const escaped = (text: string) => text.replace(/[&<]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** Each picture is also kept at full size, in a folder named like the sheet. */
export async function lookAtSheet(browser: Browser, stops: Stop[], { out, ...options }: Options) {
  if (!stops.length) throw new Error('No page fits.');
  // Drops a final ".png" before adding the suffix: "/tmp/look/station.png" gives
  // "/tmp/look/station-pages", and a name without ".png" just gets the suffix.
  const folder = out.replace(/(\.png)?$/, '-pages');
  mkdirSync(folder, { recursive: true });

  const guide = await startGuide(browser, { ...options, warmUpMs: 1000, patience: 15_000 });
  const figures: string[] = [];
  for (const stop of stops) {
    const { problems } = await guide.visit(stop);
    const picture = await guide.picture();
    // Runs of signs other than letters, digits and underscores become one hyphen, so that a title
    // with slashes cannot point into another folder; a leading hyphen goes.
    writeFileSync(`${folder}/${stop.title.replace(/\W+/g, '-').replace(/^-/, '')}.png`, picture);
    for (const problem of problems) console.error(`${stop.title}: ${problem}`);
    // A page with problems is still in the sheet, but its caption turns red.
    figures.push(`<figure style="margin: 0; color: ${problems.length ? '#c00' : '#000'}">
      <figcaption style="height: 54px; overflow: hidden"><b>${stop.screen}</b><br>${escaped(stop.title)}</figcaption>
      <img style="display: block" src="data:image/png;base64,${picture.toString('base64')}"></figure>`);
  }
  await guide.close();

  // About as wide as high, whatever the number of pages.
  const columns = Math.min(stops.length, Math.max(5, Math.ceil(Math.sqrt(stops.length * 2.3))));
  // Each column takes 375 for the picture and 8 for the gap; the last column has no gap, but the
  // body's default margin adds 16, hence + 8. Five columns need 1923. The height hardly matters,
  // as the screenshot takes the full page.
  const sheet = await browser.newPage({ viewport: { width: columns * 383 + 8, height: 100 } });
  await sheet.setContent(`<body style="display: grid; grid-template-columns: repeat(${columns}, 375px); gap: 8px; background: #ccc;
    font: 15px/18px sans-serif; overflow-wrap: anywhere">${figures.join('')}`);
  await sheet.screenshot({ path: out, fullPage: true });
  console.log(`${out}  (${stops.length} pages; one by one in ${folder})`);
}
