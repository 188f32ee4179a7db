// Makes the icon font and its glyph maps. src/assets/icons/{custom,classic,newui,weather}.json name the picture of each glyph:
// one of the open icon set (@mdi/svg, Apache-2.0), or "own:name" for a drawing of ours in src/assets/icons/drawings/.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { Readable } from 'node:stream';
import svg2ttf from 'svg2ttf';
import { SVGIcons2SVGFontStream } from 'svgicons2svgfont';

const from = 'src/assets/icons';
const to = `${from}/made`;
const sets = ['custom', 'classic', 'newui', 'weather'];
const text = (file) => readFileSync(file, 'utf8');
const maps = sets.map((set) => JSON.parse(text(`${from}/${set}.json`)));
const pictures = [...new Set(maps.flatMap((map) => Object.values(map)))].sort();
const svg = (picture) =>
  text(picture.startsWith('own:') ? `${from}/drawings/${picture.slice(4)}.svg` : `node_modules/@mdi/svg/svg/${picture}.svg`);

const inputs = createHash('sha256').update(text('tools/icons.mjs'));
for (const set of sets) inputs.update(text(`${from}/${set}.json`));
for (const file of readdirSync(`${from}/drawings`).sort()) inputs.update(text(`${from}/drawings/${file}`));
const mark = inputs.digest('hex');
if (existsSync(`${to}/mark`) && text(`${to}/mark`) === mark) process.exit();

const font = new SVGIcons2SVGFontStream({ fontName: 'customIconfont', normalize: true, fontHeight: 1000, descent: 140, log: () => {} });
let made = '';
font.on('data', (part) => {
  made += part;
});
const done = new Promise((resolve, reject) => font.on('end', resolve).on('error', reject));
const codes = new Map(pictures.map((picture, index) => [picture, 0xe000 + index]));
for (const [picture, code] of codes) {
  const glyph = Readable.from([svg(picture)]);
  glyph.metadata = { name: picture.replace(':', '-'), unicode: [String.fromCodePoint(code)] };
  font.write(glyph);
}
font.end();
await done;
mkdirSync(to, { recursive: true });
writeFileSync(`${to}/icons.ttf`, Buffer.from(svg2ttf(made, { ts: 0 }).buffer));
sets.forEach((set, index) => {
  const glyphs = Object.fromEntries(Object.entries(maps[index]).map(([name, picture]) => [name, codes.get(picture)]));
  writeFileSync(`${to}/${set}.json`, `${JSON.stringify(glyphs)}\n`);
});
writeFileSync(`${to}/mark`, mark);
console.log(`${pictures.length} icons`);
