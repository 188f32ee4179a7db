// Imports go down only, and a feature sees no more of another one than its shared/ folder.
import { readdirSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';

/** From the top down; the folders of one row may import each other. */
const floors = [['root'], ['screens'], ['navigation'], ['ui'], ['device'], ['core'], ['theme', 'i18n'], ['base'], ['platform'], ['assets']];
const floorOf = (folder) => floors.findIndex((row) => row.includes(folder));

/** Both paths are relative to src/. */
function faultOf(file, target) {
  const [fromFolder, fromFeature] = file.split('/');
  const [folder, feature, inside] = target.split('/');
  if (folder === '..') return feature === 'config' || /\.test\.tsx?$/.test(file) ? undefined : 'lies outside the app';
  if (floorOf(folder) < floorOf(fromFolder)) return `lies above ${fromFolder}/`;
  if (folder === 'screens' && fromFolder === 'screens' && feature !== fromFeature && inside !== 'shared')
    return `is not in screens/${feature}/shared/`;
}

const files = readdirSync('src', { recursive: true })
  .map((file) => file.replaceAll('\\', '/'))
  .filter((file) => /\/.+\.tsx?$/.test(file));
const faults = files.flatMap((file) => {
  if (floorOf(file.split('/')[0]) < 0) return [`src/${file}: its folder is no floor`];
  const imports = readFileSync(`src/${file}`, 'utf8').matchAll(/(?:from |import |import\(|require\()'(\.[^']*)'/g);
  return [...imports].flatMap(([, path]) => {
    const fault = faultOf(file, posix.join(posix.dirname(file), path));
    return fault ? [`src/${file}: '${path}' ${fault}`] : [];
  });
});

for (const fault of faults) console.error(fault);
process.exitCode = faults.length ? 1 : 0;
