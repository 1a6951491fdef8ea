import type { GameRecord } from '../assets/QoC/record/GameRecord';
import type { BasicsRecord } from '../assets/QoLibs/save/BasicsRecord';
import type { Account } from '../v2/accountFile';

export interface Preset {
  /** Overrides of a new player's record. */
  record?: Partial<GameRecord>;
  /** Overrides of the framework's part: volumes and counters. */
  base?: Partial<BasicsRecord>;
}

/** The `weakGuide` of a player who has finished every guide. */
export const ALL_GUIDES = 2 ** 31 - 1;

const prefixed = (prefix: string, part: object) => Object.entries(part).map(([key, value]) => [prefix + key, value]);

/** The storage entries of a device on which this player has played before. This file imports no game code. */
export function presetStorage({ record = {}, base = {} }: Preset): Record<string, string> {
  const archive = Object.fromEntries([...prefixed('game_', record), ...prefixed('base_', base)]);
  const account: Account = { user_id: 10_000_001, add_time: 1_750_000_000, login_num: 1, archive };
  return { kv_server_account: JSON.stringify(account) };
}
