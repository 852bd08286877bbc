import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

/**
 * Secrets in the phone's protected storage. No operation ever fails; what couldn't be stored lasts until
 * the app is closed.
 */

/** The protected storage can't list its entries, and on iOS it outlives the app: the names are kept beside them. */
const NAMES = 'names';

const unstored = new Map<string, string>();

export async function readSecret(name: string): Promise<string | undefined> {
  const value = await getItemAsync(entryOf(name)).catch(() => null);
  return value ?? unstored.get(name);
}

export async function storeSecret(name: string, value: string): Promise<void> {
  unstored.delete(name);
  try {
    const names = await storedNames();
    if (!names.includes(name)) await setItemAsync(NAMES, JSON.stringify([...names, name]));
    await setItemAsync(entryOf(name), value);
  } catch {
    await deleteItemAsync(entryOf(name)).catch(() => {});
    unstored.set(name, value);
  }
}

export async function removeSecret(name: string): Promise<void> {
  unstored.delete(name);
  await deleteItemAsync(entryOf(name)).catch(() => {});
}

export async function clearSecrets(): Promise<void> {
  unstored.clear();
  for (const name of await storedNames()) await removeSecret(name);
  await deleteItemAsync(NAMES).catch(() => {});
}

async function storedNames(): Promise<string[]> {
  try {
    return JSON.parse((await getItemAsync(NAMES)) ?? '[]');
  } catch {
    return [];
  }
}

/** The protected storage takes letters, digits, ".", "-" and "_" in a name. */
function entryOf(name: string): string {
  return `secret.${name.replace(/[^A-Za-z0-9]/gu, (sign) => `_${sign.codePointAt(0)?.toString(16)}_`)}`;
}
