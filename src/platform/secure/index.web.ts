// Browsers have no secure store. Only development runs there, so a session's memory will do.
const prefix = 'secure.';
export const getItem = async (key: string): Promise<string | null> => sessionStorage.getItem(prefix + key);
export const setItem = async (key: string, value: string): Promise<void> => sessionStorage.setItem(prefix + key, value);
export const removeItem = async (key: string): Promise<void> => sessionStorage.removeItem(prefix + key);
