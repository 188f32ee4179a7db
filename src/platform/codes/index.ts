/*
 * Finds codes in pictures by means of the camera library, which takes an address and not Base64
 * text. So `decode` goes by way of a temporary file in the cache, while `detect` hands its address
 * straight on.
 */
import { type BarcodeType, scanFromURLAsync } from 'expo-camera';
import { cacheDir, remove, writeBase64 } from '../files';
import type { Codes } from './types';

export type { CodeType } from './types';

/** Unless it is told otherwise, the library reads QR codes only. */
const allTypes: BarcodeType[] = [
  'aztec',
  'codabar',
  'code39',
  'code93',
  'code128',
  'datamatrix',
  'ean8',
  'ean13',
  'itf14',
  'pdf417',
  'qr',
  'upc_a',
  'upc_e',
];

let pictures = 0;

export const LocalBarcodeRecognizer: Pick<Codes, 'decode'> = {
  async decode(picture, { codeTypes }) {
    // The counter keeps two calls within one millisecond apart; with a shared name, the first to
    // finish would delete the other's picture.
    const file = `${cacheDir}code-${Date.now()}-${pictures++}.jpg`;
    await writeBase64(file, picture);
    try {
      return (await scanFromURLAsync(file, codeTypes))[0]?.data ?? '';
    } finally {
      await remove(file);
    }
  },
};

export const detect: Codes['detect'] = async (uri) => (await scanFromURLAsync(uri, allTypes)).map(({ data }) => data);
