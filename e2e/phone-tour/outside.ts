// What lies outside the app and outlasts its restarts: the simulator, and the requests and sockets on their way to it.
import { fork } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';
import { runInThisContext } from 'node:vm';
import type { WebSocket } from 'ws';
import type { Stop } from '../tour/types';
import type { Scene } from './stage';

const http: typeof import('node:http') = require('node:http');
// By its file: under the phone's export conditions the package gives its stub for browsers.
const Socket: typeof WebSocket = require('../../node_modules/ws/index.js');

/** Node's own clock and fetch, which Jest and Expo replace for the app. */
export const real: Pick<typeof globalThis, 'Date' | 'setTimeout' | 'fetch'> = runInThisContext('({ Date, setTimeout, fetch })');
export const sleep = (ms: number) => new Promise((done) => real.setTimeout(done, ms));

/** A call that the scene delays is not waited for longer, in ms. */
const REPLY_PATIENCE = 3000;

export type Outside = ReturnType<typeof startOutside>;

export function startOutside() {
  const stage = fork(join(__dirname, 'stage.ts'), { execArgv: ['--import', 'tsx'] });
  const requests = new Set<{ destroy?(): void }>();
  const sockets = new Set<WebSocket>();

  const { request } = http;
  http.request = ((...given: Parameters<typeof request>) => {
    const made = request(...given);
    outside.events++;
    requests.add(made);
    for (const end of ['close', 'upgrade']) made.once(end, () => requests.delete(made));
    return made;
  }) as typeof request;
  const countedFetch: typeof fetch = (...given) => {
    const made = {};
    outside.events++;
    requests.add(made);
    return real.fetch(...given).finally(() => requests.delete(made));
  };

  globalThis.fetch = countedFetch;

  const outside = {
    edition: 'CRV',
    fetch: countedFetch,
    scene: {} as Scene,
    /** Counts requests and what comes from devices. */
    events: 0,

    async setScene({ title, edition }: Stop) {
      stage.send(title);
      const [{ scene, error }] = await once(stage, 'message');
      if (error) throw new Error(error);
      Object.assign(outside, { scene, edition });
    },
    /** A socket or a Bluetooth link, through the simulator's bridge. */
    bridge(path: string) {
      const socket = new Socket(`${outside.scene.url.replace(/^http/, 'ws')}/_simulator/${path}`);
      sockets.add(socket);
      socket.on('error', () => {});
      socket.on('message', () => outside.events++);
      socket.on('close', () => sockets.delete(socket));
      return socket;
    },
    /** Resolves when all that was asked has been answered. On a socket the pong comes after the answers. */
    async answered() {
      const end = real.Date.now() + REPLY_PATIENCE;
      const silent = new Set([...sockets].filter(({ readyState }) => readyState === Socket.OPEN));
      for (const socket of silent) socket.once('pong', () => silent.delete(socket)).ping();
      const isWaiting = () => requests.size > 0 || [...silent].some((socket) => sockets.has(socket));
      do await sleep(1);
      while (isWaiting() && real.Date.now() < end);
    },
    unknownCalls: async (): Promise<string[]> => (await real.fetch(`${outside.scene.url}/_simulator/unknown`)).json(),
    hangUp() {
      for (const socket of sockets) socket.removeAllListeners('message').removeAllListeners('close').terminate();
      sockets.clear();
      requests.clear();
      http.globalAgent.destroy();
    },
    stop() {
      http.request = request;
      stage.disconnect();
    },
  };
  return outside;
}
