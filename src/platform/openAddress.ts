import { Linking } from 'react-native';
import { webPageUrl } from './pageUrl';

const STORE_ADDRESS = /^(market|itms-apps):/i;

/** Opens a page in the phone's browser. Resolves to false if that is impossible or the text is no web address. */
export function openAddress(address: string): Promise<boolean> {
  return open(webPageUrl(address));
}

/** The same for an app's page in the store, whose address may also have the store's own scheme. */
export function openStorePage(address: string): Promise<boolean> {
  return open(STORE_ADDRESS.test(address.trim()) ? address.trim() : webPageUrl(address));
}

async function open(url: string | undefined): Promise<boolean> {
  if (url === undefined) return false;
  return Linking.openURL(url).then(
    () => true,
    () => false,
  );
}
