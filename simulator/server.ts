/*
 * Runs the simulated cloud as a local HTTP server, and the built app beside it if one is given.
 * One `Simulator` holds the state that all handlers share. A request goes through the handlers in
 * the order they are registered: control and assistant routes, the cloud's answers, the
 * simulator's pages, then the app's files. What none of them answers is recorded in
 * `simulator.unknown` and gets a 404.
 */
import { readFileSync } from 'node:fs';
import type { Server } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import { join } from 'node:path';
import { type HttpBindings, serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { assistantService } from './assistant/service';
import { startBridge } from './bridge';
import { answer, loadFeatures } from './cloud';
import { control } from './control';
import { page } from './pages';
import { Simulator } from './simulator';

export type Options = {
  /** 0 takes a free one. */
  port: number;
  /** A built app to serve beside the cloud: a folder, or the address of a running development server. */
  app?: string;
  log?: (line: string) => void;
};

/** Tells the app that its own address is the cloud's. */
const marked = (html: string) => html.replace('<head>', '<head><script>window.fromSimulator=true</script>');

/** Fetches a file of the app from a development server. */
async function passOn(address: string, request: Request) {
  const { pathname, search } = new URL(request.url);
  // Only path, query and `accept` are forwarded, which is enough for fetching files.
  const reply = await fetch(address + pathname + search, { headers: { accept: request.headers.get('accept') ?? '*/*' } });
  const type = reply.headers.get('content-type') ?? 'application/octet-stream';
  // HTML is read whole to insert the mark; any other body is streamed through. Of the reply's
  // headers only the type is kept: `fetch` has already unpacked a compressed body, so its old
  // encoding and length would no longer fit.
  return new Response(type.includes('html') ? marked(await reply.text()) : reply.body, {
    status: reply.status,
    headers: { 'content-type': type, 'cache-control': 'no-store' },
  });
}

export async function startSimulator({ port, app: files, log = () => {} }: Options) {
  const simulator = new Simulator();
  const features = loadFeatures();
  const app = new Hono<{ Bindings: HttpBindings }>();
  app.use(cors({ origin: '*', exposeHeaders: ['*'], maxAge: 600 }));
  app.route('/_simulator', control(simulator));
  for (const base of ['/assistant', '/assistant-test']) app.route(base, assistantService(simulator));

  // `answer` has three outcomes: a reply is sent, nothing passes the request on to the next
  // handler, and 'drop' cuts the socket, so that the client sees a broken connection instead of a
  // status.
  app.use(async (c, next) => {
    const reply = await answer(c, features, simulator);
    if (reply !== 'drop') return reply ?? next();
    (c.env.incoming.socket as Socket).destroy();
    return new Response(null);
  });
  app.get('*', async (c, next) => page(c.req.path) ?? next());

  if (files?.startsWith('http')) {
    app.get('*', async (c, next) => {
      const reply = await passOn(files, c.req.raw);
      return reply.status === 404 ? next() : reply;
    });
  } else if (files) {
    // Registered before the static handler, which would otherwise send index.html without the
    // mark.
    app.get('/', (c) => c.html(marked(readFileSync(join(files, 'index.html'), 'utf8'))));
    // These files carry their hash in their name. Cached, the browser need not compile them again at every start.
    app.get('/_expo/static/*', async (c, next) => {
      // The response exists only after the later handlers have run, so the header is set
      // afterwards, and only on success.
      await next();
      if (c.res.ok) c.header('cache-control', 'max-age=31536000, immutable');
    });
    app.get('*', serveStatic({ root: files }));
  }

  app.notFound((c) => {
    const name = `${c.req.method} ${c.req.path}`;
    simulator.unknown.push(name);
    log(`error: the simulator knows no ${name}`);
    return c.json({ error: `unknown path ${name}` }, 404);
  });
  app.onError((error, c) => {
    simulator.unknown.push(`${c.req.method} ${c.req.path}: ${error.message}`);
    log(`error: ${c.req.method} ${c.req.path}: ${error.stack}`);
    return c.json({ error: error.message }, 500);
  });

  const server = serve({ fetch: app.fetch, port, hostname: '127.0.0.1' }) as Server;
  // The port is known only once the server listens, and `url` below needs it when `port` is 0. A
  // port already in use rejects here.
  await new Promise<void>((ready, failed) => {
    server.once('listening', ready);
    server.once('error', failed);
  });
  startBridge(server, simulator);
  return {
    simulator,
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    close() {
      // Connections kept alive would otherwise hold the server open.
      server.closeAllConnections();
      server.close();
    },
  };
}
