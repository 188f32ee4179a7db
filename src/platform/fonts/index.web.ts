// The browser loads fonts by itself. The library's browser version measures texts over and over to find out when one is there, which an
// app that has just started feels.
export type FontFile = string;

const loaded = new Set<string>();

export const isLoaded = (family: string): boolean => loaded.has(family);

const add = (family: string, file: FontFile) => {
  const font = new FontFace(family, `url(${JSON.stringify(file)})`);
  document.fonts.add(font);
  return font;
};

export async function load(fonts: Record<string, FontFile>): Promise<void> {
  const loadOne = async ([family, file]: [string, FontFile]) => {
    if (loaded.has(family)) return;
    await add(family, file).load();
    loaded.add(family);
  };
  await Promise.all(Object.entries(fonts).map(loadOne));
}

/** Each is fetched when a text first needs it, and that text is drawn again when it has come. */
export async function offer(fonts: Record<string, FontFile>): Promise<void> {
  for (const [family, file] of Object.entries(fonts)) add(family, file);
}
