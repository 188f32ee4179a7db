/*
 * Passes plain text to and from the system clipboard; `copy` resolves to the library's own success
 * flag.
 */
import { getStringAsync, setStringAsync } from 'expo-clipboard';

export const copy = async (text: string): Promise<boolean> => setStringAsync(text);
export const paste = (): Promise<string> => getStringAsync();
