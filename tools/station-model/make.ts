// Makes the model of the overview's house, and the still picture that stands in for it: `npm run model`. Both are committed.
import { execFileSync } from 'node:child_process';
import { readFileSync, writeFileSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { Mesh, PlaneGeometry, Scene } from 'three';
import { GLTFExporter } from 'three/examples/jsm/exporters/GLTFExporter.js';
import { PART_KEYS, PARTS, type PartKey, SCENE_HEIGHT, TEXTURE_CONFIG, type ToScene } from '../../src/screens/overview/scene3d/constants';
import { launchOptions } from '../browser.mjs';
import { devices, JUNCTION, MAST } from './devices';
import { flows } from './flows';
import { house } from './house';
import { glow, type Point } from './shapes';

/** Where each label's leader line ends. */
const MARKS: Record<PartKey, Point> = {
  pv: [0.45, 4.2, 0.4],
  grid: [MAST[0], 5, MAST[2]],
  load: [-2.5, 2.05, 1.7],
  thirdParty: [JUNCTION[0], 0.15, JUNCTION[2] + 0.17],
  battery: [1.1, 0.3, 2.12],
  charger: [4.2, 0.85, 3.8],
};

function labelOf(key: PartKey) {
  const { plane, noteline } = PARTS[key];
  const material = Object.assign(glow('#ffffff'), { name: plane.replace('.001', '') });
  const picture = Object.assign(new Mesh(new PlaneGeometry(TEXTURE_CONFIG.width, TEXTURE_CONFIG.height), material), { name: plane });
  const line = Object.assign(new Mesh(new PlaneGeometry(), glow('#ffffff')), { name: noteline });
  line.position.set(...MARKS[key]);
  picture.scale.setScalar(0.01);
  return [picture, line];
}

/** The exporter reads its own output as a browser would. */
class BlobReader {
  result?: ArrayBuffer;
  onloadend?: () => void;
  async readAsArrayBuffer(blob: Blob) {
    this.result = await blob.arrayBuffer();
    this.onloadend?.();
  }
}

async function writeModel() {
  Object.assign(globalThis, { FileReader: BlobReader });
  const { pipes, animations } = flows();
  const scene = new Scene().add(...house(), ...devices(), ...pipes, ...PART_KEYS.flatMap(labelOf));
  const bytes = (await new GLTFExporter().parseAsync(scene, { binary: true, animations })) as ArrayBuffer;
  writeFileSync('src/assets/models/station6.glb', Buffer.from(bytes));
  console.log(`station6.glb ${Math.round(bytes.byteLength / 1024)} kB`);
}

async function writeStill() {
  execFileSync(process.execPath, ['tools/pages.mjs'], { stdio: 'inherit' });
  const { html } = JSON.parse(readFileSync('src/screens/overview/scene3d/page/scene.page.json', 'utf8'));
  const browser = await chromium.launch(launchOptions(undefined));
  const page = await browser.newPage({ viewport: { width: 375, height: SCENE_HEIGHT }, deviceScaleFactor: 2 });
  const bare: ToScene = { type: 'show', state: { flows: [], labels: {}, hasGenerator: false, hasOtherSource: false, isOffGrid: false } };
  await page.setContent(html);
  await page.evaluate(`new Promise((drawn) => {
    addEventListener('message', ({ data }) => data.includes('drawn') && drawn());
    setInterval(() => postMessage(${JSON.stringify(JSON.stringify(bare))}, '*'), 500);
  })`);
  await page.screenshot({ path: 'src/assets/forNewUI/station/Still.png', omitBackground: true });
  await browser.close();
}

writeModel().then(writeStill);
