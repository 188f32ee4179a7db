import * as Font from 'expo-font';

/** What `require` gives for a font file. */
export type FontFile = NonNullable<Parameters<typeof Font.loadAsync>[1]>;

export const isLoaded = (family: string): boolean => Font.isLoaded(family);
/** Loads fonts by their family names. */
export const load = (fonts: Record<string, FontFile>): Promise<void> => Font.loadAsync(fonts);
/** The same for fonts of plain texts. A phone draws no text again when its font comes late, so it waits for them too. */
export const offer = load;
