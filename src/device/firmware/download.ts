import { documentDir, download, emptyFolder, readBytes } from '../../platform/files';

const folder = () => `${documentDir}firmware/`;
const REPORT_EVERY = 300;

/** The last part of an address. */
export const getFileName = (url: string) => url.slice(url.lastIndexOf('/') + 1);

/** A name from outside must not lead out of its folder. */
export function safeFileName(name: string): string {
  const plain = name.replace(/[^\w.-]/g, '');
  return /^\.?$|\.\./.test(plain) ? 'unknown' : plain;
}

/** A hotspot's sign-in page, or a server's complaint, can come with the status of a success. */
export const isErrorPage = (file: Uint8Array) =>
  /^(\xef\xbb\xbf)?\s*(<!doctype|<html|<\?xml|\{\s*")/i.test(String.fromCharCode(...file.subarray(0, 64)));

type Options = { fileName?: string; onProgress(part: number): void; signal: AbortSignal };

/** The bytes of a firmware file. Rejects unless it has come whole. */
export async function downloadFirmware(url: string, { fileName, onProgress, signal }: Options): Promise<Uint8Array> {
  const path = folder() + safeFileName(fileName || getFileName(url));
  let reportedAt = 0;
  const report = (part: number) => {
    if (Date.now() - reportedAt < REPORT_EVERY) return;
    reportedAt = Date.now();
    onProgress(part);
  };
  await download(url, path, { signal, onProgress: report, headers: { 'Cache-Control': 'no-cache' } });
  const file = await readBytes(path);
  if (isErrorPage(file)) throw new Error('The server sent a page in place of the firmware.');
  return file;
}

export const deleteOldFirmware = () => emptyFolder(folder()).catch((error) => console.log('Old firmware files stay:', error));
