import type { FilePart } from './types';

/** A picked picture has an address in the browser's memory, without a file name. */
export const filePart: FilePart = async (uri) => {
  const value = await (await fetch(uri)).blob();
  const name = uri.startsWith('data:') ? 'picture' : (uri.split('/').at(-1) ?? 'picture');
  return { value, name: name.includes('.') ? name : `${name}.${value.type.split('/')[1] || 'jpg'}` };
};
