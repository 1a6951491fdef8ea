import { view } from '#engine';
import { GameEvent } from '../../../data/sub4/assets/kv_battle_js/core/GameConst';
import { gameMgr } from '../../../data/sub4/assets/kv_battle_js/core/GameManager';
import { EventManager } from '../../../data/sub4/assets/QoLibs/core/EventManager';
import type { Battle, Strategy } from '../../../data/sub4/testing/playBattle';

/** An enemy this close to the right edge is half out of sight. */
const EDGE = 40;
/** Stray shots scratch the fortress long before the fight for it begins. */
const DENTED = 0.85;

/** How a battle went and how it felt. Times are seconds. */
export interface Fight {
  won: boolean;
  seconds: number;
  kills: number;
  income: number;
  pieces: number;
  firstKill: number;
  /** The most enemies on the screen at once. */
  crowd: number;
  /** Enemies that died at the right edge or beyond it. */
  unseenKills: number;
  bossSeconds: number;
  /** From the first real dent in the fortress to the end. */
  fortressSeconds: number;
}

/** Plays a battle to its result and looks over the player's shoulder. */
export async function watchBattle(battle: Battle, strategy: Strategy): Promise<Fight> {
  const seen = { firstKill: 0, crowd: 0, unseenKills: 0, bossSeconds: 0, fortressSeconds: 0 };
  const { hpBar } = battle.layer.enemyHouse;
  let lastGlance = 0;
  const onKill = ({ x }: { x: number }) => {
    seen.firstKill ||= gameMgr.gameTime;
    if (x > view.width / 2 - EDGE) seen.unseenKills++;
  };
  EventManager.instance.on(GameEvent.DROP_COIN, onKill, seen);
  const result = await battle.finish(() => {
    const { checkEnemies, gameTime } = gameMgr;
    const visible = checkEnemies.filter((enemy) => enemy.node.x < view.width / 2);
    seen.crowd = Math.max(seen.crowd, visible.length);
    if (visible.some((enemy) => enemy.isBoss())) seen.bossSeconds += gameTime - lastGlance;
    if (hpBar.node.active && hpBar.progress < DENTED) seen.fortressSeconds += gameTime - lastGlance;
    lastGlance = gameTime;
    strategy(battle);
  });
  EventManager.instance.offTarget(seen);
  return {
    ...seen,
    won: result.isWin,
    seconds: result.gameTime,
    kills: result.killEnemyNum,
    income: result.income,
    pieces: result.wpCountArr.reduce((sum, count) => sum + count, 0),
  };
}
