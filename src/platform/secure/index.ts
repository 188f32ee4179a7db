import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

// The store takes letters, digits, ".", "-" and "_" in keys, and warns above 2048 bytes a value, so longer texts are cut into pieces.
const size = 1800;
const pieceKey = (key: string, index: number) => key.replace(/[^\w.-]/g, '_') + (index ? `.part${index}` : '');

/** What cannot be decrypted any more (the phone was restored, its keys are gone) counts as not stored. */
const readPiece = (key: string, index: number) => getItemAsync(pieceKey(key, index)).catch(() => null);

/** On a full phone the store reports a removal as failed that it has made all the same, for as long as the app runs. */
const erase = (name: string) =>
  deleteItemAsync(name).catch(async (error) => {
    if ((await getItemAsync(name)) !== null) throw error;
  });

/** The first piece begins with the number of pieces: "2:text". */
async function readFirst(key: string) {
  const [, count = '0', text = ''] = /^(\d+):([\s\S]*)$/.exec((await readPiece(key, 0)) ?? '') ?? [];
  return { count: Number(count), text };
}

export async function getItem(key: string): Promise<string | null> {
  const { count, text } = await readFirst(key);
  const rest = await Promise.all(Array.from({ length: Math.max(0, count - 1) }, (_, index) => readPiece(key, index + 1)));
  return count && !rest.includes(null) ? decodeURIComponent(text + rest.join('')) : null;
}

export async function setItem(key: string, value: string): Promise<void> {
  const text = encodeURIComponent(value);
  const count = Math.max(1, Math.ceil(text.length / size));
  const old = await readFirst(key);
  // The first piece names the number of the others, so it comes last.
  for (let index = count - 1; index >= 0; index--) {
    const piece = text.slice(index * size, (index + 1) * size);
    await setItemAsync(pieceKey(key, index), index ? piece : `${count}:${piece}`);
  }
  for (let index = count; index < old.count; index++) await erase(pieceKey(key, index));
}

export async function removeItem(key: string): Promise<void> {
  const { count } = await readFirst(key);
  for (let index = 0; index < Math.max(1, count); index++) await erase(pieceKey(key, index));
}
