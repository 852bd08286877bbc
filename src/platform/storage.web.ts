import { phoneBase } from './phoneBase.web';

/** The browser's storage, with a prefix for each simulated phone. */
const prefix = `${phoneBase}|`;

export async function storeItem(key: string, value: string): Promise<void> {
  try {
    localStorage.setItem(prefix + key, value);
  } catch {
    // The storage is full or disabled, and the value is lost.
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
