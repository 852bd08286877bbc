export interface ConfigEntry {
  key: string;
  value: string;
}

interface AppRecord {
  /** Assigned by the server when the app registers, and sent with every call. */
  appID?: string;
  /** The server's configuration, once it has loaded. */
  APPCONFIG?: readonly ConfigEntry[];
}

export const AppStore: AppRecord = {};

function find(key: string): string | undefined {
  return AppStore.APPCONFIG?.find((entry) => entry.key === key)?.value;
}

/** For texts that are shown unchanged. A missing one gives its key. */
export function getAppInfo(key: string): string {
  return find(key) ?? `Error. requested key is not available > ${key}`;
}

export function configText<Fallback extends string | undefined>(
  key: string,
  fallback: Fallback,
): string | Fallback {
  return find(key) ?? fallback;
}

/** A whole number; a missing or unreadable one gives the fallback. */
export function configNumber<Fallback extends number | undefined>(
  key: string,
  fallback: Fallback,
): number | Fallback {
  const value = Number.parseInt(find(key) ?? '', 10);
  return Number.isNaN(value) ? fallback : value;
}
