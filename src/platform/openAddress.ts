import { Linking } from 'react-native';
import { webPageUrl } from './pageUrl';

/** Opens a page in the phone's browser. False when the text is no web address or nothing could open it. */
export async function openAddress(address: string): Promise<boolean> {
  const page = webPageUrl(address);
  if (page === undefined) return false;
  return Linking.openURL(page).then(
    () => true,
    () => false,
  );
}
