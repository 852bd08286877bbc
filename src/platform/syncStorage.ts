import { createMMKV } from 'react-native-mmkv';

/** Synchronous storage, for the few values that the first frame needs. For all others, use `storage`. */
const storage = createMMKV();

export function storeSync(key: string, value: string): void {
  storage.set(key, value);
}

export function getSync(key: string): string | undefined {
  return storage.getString(key);
}
