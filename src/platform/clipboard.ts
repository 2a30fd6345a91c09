import * as Clipboard from 'expo-clipboard';

/** Works in the browser too. False when the system refuses. */
export async function copyText(text: string): Promise<boolean> {
  try {
    return await Clipboard.setStringAsync(text);
  } catch {
    return false;
  }
}
