import { apiRequest, type RequestConfig } from './http';

/*
 * The builders of every table of cloud calls. The HTTP method does not tell whether a call changes something, so the builder does:
 * only `read` and `readByPost` are repeated after a time-out.
 */

type Query = Record<string, unknown>;
type More = Omit<RequestConfig, 'url' | 'method' | 'data' | 'reads'>;

/** A GET that changes nothing. */
export const read = <Body = unknown>(url: string, params?: Query, more?: More) => apiRequest<Body>({ ...more, url, params, reads: true });

/** A POST that changes nothing, such as a search. */
export const readByPost = <Body = unknown>(url: string, data?: unknown, more?: More) =>
  apiRequest<Body>({ ...more, url, method: 'post', data, reads: true });

/** A GET that changes something. */
export const act = <Body = unknown>(url: string, params?: Query, more?: More) => apiRequest<Body>({ ...more, url, params });

/** A POST that changes something. */
export const post = <Body = unknown>(url: string, data?: unknown, more?: More) => apiRequest<Body>({ ...more, url, method: 'post', data });
