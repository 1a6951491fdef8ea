// Plays the dungeons headless: for tests and the balance tool.
import { gameMgr } from '../assets/kv_battle/core/GameManager';
import { dungeonEntry } from '../assets/kv_main/dungeons/dungeonEntry';
import { enterBattle } from '../assets/kv_main/enterBattle';
import type { Dungeon } from '../assets/QoC/dungeons';
import { bootWar, type War, type WarOptions } from './bootWar';
import { DUNGEONS_OPEN } from './dungeonRecord';
import { Battle, type Strategy } from './playBattle';

/** Runs until a dungeon battle that is already being entered has started. */
export async function untilDungeonRuns(war: War): Promise<Battle> {
  await war.stage.until(() => gameMgr?.gameInit);
  return new Battle(war, 'BossResultPopup');
}

/** Enters from the home through the real entry, ignoring level locks and the entries left. */
export function enterDungeon(war: War, dungeon: Dungeon, level = 1): Promise<Battle> {
  void enterBattle(dungeonEntry(dungeon, level, false));
  return untilDungeonRuns(war);
}

/** Boots the game with `options.record` laid over `DUNGEONS_OPEN`, and starts a dungeon battle. */
export async function startDungeon(dungeon: Dungeon, level = 1, options: WarOptions = {}): Promise<Battle> {
  return enterDungeon(await bootWar({ ...options, record: { ...DUNGEONS_OPEN, ...options.record } }), dungeon, level);
}

/** In the titan dungeon: buys soldiers in this order of slots, round and round, and waits for each until he can be paid. */
export function sendsInTurn(...order: number[]): Strategy {
  let turn = 0;
  return ({ war, layer }) => {
    const slot = order[turn % order.length];
    if (gameMgr.getTitanSolders()[slot].food > gameMgr.foodNum) return;
    war.stage.tap(layer.fireButtons.fireBtnArr[slot].node);
    turn++;
  };
}
