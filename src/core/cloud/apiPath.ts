/**
 * A request path with values in it: apiPath`/tou/cmd/${sn}`. The values are encoded, so that none of them can turn the call into
 * another one.
 */
export function apiPath(texts: TemplateStringsArray, ...values: (string | number | boolean)[]): string {
  return texts.reduce((path, text, i) => path + segment(values[i - 1]) + text);
}

function segment(value: string | number | boolean): string {
  const text = encodeURIComponent(value);
  if (!text) throw new Error('A request path lacks a value.');
  // Dots alone would lead to another folder, and encoding leaves them as they are.
  return /^\.+$/.test(text) ? text.replace(/\./g, '%252E') : text;
}
