import AsyncStorage from '@react-native-async-storage/async-storage';

/** Persistent storage. Never throws: a failed write is lost, and a failed read returns undefined. */

export async function storeItem(key: string, value: string): Promise<void> {
  await AsyncStorage.setItem(key, value).catch(ignore);
}

export async function getItem(key: string): Promise<string | undefined> {
  const value = await AsyncStorage.getItem(key).catch(ignore);
  return value ?? undefined;
}

export async function removeItem(key: string): Promise<void> {
  await AsyncStorage.removeItem(key).catch(ignore);
}

export async function clearStorage(): Promise<void> {
  await AsyncStorage.clear().catch(ignore);
}

function ignore(): void {}
