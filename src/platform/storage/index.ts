import AsyncStorage from '@react-native-async-storage/async-storage';

// A full phone refuses each write. Nothing that the user does may end for that: what was refused counts until it is removed or the app ends.
const unstored = new Map<string, string>();

/** Plain texts by key. Nothing secret belongs here. */
export const getItem = async (key: string): Promise<string | null> => unstored.get(key) ?? (await AsyncStorage.getItem(key));

/** Never rejects. */
export async function setItem(key: string, value: string): Promise<void> {
  try {
    await AsyncStorage.setItem(key, value);
    unstored.delete(key);
  } catch (error) {
    console.log(`The phone has not stored "${key}":`, error);
    unstored.set(key, value);
  }
}

// What the phone is asked it answers in turn, so a write that is still under way is gone as well.
export const removeItem = (key: string): Promise<void> => AsyncStorage.removeItem(key).finally(() => unstored.delete(key));
export const getAllKeys = async (): Promise<string[]> => [...new Set([...(await AsyncStorage.getAllKeys()), ...unstored.keys()])];
