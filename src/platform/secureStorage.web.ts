import { phoneBase } from './phoneBase.web';

/**
 * Secrets in the browser: encrypted with a key that scripts can use but never read. Where the browser offers
 * no encryption they last until the page is closed.
 */
const prefix = `secret|${phoneBase}|`;

const unstored = new Map<string, string>();
let key: Promise<CryptoKey> | undefined;

export async function readSecret(name: string): Promise<string | undefined> {
  const inMemory = unstored.get(name);
  if (inMemory !== undefined) return inMemory;
  try {
    const stored = localStorage.getItem(prefix + name);
    if (stored === null) return undefined;
    const bytes = Uint8Array.from(atob(stored), (sign) => sign.charCodeAt(0));
    const algorithm = { name: 'AES-GCM', iv: bytes.subarray(0, 12) };
    return new TextDecoder().decode(
      await crypto.subtle.decrypt(algorithm, await theKey(), bytes.subarray(12)),
    );
  } catch {
    return undefined;
  }
}

export async function storeSecret(name: string, value: string): Promise<void> {
  try {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const text = new TextEncoder().encode(value);
    const encrypted = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await theKey(), text);
    localStorage.setItem(prefix + name, btoa(String.fromCharCode(...iv, ...new Uint8Array(encrypted))));
    unstored.delete(name);
  } catch {
    await removeSecret(name);
    unstored.set(name, value);
  }
}

export async function removeSecret(name: string): Promise<void> {
  unstored.delete(name);
  try {
    localStorage.removeItem(prefix + name);
  } catch {
    // Nothing was kept.
  }
}

function theKey(): Promise<CryptoKey> {
  key ??= loadKey();
  return key;
}

async function loadKey(): Promise<CryptoKey> {
  const algorithm = { name: 'AES-GCM', length: 256 };
  const fresh = await crypto.subtle.generateKey(algorithm, false, ['encrypt', 'decrypt']);
  const database = await openDatabase();
  return new Promise((resolve, reject) => {
    const keys = database.transaction('keys', 'readwrite').objectStore('keys');
    const stored = keys.get(phoneBase);
    stored.onerror = () => reject(stored.error);
    stored.onsuccess = () => {
      if (!stored.result) keys.put(fresh, phoneBase);
      resolve(stored.result ?? fresh);
    };
  });
}

function openDatabase(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open('protected storage', 1);
    request.onupgradeneeded = () => request.result.createObjectStore('keys');
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}
