// Bundles each page that the app shows in a web frame (*.frame.ts) into one HTML text. It is kept as JSON beside its source,
// so that Metro ships it on every platform. (Another name than the source's: Metro takes x.ts for x.json.) After changing a
// page, run this again.
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { build } from 'esbuild';

for (const file of readdirSync('src', { recursive: true }).filter((name) => name.endsWith('.frame.ts'))) {
  const { outputFiles } = await build({
    entryPoints: [`src/${file}`],
    bundle: true,
    minify: true,
    write: false,
    format: 'iife',
    target: 'chrome93',
    charset: 'ascii',
    loader: { '.glb': 'binary', '.ttf': 'binary' },
    legalComments: 'none',
  });
  const script = outputFiles[0].text.replaceAll('</script', '<\\/script').replaceAll('<!--', '<\\!--');
  // The page runs its own script and no other, and loads nothing: whatever data it is given stays data.
  const hash = createHash('sha256').update(script).digest('base64');
  // Only the map fetches: its style, which is a setting of the build, names the hosts of its tiles. It draws them in a worker.
  const isMap = file.endsWith('map.frame.ts');
  const sources = isMap ? 'data: blob: https: http:' : 'data: blob:';
  const policy = `default-src 'none'; script-src 'sha256-${hash}'; style-src 'unsafe-inline'; img-src ${sources}; connect-src ${sources}${isMap ? '; worker-src blob:' : ''}`;
  const html = `<!doctype html><html><head><meta charset="utf-8"><meta http-equiv="Content-Security-Policy" content="${policy}"><meta name="viewport" content="width=device-width,initial-scale=1,maximum-scale=1"><style>html,body,#root{margin:0;height:100%;overflow:hidden}</style></head><body><div id="root"></div><script>${script}</script></body></html>`;
  const target = `src/${file.replace('.frame.ts', '.page.json')}`;
  const made = JSON.stringify({ html });
  if (existsSync(target) && readFileSync(target, 'utf8') === made) continue;
  writeFileSync(target, made);
  console.log(file, `${Math.round(html.length / 1024)} kB`);
}
