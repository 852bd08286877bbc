import { cbc } from '@noble/ciphers/aes.js';
import { ENVIRONMENT } from '@/constants/environment';
import { base64ToBytes, bytesToBase64 } from './base64';

/** The servers also use the key as the initialisation vector. */
const key = new TextEncoder().encode(ENVIRONMENT.REQUEST_KEY);

/** AES in CBC mode with PKCS#7 padding, as Base64. */
export function encryptText(text: string): string {
  return bytesToBase64(cbc(key, key).encrypt(new TextEncoder().encode(text)));
}

/** Throws when the text wasn't made with the same key. */
export function decryptText(text: string): string {
  return new TextDecoder().decode(cbc(key, key).decrypt(base64ToBytes(text)));
}
