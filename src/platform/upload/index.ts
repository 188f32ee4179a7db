import type { FilePart } from './types';

const TYPES: Record<string, string | undefined> = {
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
  webp: 'image/webp',
  heic: 'image/heic',
};

/** React Native reads the file itself when the part names it. */
export const filePart: FilePart = async (uri) => {
  const name = uri.split('/').at(-1) || 'picture.jpg';
  const type = TYPES[name.split('.').at(-1)?.toLowerCase() ?? ''] ?? 'application/octet-stream';
  return { value: { uri, name, type } as unknown as Blob, name };
};
