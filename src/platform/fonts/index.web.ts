// The browser loads fonts by itself. The library's browser version measures texts over and over to find out when one is there, which an
// app that has just started feels.
export type FontFile = string;

const loaded = new Set<string>();

export const isLoaded = (family: string): boolean => loaded.has(family);

export async function load(fonts: Record<string, FontFile>): Promise<void> {
  const loadOne = async ([family, file]: [string, FontFile]) => {
    if (loaded.has(family)) return;
    document.fonts.add(await new FontFace(family, `url(${JSON.stringify(file)})`).load());
    loaded.add(family);
  };
  await Promise.all(Object.entries(fonts).map(loadOne));
}
