import {getStringAsync, setStringAsync} from 'expo-clipboard';

/** The empty text also when the clipboard may not be read. */
export async function readClipboard(): Promise<string> {
  try {
    return await getStringAsync();
  } catch {
    return '';
  }
}

/** Answers whether the text is there now: a browser may refuse. */
export async function writeClipboard(text: string): Promise<boolean> {
  try {
    return await setStringAsync(text);
  } catch {
    return false;
  }
}
