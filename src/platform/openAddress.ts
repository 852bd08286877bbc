import { Linking } from 'react-native';
import { outsideUrl } from './pageUrl';

/**
 * Opens a page in the phone's browser, or an app's page in the store. Resolves to false if that is impossible or the text
 * is neither.
 */
export async function openAddress(address: string): Promise<boolean> {
  const url = outsideUrl(address);
  if (url === undefined) return false;
  return Linking.openURL(url).then(
    () => true,
    () => false,
  );
}
