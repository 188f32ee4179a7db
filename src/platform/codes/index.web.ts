/*
 * Finds codes in the browser: both functions turn their input into a Blob for `read`, whose module
 * is imported only when a picture is first to be read.
 */
import type { Codes, CodeType } from './types';

export type { CodeType } from './types';

/**
 * The detector spells the types differently, `ean13` as `ean_13`; `satisfies` makes a type without
 * an entry a compile error.
 */
const formats = {
  ean13: 'ean_13',
  ean8: 'ean_8',
  qr: 'qr_code',
  codabar: 'codabar',
  code39: 'code_39',
  code93: 'code_93',
  code128: 'code_128',
} as const satisfies Record<CodeType, string>;

/**
 * `fetch` reads `data:` addresses too, so `decode` can pass its Base64 text this way.
 */
const picture = async (uri: string) => (await fetch(uri)).blob();

export const LocalBarcodeRecognizer: Pick<Codes, 'decode'> = {
  async decode(base64, { codeTypes }) {
    const { read } = await import('./reader.web');
    const found = await read(
      await picture(`data:image/jpeg;base64,${base64}`),
      codeTypes.map((type) => formats[type]),
    );
    return found[0] ?? '';
  },
};

export const detect: Codes['detect'] = async (uri) => (await import('./reader.web')).read(await picture(uri));
