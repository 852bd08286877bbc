import { setStringAsync } from 'expo-clipboard';

/** Resolves to whether the text was copied. */
export function copyText(text: string): Promise<boolean> {
  return setStringAsync(text).catch(() => false);
}
