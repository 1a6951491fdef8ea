import { cbc } from '@noble/ciphers/aes.js';
import { md5 } from '@noble/hashes/legacy.js';
import { randomBytes, utf8ToBytes } from '@noble/hashes/utils.js';

const BLOCK = 16;
const KEY_SIZES = [16, 24, 32];

const toBase64 = (bytes: Uint8Array) => btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
const fromBase64 = (text: string) => Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));

function keyBytes(key: string): Uint8Array {
  const bytes = utf8ToBytes(key);
  return KEY_SIZES.includes(bytes.length) ? bytes : md5(bytes);
}
const vectorBytes = (iv: string) => utf8ToBytes(iv).subarray(0, BLOCK);

/**
 * AES-CBC with PKCS #7 padding, encoded as Base64. A key of 16, 24 or 32 bytes is used directly, any other through its
 * MD5 digest. Without `iv`, a random one is generated and prepended to the cipher text.
 */
export class CryptoUtil {
  static aesEncrypt(text: string, key: string, iv?: string): string {
    const vector = iv ? vectorBytes(iv) : randomBytes(BLOCK);
    const sealed = cbc(keyBytes(key), vector).encrypt(utf8ToBytes(text));
    return toBase64(iv ? sealed : Uint8Array.from([...vector, ...sealed]));
  }

  /** Throws when the cipher text is damaged or was made with another key. */
  static aesDecrypt(cipherText: string, key: string, iv?: string): string {
    const bytes = fromBase64(cipherText);
    const cipher = cbc(keyBytes(key), iv ? vectorBytes(iv) : bytes.slice(0, BLOCK));
    return new TextDecoder('utf-8', { fatal: true }).decode(cipher.decrypt(iv ? bytes : bytes.slice(BLOCK)));
  }
}
