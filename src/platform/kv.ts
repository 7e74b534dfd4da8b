import Storage from 'expo-sqlite/kv-store';

export const get = (key: string): Promise<string | null> => Storage.getItem(key);
export const set = (key: string, text: string): Promise<void> => Storage.setItem(key, text);
export const keys = (): Promise<string[]> => Storage.getAllKeys();
export async function remove(key: string): Promise<void> {
  await Storage.removeItem(key);
}
