export type Chip = 'ARM' | 'DSP';
/** In the order of their bytes in a version word. */
export const CHIPS: Chip[] = ['ARM', 'DSP'];

export type VersionWords = { main: number; sub: number };
export type HeldFile = { fileName: string; mainVersion: string; subVersion: string; firmwareFileSize: string };
export type LocalOffer = { fileName: string; size: string; version: string };

export const bytesOf = (word: number) => [24, 16, 8, 0].map((shift) => (word >>> shift) & 0xff);

const textOf = (main: number[], sub: number[]) => `V${main.join('.')}-V${sub.join('.')}`;

/** Such as "V20.4.0.0-V4.3.0.0". */
export const localVersionText = ({ main, sub }: VersionWords) => textOf(bytesOf(main), bytesOf(sub));

export const isNewer = (file: Pick<HeldFile, 'mainVersion' | 'subVersion'>, main: number, sub: number) =>
  Number(file.mainVersion) > main || (Number(file.mainVersion) === main && Number(file.subVersion) > sub);

/** The held file of the first chip that is behind, and the version that the device will have with it. */
export function localOffer(words: VersionWords, held: Record<Chip, HeldFile>): LocalOffer | undefined {
  const [main, sub] = [bytesOf(words.main), bytesOf(words.sub)];
  const place = CHIPS.findIndex((chip, at) => isNewer(held[chip], main[at], sub[at]));
  if (place < 0) return undefined;
  const { fileName, mainVersion, subVersion, firmwareFileSize } = held[CHIPS[place]];
  main[place] = Number(mainVersion);
  sub[place] = Number(subVersion);
  return { fileName, size: firmwareFileSize, version: textOf(main, sub) };
}
