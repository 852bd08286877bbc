import { phoneBase } from './phoneBase.web';

/** The browser's storage, one name space for each phone-sized frame. */
const prefix = `${phoneBase}|`;

export async function storeItem(key: string, value: string): Promise<void> {
  try {
    localStorage.setItem(prefix + key, value);
  } catch {
    // A full or forbidden storage loses the value, as a phone's does.
  }
}

export async function getItem(key: string): Promise<string | undefined> {
  try {
    return localStorage.getItem(prefix + key) ?? undefined;
  } catch {
    return undefined;
  }
}

export async function removeItem(key: string): Promise<void> {
  try {
    localStorage.removeItem(prefix + key);
  } catch {
    // Nothing was kept.
  }
}

export async function clearStorage(): Promise<void> {
  try {
    for (const key of Object.keys(localStorage)) {
      if (key.startsWith(prefix)) localStorage.removeItem(key);
    }
  } catch {
    // Nothing was kept.
  }
}
