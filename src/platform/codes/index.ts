import { scanFromURLAsync } from 'expo-camera';
import { cacheDir, remove, writeBase64 } from '../files';
import type { Codes } from './types';

export type { CodeType } from './types';

let pictures = 0;

export const LocalBarcodeRecognizer: Pick<Codes, 'decode'> = {
  async decode(picture, { codeTypes }) {
    const file = `${cacheDir}code-${Date.now()}-${pictures++}.jpg`;
    await writeBase64(file, picture);
    try {
      return (await scanFromURLAsync(file, codeTypes))[0]?.data ?? '';
    } finally {
      await remove(file);
    }
  },
};

export const detect: Codes['detect'] = async (uri) => (await scanFromURLAsync(uri)).map(({ data }) => data);
