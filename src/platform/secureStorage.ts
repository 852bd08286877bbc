import {
  deleteItemAsync,
  getItemAsync,
  setItemAsync,
  WHEN_UNLOCKED_THIS_DEVICE_ONLY,
} from 'expo-secure-store';
import { getSync, storeSync } from './syncStorage';

/**
 * Secrets in the phone's protected storage. No operation ever fails; what couldn't be stored lasts until
 * the app is closed.
 */

/** An entry with the names of the others: the storage can't list them, and on iOS they survive an uninstall. */
const NAMES = 'names';

/** Kept in the normal storage, which is deleted with the app. */
const INSTALLED = 'SecretsAreOwn';
/** Secrets aren't restored from a backup on another phone. */
const THIS_DEVICE = { keychainAccessible: WHEN_UNLOCKED_THIS_DEVICE_ONLY };

const unstored = new Map<string, string>();
let leftoversGone: Promise<void> | undefined;

/** After a fresh install, first removes the secrets of the previous one. */
function withoutLeftovers(): Promise<void> {
  leftoversGone ??= getSync(INSTALLED)
    ? Promise.resolve()
    : removeStored().then(() => storeSync(INSTALLED, 'true'));
  return leftoversGone;
}

export async function readSecret(name: string): Promise<string | undefined> {
  await withoutLeftovers();
  const value = await getItemAsync(entryOf(name)).catch(() => null);
  return value ?? unstored.get(name);
}

export async function storeSecret(name: string, value: string): Promise<void> {
  await withoutLeftovers();
  unstored.delete(name);
  try {
    const names = await storedNames();
    if (!names.includes(name)) await setItemAsync(NAMES, JSON.stringify([...names, name]), THIS_DEVICE);
    await setItemAsync(entryOf(name), value, THIS_DEVICE);
  } catch {
    await deleteItemAsync(entryOf(name)).catch(() => {});
    unstored.set(name, value);
  }
}

export async function removeSecret(name: string): Promise<void> {
  await withoutLeftovers();
  unstored.delete(name);
  await deleteItemAsync(entryOf(name)).catch(() => {});
}

async function removeStored(): Promise<void> {
  for (const name of await storedNames()) await deleteItemAsync(entryOf(name)).catch(() => {});
  await deleteItemAsync(NAMES).catch(() => {});
}

async function storedNames(): Promise<string[]> {
  try {
    return JSON.parse((await getItemAsync(NAMES)) ?? '[]');
  } catch {
    return [];
  }
}

/** A name may only have letters, digits, ".", "-" and "_". */
function entryOf(name: string): string {
  return `secret.${name.replace(/[^A-Za-z0-9]/gu, (sign) => `_${sign.codePointAt(0)?.toString(16)}_`)}`;
}
