import { view } from '#engine';
import { GameEvent } from '../../../data/sub4/assets/kv_battle/core/GameConst';
import { gameMgr } from '../../../data/sub4/assets/kv_battle/core/GameManager';
import { layerMgr } from '../../../data/sub4/assets/kv_battle/core/LayerHelper';
import { GameBg } from '../../../data/sub4/assets/kv_battle/stage/GameBg';
import { DailyTaskType, GameConfig } from '../../../data/sub4/assets/QoC/GameConfig';
import { userData, UserEvent } from '../../../data/sub4/assets/QoC/UserData';
import { EventManager } from '../../../data/sub4/assets/QoLibs/core/EventManager';
import type { Battle, Strategy } from '../../../data/sub4/testing/playBattle';
import { sum } from './figures';

/** An enemy this close to the right edge is half out of sight. */
const EDGE = 40;
/** The fight for the fortress starts below this share of its hit points: stray shots damage it much earlier. */
const DENTED = 0.85;
/** The seconds in which a battle must catch the player's interest. */
const OPENING = 10;

/** How a battle went and how it felt. Times are seconds. */
export interface Fight {
  won: boolean;
  seconds: number;
  kills: number;
  income: number;
  pieces: number;
  /** Pieces that the enemies broke. */
  piecesLost: number;
  /** The share of the hero's hit points that was lost. */
  wounds: number;
  /** Kills in the first ten seconds. */
  earlyKills: number;
  /**
   * Seconds with no living enemy on screen and no fortress under fire: the total, and the longest stretch except the
   * pause before the horde.
   */
  emptySeconds: number;
  longestEmpty: number;
  /** When that stretch ended. */
  longestEmptyAt: number;
  /** The share of the way to the fortress that the convoy covered. */
  journey: number;
  /** The share of kills that the result shows. */
  killShare: number;
  /** The most enemies on the screen at once. */
  crowd: number;
  /** Enemies that died at the right edge or beyond it. */
  unseenKills: number;
  bossSeconds: number;
  /** Seconds from the fortress falling below `DENTED` to the end. */
  fortressSeconds: number;
  /** What the battle would add to each daily task, by `taskKey`. */
  taskGains: Record<string, number>;
}

export const taskKey = (type: DailyTaskType, unitType = -1): string => `${type}/${Math.max(0, unitType)}`;

/** Plays a battle to its result and measures it. */
export async function watchBattle(battle: Battle, strategy: Strategy): Promise<Fight> {
  const seen = {
    earlyKills: 0,
    emptySeconds: 0,
    longestEmpty: 0,
    longestEmptyAt: 0,
    crowd: 0,
    unseenKills: 0,
    bossSeconds: 0,
    fortressSeconds: 0,
  };
  const { hpBar } = battle.layer.enemyHouse;
  const heroBar = layerMgr.heroCar.hpBar;
  const journeyBar = layerMgr.bg.requireComponent(GameBg).progress;
  const { initRule, round } = GameConfig.getBattleInfo(userData.selectLevel, userData.timeline)!;
  const hordeSize = initRule[round - 1][1];
  let [lastGlance, lastCompany] = [0, 0];
  const onKill = ({ x }: { x: number }) => {
    if (gameMgr.gameTime <= OPENING) seen.earlyKills++;
    if (x > view.width / 2 - EDGE) seen.unseenKills++;
    // A lone enemy can come and die between two glances.
    if (x < view.width / 2) lastCompany = gameMgr.gameTime;
  };
  EventManager.instance.on(GameEvent.DROP_COIN, onKill, seen);
  const taskGains: Fight['taskGains'] = {};
  const gain = (key: string, amount: number) => (taskGains[key] = (taskGains[key] ?? 0) + amount);
  const onTask = (type: DailyTaskType, value = 1) => {
    if (type === DailyTaskType.CREATE) gain(taskKey(type, value), 1);
    gain(taskKey(type), type === DailyTaskType.CREATE ? 1 : value);
  };
  EventManager.instance.on(UserEvent.DAILY_TASK, onTask, seen);
  const result = await battle.finish(() => {
    const { checkEnemies, gameTime } = gameMgr;
    const visible = checkEnemies.filter((enemy) => enemy.node.x < view.width / 2);
    seen.crowd = Math.max(seen.crowd, visible.length);
    if (visible.some((enemy) => enemy.isBoss())) seen.bossSeconds += gameTime - lastGlance;
    const besieged = hpBar.node.active && hpBar.progress < DENTED;
    if (besieged) seen.fortressSeconds += gameTime - lastGlance;
    if (visible.length > 0 || besieged) lastCompany = gameTime;
    else seen.emptySeconds += gameTime - lastGlance;
    // A few runners may arrive and die well before the horde itself.
    const hordeIsComing = gameMgr.enemyHordesSum > 0.8 * hordeSize;
    if (!hordeIsComing && gameTime - lastCompany > seen.longestEmpty)
      Object.assign(seen, { longestEmpty: gameTime - lastCompany, longestEmptyAt: gameTime });
    lastGlance = gameTime;
    strategy(battle);
  });
  EventManager.instance.offTarget(seen);
  const pieces = sum(result.wpCountArr);
  return {
    ...seen,
    taskGains,
    won: result.isWin,
    seconds: result.gameTime,
    kills: result.killEnemyNum,
    journey: journeyBar.progress,
    killShare: result.killEnemyNum / result.enemySum,
    income: result.income,
    pieces,
    piecesLost: pieces - sum(result.wpCountArr.map((_, car) => gameMgr.getCarEquipNum(car))),
    wounds: result.isWin ? 1 - heroBar.progress : 1,
  };
}
