import { Logger } from '../assets/QoLibs/core/Logger';
import { TypeUtil } from '../assets/QoLibs/core/TypeUtil';
import { deviceStore } from '../assets/QoLibs/host/browser/deviceStore';
import { parseJson } from '../assets/QoLibs/text/parseJson';

/** The stand-in server's data on the device's one player. */
export interface Account {
  user_id: number;
  /** The time of the registration, in seconds. */
  add_time: number;
  login_num: number;
  archive: Record<string, unknown>;
}

export const ACCOUNT_KEY = 'kv_server_account';
export const SPARE_KEY = 'kv_server_account_spare';

function isAccount(value: unknown): value is Account {
  return (
    TypeUtil.isObject(value) &&
    [value.user_id, value.add_time, value.login_num].every(TypeUtil.isAmount) &&
    TypeUtil.isRecord(value.archive)
  );
}

export function readAccount(): Account | null {
  for (const key of [ACCOUNT_KEY, SPARE_KEY]) {
    const text = deviceStore.read(key);
    const account = parseJson(text);
    if (isAccount(account)) return account;
    if (text !== null) Logger.error('存档已损坏', key);
  }
  return null;
}

/**
 * Writes the account as one entry, so that a killed page leaves either the old or the new state, and then a spare copy
 * against damage. Returns false when the storage is full.
 */
export function writeAccount(account: Account): boolean {
  const text = JSON.stringify(account);
  if (deviceStore.write(ACCOUNT_KEY, text)) {
    deviceStore.write(SPARE_KEY, text);
    return true;
  }
  // The storage is full: delete the spare to make room, or the main entry if that one is damaged.
  deviceStore.remove(isAccount(parseJson(deviceStore.read(ACCOUNT_KEY))) ? SPARE_KEY : ACCOUNT_KEY);
  return deviceStore.write(ACCOUNT_KEY, text);
}
