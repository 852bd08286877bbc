import { phoneBase } from './phoneBase.web';

/** Apart from `storage`, so that erasing one leaves the other. */
const prefix = `sync|${phoneBase}|`;

export function storeSync(key: string, value: string): void {
  try {
    localStorage.setItem(prefix + key, value);
  } catch {
    // The choice lasts until the page is closed.
  }
}

export function getSync(key: string): string | undefined {
  try {
    return localStorage.getItem(prefix + key) ?? undefined;
  } catch {
    return undefined;
  }
}
