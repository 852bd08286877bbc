import { phoneBase } from './phoneBase.web';

/** Another prefix than in `storage`, so that clearing one doesn't affect the other. */
const prefix = `sync|${phoneBase}|`;

export function storeSync(key: string, value: string): void {
  try {
    localStorage.setItem(prefix + key, value);
  } catch {
    // The value lasts until the page is closed.
  }
}

export function getSync(key: string): string | undefined {
  try {
    return localStorage.getItem(prefix + key) ?? undefined;
  } catch {
    return undefined;
  }
}
