import AsyncStorage from '@react-native-async-storage/async-storage';

// A full phone refuses each write, also that of a removal. Nothing that the user does may end for that: what was refused (null: a removal)
// counts until the next write that is taken, or until the app ends.
const refused = new Map<string, string | null>();

async function write(key: string, value: string | null) {
  try {
    await (value === null ? AsyncStorage.removeItem(key) : AsyncStorage.setItem(key, value));
    refused.delete(key);
  } catch (error) {
    console.log(`The phone has not stored "${key}":`, error);
    refused.set(key, value);
  }
}

/** Plain texts by key. Nothing secret belongs here. */
export async function getItem(key: string): Promise<string | null> {
  const value = refused.get(key);
  return value === undefined ? AsyncStorage.getItem(key) : value;
}

/** Never rejects, nor does a removal. */
export const setItem = (key: string, value: string): Promise<void> => write(key, value);
export const removeItem = (key: string): Promise<void> => write(key, null);

export async function getAllKeys(): Promise<string[]> {
  const keys = new Set([...(await AsyncStorage.getAllKeys()), ...refused.keys()]);
  return [...keys].filter((key) => refused.get(key) !== null);
}
