/// <reference lib="dom" />
import { GLTFLoader } from 'three/examples/jsm/loaders/GLTFLoader.js';
import figures from '../../../../assets/fonts/BarlowSemiCondensed_700Bold.ttf';
import preMod from '../../../../assets/models/station6.glb';
import { postToApp } from '../../../../platform/webframe/postToApp';
import type { FromScene, ToScene } from '../constants';
import { FIGURE_FONT } from './labels';
import { createRenderer, isDrawnInSoftware, Stage } from './stage';

const FRAME_MS = 25;
const SOFTWARE_FRAME_MS = 250;

const post = postToApp<FromScene>;
const fail = () => post({ type: 'failed' });

async function start() {
  const renderer = createRenderer();
  renderer.domElement.addEventListener('webglcontextlost', fail);
  document.getElementById('root')?.append(renderer.domElement);
  // The page's bundler gives files as bytes.
  document.fonts.add(await new FontFace(FIGURE_FONT, figures as unknown as Uint8Array<ArrayBuffer>).load());
  const stage = new Stage(renderer, await new GLTFLoader().parseAsync(preMod.buffer, ''));
  const pause = isDrawnInSoftware(renderer) ? SOFTWARE_FRAME_MS : FRAME_MS;

  let [hasState, isInSight, isAsked] = [false, true, false];
  let lastFrame: number | undefined;
  let [timer, flowed] = [0, 0];
  /** Draws one frame, and further ones for as long as power flows in sight. */
  function redraw() {
    clearTimeout(timer);
    if (isAsked || !hasState || !isInSight) return;
    isAsked = true;
    requestAnimationFrame((now) => {
      isAsked = false;
      // A slow frame moves the arrows only a little: in long steps they would seem to run backwards.
      flowed += Math.min(0.1, (now - (lastFrame ?? now)) / 1000);
      stage.draw(flowed);
      if (lastFrame === undefined) post({ type: 'drawn' });
      lastFrame = now;
      if (stage.isFlowing) timer = window.setTimeout(redraw, pause);
    });
  }

  function receive(event: Event) {
    const { data } = event as MessageEvent;
    if (typeof data !== 'string' || data[0] !== '{') return;
    const message = JSON.parse(data) as ToScene;
    if (message.type === 'tap') {
      const name = stage.pick(message.x, message.y);
      return name && post({ type: 'picked', name });
    }
    if (message.type === 'show') {
      stage.show(message.state);
      hasState = true;
    } else if (message.type === 'sight') isInSight = message.isInSight;
    else if (message.type === 'turn') stage.turn(message.by);
    redraw();
  }
  // Android's web view raises messages on the document, all others on the window.
  window.addEventListener('message', receive);
  document.addEventListener('message', receive);
  window.addEventListener('resize', redraw);
  post({ type: 'ready' });
}

window.addEventListener('error', fail);
start().catch(fail);
