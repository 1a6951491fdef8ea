import { bytesToHex, randomBytes } from '@noble/hashes/utils.js';
import { ErrorCode, getSystemError } from '../../core/CustomError';
import type { HostStorage } from '../HostApi';
import { answer, refuse } from './answering';
import { deviceStore } from './deviceStore';
import { Shelf } from './Shelf';

const DEVICE_CODE_KEY = 'qo_device_code';
const shelf = new Shelf('qo_storage_keys');

/** Clearing removes only what this game wrote: the box's other games keep their saves on the same origin. */
export const browserStorage: HostStorage = {
  getStorageSync: (key) => shelf.read(key) ?? '',
  setStorage(options) {
    if (shelf.write(options.key, options.data)) answer(options, undefined);
    else refuse(options, getSystemError(ErrorCode.STORE_FULL));
  },
  removeStorageSync: (key) => shelf.remove(key),
  clearStorageSync: () => shelf.clear(),
};

/** A web view has no account, so a server knows the player by this code. It outlasts a clearing of the storage. */
export function deviceCode(): string {
  const known = deviceStore.read(DEVICE_CODE_KEY);
  if (known) return known;
  const code = bytesToHex(randomBytes(16));
  deviceStore.write(DEVICE_CODE_KEY, code);
  return code;
}
