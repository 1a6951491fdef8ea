import { bytesToHex, randomBytes } from '@noble/hashes/utils.js';
import { ErrorCode, getSystemError } from '../../core/CustomError';
import type { HostStorage } from '../HostApi';
import { answer, refuse } from './answering';
import { deviceStore } from './deviceStore';
import { Shelf } from './Shelf';

const DEVICE_CODE_KEY = 'qo_device_code';
const shelf = new Shelf('qo_storage_keys');

/** `clearStorageSync` removes only this game's keys: the box's other games keep their saves on the same origin. */
export const browserStorage: HostStorage = {
  getStorageSync: (key) => shelf.read(key) ?? '',
  setStorage(options) {
    if (shelf.write(options.key, options.data)) answer(options, undefined);
    else refuse(options, getSystemError(ErrorCode.STORE_FULL));
  },
  removeStorageSync: (key) => shelf.remove(key),
  clearStorageSync: () => shelf.clear(),
};

/** A random id that identifies the player to a server, as a web view has no account. Survives `clearStorageSync`. */
export function deviceCode(): string {
  const known = deviceStore.read(DEVICE_CODE_KEY);
  if (known) return known;
  const code = bytesToHex(randomBytes(16));
  deviceStore.write(DEVICE_CODE_KEY, code);
  return code;
}
