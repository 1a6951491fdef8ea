// Plays one whole game of a defense level and measures it.
import { seededRandom } from '#engine/math/seededRandom';
import type { WarOptions } from '../../../../testing/bootWar';
import { doesNothing, startMode } from '../../../../testing/playMode';
import { gameMgr } from '../../../kv_battle/core/GameManager';
import { layerMgr } from '../../../kv_battle/core/LayerHelper';
import type { BaseEnemy } from '../../../kv_battle/enemies/BaseEnemy';
import { MINI_MODES } from '../../../QoC/miniModes';
import { DefenseShooter } from '../DefenseShooter';
import { DEFENSE_PLAYERS, defensePlayer } from './players';

/** Seconds after which an unfinished game counts as hanging and fails the run. */
const LONGEST_GAME = 150;

export interface DefenseGame {
  won: boolean;
  /** The battle time, as the result popup shows it. */
  seconds: number;
  /** The share of the kills that shells made. */
  shelled: number;
  escapes: number;
  wallLeft: number;
  shellsLeft: number;
  bestStreak: number;
  /** True if the level was won by destroying the house while enemies were left. */
  byHouse: boolean;
}

export async function playDefense(
  level: number,
  player: string,
  options: WarOptions & { seed: number },
): Promise<DefenseGame> {
  const visit = await startMode(MINI_MODES.defense, { ...options, level });
  const { rules } = gameMgr;
  const bulletHit = rules.bulletHit!.bind(rules);
  let gunKills = 0;
  rules.bulletHit = (enemy: BaseEnemy) => {
    gunKills++;
    bulletHit(enemy);
  };
  await visit.play(defensePlayer(DEFENSE_PLAYERS[player], seededRandom(options.seed * 7919)), LONGEST_GAME);
  // Read the counters now: after a loss the enemies keep escaping.
  const { gameTime, killEnemyNum, escapeEnemyNum, enemySum, dfMaxKill } = gameMgr;
  const { isWin } = await visit.finish(doesNothing, 0);
  return {
    won: isWin,
    seconds: gameTime,
    shelled: 1 - gunKills / killEnemyNum,
    escapes: escapeEnemyNum,
    wallLeft: layerMgr.heroCar.hpBar.progress,
    shellsLeft: visit.layer.getComponentInChildren(DefenseShooter)!.getBombNum(),
    bestStreak: dfMaxKill,
    byHouse: isWin && killEnemyNum + escapeEnemyNum < enemySum,
  };
}
