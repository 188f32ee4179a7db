/*
 * Keeps each file as a byte array in one map, under its whole path, so everything is gone when the
 * page loads again. Folders exist only as the beginnings of paths and need no creating. A missing
 * file makes the reading functions reject, while `sizeOf` gives 0 for it.
 */
import type { Download } from './types';

export type { Download } from './types';

// Files live in memory: a browser has no folders of the app.
export const documentDir = 'file:///documents/';
export const cacheDir = 'file:///cache/';

const files = new Map<string, Uint8Array>();

const read = (path: string) => {
  const bytes = files.get(path);
  // An empty file is an array of length 0, which is truthy, so only a missing one throws.
  if (!bytes) throw new Error(`There is no file ${path}.`);
  return bytes;
};

export const exists = async (path: string): Promise<boolean> => files.has(path);
export const sizeOf = async (path: string): Promise<number> => files.get(path)?.length ?? 0;
export const readText = async (path: string): Promise<string> => new TextDecoder().decode(read(path));
export const readBytes = async (path: string): Promise<Uint8Array> => read(path);
/**
 * `atob` gives one character for each byte, so its code is the byte: `/w==` becomes 255. A text
 * encoder would make two bytes of that.
 */
export const writeBase64 = async (path: string, base64: string): Promise<void> =>
  void files.set(
    path,
    Uint8Array.from(atob(base64), (one) => one.charCodeAt(0)),
  );
export const appendText = async (path: string, text: string): Promise<void> =>
  void files.set(path, new TextEncoder().encode((files.has(path) ? await readText(path) : '') + text));
export const remove = async (path: string): Promise<void> => void files.delete(path);

export async function emptyFolder(folder: string): Promise<void> {
  for (const path of [...files.keys()]) if (path.startsWith(folder) && !path.includes('/', folder.length)) files.delete(path);
}

export async function download(url: string, path: string, { headers, onProgress, signal }: Download = {}): Promise<void> {
  const reply = await fetch(url, { headers, signal });
  if (!reply.ok || !reply.body) throw new Error(`The server answered ${reply.status}.`);
  // A missing header gives 0, which turns off both the progress and the check for a cut-off
  // answer.
  const total = Number(reply.headers.get('content-length'));
  const parts: Uint8Array[] = [];
  let size = 0;
  for (const reader = reply.body.getReader(); ; ) {
    const { done, value } = await reader.read();
    if (done) break;
    parts.push(value);
    size += value.length;
    if (total) onProgress?.(size / total);
  }
  if (size < total) throw new Error('The download was cut off.');
  // Stored only after the whole body has come, so a failed download leaves an earlier file at
  // `path` as it was.
  files.set(path, new Uint8Array(await new Blob(parts as BlobPart[]).arrayBuffer()));
}
