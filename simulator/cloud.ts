import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Context } from 'hono';
import { sleep } from '../src/base/sleep';
import { refusalOf } from './rights';
import type { Account } from './seeds/seeds';
import type { CloudFault, Simulator } from './simulator';

/** What a path's handler gets. `user` is the signed-in account; open paths may be asked without one. */
export type Call = {
  params: Record<string, string>;
  query: Record<string, string>;
  /** All values of a key that the query repeats. */
  queries: Record<string, string[]>;
  // biome-ignore lint/suspicious/noExplicitAny: bodies are as different as the paths
  body: any;
  headers: Record<string, string>;
  user: Account;
  simulator: Simulator;
};

/** Gives the body of the reply's envelope, or a whole `Response` for pages and files. */
export type Handler = (call: Call) => unknown;
/** "GET /station/:id" to its handler. Each feature has a file of its own in cloud/, with a table like this as its default export. */
export type Feature = Record<string, Handler>;

/** The body that a call of the app's tables expects: `(): ReplyOf<typeof getOrgDetail> => …` keeps both sides in step. */
export type ReplyOf<AppCall extends (...given: never[]) => unknown> = Awaited<ReturnType<AppCall>>;

const openHandlers = new WeakSet<Handler>();
/** A path that needs no session. */
export function open(handler: Handler): Handler {
  openHandlers.add(handler);
  return handler;
}

class Refusal extends Error {
  constructor(
    readonly code: string,
    description: string,
  ) {
    super(description);
  }
}
/** Answers "not successful" with this code and message. */
export function refuse(description: string, code = 'error.10000'): never {
  throw new Refusal(code, description);
}

/** What the cloud may reply when it has stored a setting. It is no refusal. */
export const STORED = false;

const success = (body: unknown) => ({ successful: true, errorCode: 0, info: null, body: body ?? null });
const failure = (code: string, description: string) => ({
  successful: false,
  errorCode: Number(code.split('.')[1]) || 1,
  info: { code, description },
  body: null,
});

type Row = { method: string; parts: string[]; handler: Handler };

export function loadFeatures(): Row[] {
  const folder = join(__dirname, 'cloud');
  const rows: Row[] = [];
  const answeredBy = new Map<string, string>();
  for (const file of readdirSync(folder).filter((name) => /^\w+\.ts$/.test(name))) {
    const feature: Feature = require(join(folder, file)).default ?? {};
    for (const [name, handler] of Object.entries(feature)) {
      const shape = name.replace(/:\w+/g, ':');
      if (answeredBy.has(shape)) throw new Error(`"${name}" is answered by both ${answeredBy.get(shape)} and ${file}.`);
      answeredBy.set(shape, file);
      const [method, path] = name.split(' ');
      rows.push({ method, parts: path.split('/').slice(1), handler });
    }
  }
  // A fixed word wins over a parameter at the same place.
  const order = ({ parts }: Row) => parts.map((part) => (part.startsWith(':') ? 1 : 0)).join('');
  return rows.sort((one, other) => order(one).localeCompare(order(other)));
}

function find(rows: Row[], method: string, path: string) {
  const parts = path.split('/').slice(1);
  for (const row of rows) {
    if (row.method !== method || row.parts.length !== parts.length) continue;
    if (!row.parts.every((part, index) => part.startsWith(':') || part === parts[index])) continue;
    const params = Object.fromEntries(
      row.parts.flatMap((part, index) => (part.startsWith(':') ? [[part.slice(1), decodeURIComponent(parts[index])]] : [])),
    );
    return { handler: row.handler, params };
  }
}

export function takeFault(faults: CloudFault[], name: string) {
  const index = faults.findIndex(({ match }) => {
    const words = match.split('*').map((word) => word.replace(/[.+?^${}()|[\]\\]/g, '\\$&'));
    return new RegExp(`^${words.join('.*')}$`).test(name);
  });
  if (index < 0) return;
  const fault = faults[index];
  if (fault.times !== undefined && --fault.times <= 0) faults.splice(index, 1);
  return fault;
}

export function nulled(body: unknown, isDeep: boolean): unknown {
  if (Array.isArray(body)) return body.map((entry) => (typeof entry === 'object' ? nulled(entry, isDeep) : null));
  if (!body || typeof body !== 'object') return null;
  return Object.fromEntries(Object.entries(body).map(([name, value]) => [name, isDeep ? nulled(value, true) : null]));
}

export async function readBody(request: Request) {
  const type = request.headers.get('content-type') ?? '';
  if (type.includes('multipart/form-data')) {
    // Parts of one name become a list.
    const parts: Record<string, unknown> = {};
    for (const [name, part] of (await request.formData()) as unknown as Iterable<[string, unknown]>)
      parts[name] = name in parts ? [parts[name], part].flat() : part;
    return parts;
  }
  const text = await request.text();
  if (!text) return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** Answers one request to the maker's cloud. Nothing means: no such path. */
export async function answer(context: Context, rows: Row[], simulator: Simulator): Promise<Response | 'drop' | undefined> {
  const { method } = context.req;
  const path = context.req.path.replace(/^\/gen2api(?=\/)/, '').replace(/^\/+/, '/');
  const found = find(rows, method, path);
  if (!found) return;
  const name = `${method} ${path}`;
  const query = context.req.query();
  const headers = context.req.header();
  const body = method === 'GET' ? undefined : await readBody(context.req.raw);
  simulator.requests.push({ method, path, query, headers, body });

  const fault = takeFault(simulator.faults, name);
  if (fault?.ms) await sleep(fault.ms);
  switch (fault?.kind) {
    case 'drop':
      return 'drop';
    case 'status':
      return context.html('<html><body>The server is busy.</body></html>', (fault.status ?? 503) as 503);
    case 'refuse':
      return context.json(failure('error.10000', 'The server refuses this.'));
    case 'empty':
      return context.json(success(null));
  }

  const user = simulator.userOf(headers.token);
  if (!user && !openHandlers.has(found.handler))
    return context.json(failure('error.10004', 'Your session has expired. Please log in again.'));
  const call: Call = { params: found.params, query, queries: context.req.queries(), body, headers, user: user as Account, simulator };
  let reply: unknown;
  try {
    const refusal = refusalOf(name, call);
    if (refusal) {
      simulator.refused.push(name);
      refuse(refusal);
    }
    const given = await found.handler(call);
    if (given instanceof Response) return given;
    reply = success(fault?.kind === 'nulls' || fault?.kind === 'hollow' ? nulled(given, fault.kind === 'nulls') : given);
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    reply = failure(error.code, error.message);
  }
  if (fault?.kind !== 'half') return context.json(reply as object);
  const text = JSON.stringify(reply);
  return context.body(text.slice(0, text.length / 2), 200, { 'content-type': 'application/json' });
}
