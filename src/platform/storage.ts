import AsyncStorage from '@react-native-async-storage/async-storage';

/** What the app keeps between runs. No operation ever fails: a lost write or read counts as "not there". */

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
