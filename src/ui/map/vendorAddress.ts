const API = 'https://api.mapbox.com';

const FORMS: [pattern: RegExp, path: string][] = [
  [/^styles\/(.+)$/, '/styles/v1/$1'],
  [/^fonts\/(.+)$/, '/fonts/v1/$1'],
  [/^sprites\/([^/]+\/[^/@.]+)[^@.]*(.*)$/, '/styles/v1/$1/sprite$2'],
  [/^(.+)$/, '/v4/$1.json?secure'],
];

/** The vendor's styles name their parts by addresses of a scheme of their own. Only those get the token. */
export function vendorAddress(url: string, token: string): string {
  const [, name] = /^mapbox:\/\/([^?]+)/.exec(url) ?? [];
  const form = name && FORMS.find(([pattern]) => pattern.test(name));
  if (!form) return url;
  const path = name.replace(...form);
  return `${API}${path}${path.includes('?') ? '&' : '?'}access_token=${encodeURIComponent(token)}`;
}
