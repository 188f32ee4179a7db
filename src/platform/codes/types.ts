export type CodeType = 'ean13' | 'ean8' | 'qr' | 'codabar' | 'code39' | 'code93' | 'code128';
export type Codes = {
  /** The code in a JPEG picture given as Base64 text; empty when there is none of these types. */
  decode(picture: string, options: { codeTypes: CodeType[] }): Promise<string>;
  /** The codes in a picture file, whatever their type. */
  detect(uri: string): Promise<string[]>;
};
