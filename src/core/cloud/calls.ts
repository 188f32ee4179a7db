import type { Right } from '../session/permissionKeys';
import { apiRequest, type RequestConfig, tellFailuresAgain } from './http';
import type { Shape } from './shape';

/*
 * The builders of every table of cloud calls. The HTTP method does not tell whether a call changes something, so the builder does:
 * only `read` and `readByPost` are repeated after a time-out.
 *
 * A reading row begins with the shape of its reply, which turns what is of the wrong kind into null. `asIs` takes it as it comes:
 * for what no page renders. A changing row begins with the right that it takes. When its answer gets lost, the user is told that the change
 * may have been made; `changes: false` is for what may simply be sent again.
 */

type Query = Record<string, unknown>;
type More = Omit<RequestConfig, 'url' | 'method' | 'data' | 'reads'>;

/** A GET that changes nothing. */
export const read = <Body = unknown>(shape: Shape, url: string, params?: Query, more?: More) =>
  apiRequest<Body>({ ...more, url, params, shape, reads: true });

/** A POST that changes nothing, such as a search. */
export const readByPost = <Body = unknown>(shape: Shape, url: string, data?: unknown, more?: More) =>
  apiRequest<Body>({ ...more, url, method: 'post', data, shape, reads: true });

type Gate = (right: Right, call: string) => Promise<void>;

let gate: Gate = async () => {};

/** The rights stand above the calls, so they bring the check themselves. What it rejects with is what the caller gets. */
export function guardCalls(check: Gate) {
  gate = check;
}

async function change<Body>(right: Right, config: RequestConfig) {
  if (right !== 'own') await gate(right, config.url);
  // The polls may have told the same a moment ago.
  if (!config.isQuiet) tellFailuresAgain();
  return apiRequest<Body>({ changes: true, ...config });
}

/** A GET that changes something. */
export const act = <Body = unknown>(right: Right, url: string, params?: Query, more?: More) =>
  change<Body>(right, { ...more, url, params });

/** A POST that changes something. A page that renders its reply gives `more` a shape. */
export const post = <Body = unknown>(right: Right, url: string, data?: unknown, more?: More) =>
  change<Body>(right, { ...more, url, method: 'post', data });

export const remove = (right: Right, url: string) => change(right, { url, method: 'delete' });
