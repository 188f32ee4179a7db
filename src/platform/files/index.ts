/*
 * Wraps the file library in functions that take whole paths. Writing goes through `made`, which
 * creates a missing file with its folders, while reading expects the file to exist. A download
 * collects its bytes in a `.part` file beside the target and takes the target's name only when it
 * is complete.
 */
import { Directory, File, Paths } from 'expo-file-system';
import type { Download } from './types';

export type { Download } from './types';

/** Folders, with a slash at their end: a file is `documentDir + name`. */
export const documentDir = Paths.document.uri.replace(/\/*$/, '/');
export const cacheDir = Paths.cache.uri.replace(/\/*$/, '/');

const made = (path: string) => {
  const file = new File(path);
  if (!file.exists) file.create({ intermediates: true });
  return file;
};

export const exists = async (path: string): Promise<boolean> => new File(path).exists;
export const sizeOf = async (path: string): Promise<number> => new File(path).size ?? 0;
export const readText = (path: string): Promise<string> => new File(path).text();
export const readBytes = (path: string): Promise<Uint8Array> => new File(path).bytes();
export const writeBase64 = async (path: string, base64: string): Promise<void> => made(path).write(base64, { encoding: 'base64' });
export const appendText = async (path: string, text: string): Promise<void> => made(path).write(text, { append: true });

export async function remove(path: string): Promise<void> {
  const file = new File(path);
  // A file that is not there counts as removed, so callers need not check first.
  if (file.exists) file.delete();
}

/** Deletes the files in a folder; the folders in it stay. */
export async function emptyFolder(path: string): Promise<void> {
  const folder = new Directory(path);
  if (folder.exists) for (const entry of folder.list()) if (entry instanceof File) entry.delete();
}

/** Writes the answer into `path` when it has come whole; an answer that is an error leaves nothing behind. */
export async function download(url: string, path: string, { headers, onProgress, signal }: Download = {}): Promise<void> {
  const part = new File(`${path}.part`);
  // An app that was ended during a download can leave its part behind.
  if (part.exists) part.delete();
  if (!part.parentDirectory.exists) part.parentDirectory.create({ intermediates: true });
  // The last total that the library told. Without a known size it does not rise above 0, and the
  // check for a cut-off download passes.
  let announced = 0;
  try {
    await File.createDownloadTask(url, part, {
      headers,
      signal,
      onProgress: ({ bytesWritten, totalBytes }) => {
        announced = totalBytes;
        if (totalBytes > 0) onProgress?.(bytesWritten / totalBytes);
      },
    }).downloadAsync();
    // With 1000 bytes announced and 700 written, this rejects.
    if ((part.size ?? 0) < announced) throw new Error('The download was cut off.');
    // An older file at `path` stays until the new one has passed the size check.
    await remove(path);
    await part.move(new File(path));
  } catch (error) {
    // Reached from a failure at any step, also an abort; the part goes and the caller still gets
    // the error.
    if (part.exists) part.delete();
    throw error;
  }
}
