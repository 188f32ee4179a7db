import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

// The store takes letters, digits, ".", "-" and "_" in keys, and warns above 2048 bytes a value, so longer texts are cut into pieces.
const size = 1800;
const nameOf = (key: string) => key.replace(/[^\w.-]/g, '_');
const piece = (key: string, index: number) => (index ? `${nameOf(key)}.part${index}` : nameOf(key));

const encode = (text: string) => encodeURIComponent(text);

export async function getItem(key: string): Promise<string | null> {
  const first = await getItemAsync(piece(key, 0));
  if (first === null) return null;
  const [, count, start] = /^(\d+):([\s\S]*)$/.exec(first) ?? [];
  if (count === undefined || start === undefined) return null;
  let text = start;
  for (let index = 1; index < Number(count); index++) {
    const next = await getItemAsync(piece(key, index));
    if (next === null) return null;
    text += next;
  }
  return decodeURIComponent(text);
}

export async function setItem(key: string, value: string): Promise<void> {
  const text = encode(value);
  const count = Math.max(1, Math.ceil(text.length / size));
  const old = await count_(key);
  // The first piece names the number of the others, so it comes last.
  for (let index = count - 1; index >= 0; index--) {
    const part = text.slice(index * size, (index + 1) * size);
    await setItemAsync(piece(key, index), index ? part : `${count}:${part}`);
  }
  for (let index = count; index < old; index++) await deleteItemAsync(piece(key, index));
}

export async function removeItem(key: string): Promise<void> {
  const count = await count_(key);
  for (let index = 0; index < Math.max(1, count); index++) await deleteItemAsync(piece(key, index));
}

const count_ = async (key: string) => Number.parseInt((await getItemAsync(piece(key, 0))) ?? '', 10) || 0;
