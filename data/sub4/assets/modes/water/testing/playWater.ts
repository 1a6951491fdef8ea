// Plays one whole game of a water level and measures it.
import { seededRandom } from '#engine/math/seededRandom';
import type { WarOptions } from '../../../../testing/bootWar';
import { doesNothing, startMode } from '../../../../testing/playMode';
import { gameMgr } from '../../../kv_battle/core/GameManager';
import { MINI_MODES } from '../../../QoC/miniModes';
import { cannon, fire, swimmers, WATER_PLAYERS } from './players';

/** A game with more rounds, or a round with more frames, counts as hanging and fails the run. */
const [MOST_ROUNDS, LONGEST_ROUND] = [40, 15 * 60];
/** Long enough for the cannon's slide and for a whole row to enter. */
const FRAMES_BETWEEN_ROUNDS = 52;

export interface WaterGame {
  won: boolean;
  rounds: number;
  /** The most enemies that were in the water at once. */
  crowd: number;
  /** The battle time, for a player who takes no time to think. */
  seconds: number;
  bestStreak: number;
}

export async function playWater(
  level: number,
  player: string,
  options: WarOptions & { seed: number },
): Promise<WaterGame> {
  const visit = await startMode(MINI_MODES.water, { ...options, level });
  const [{ stage }, shooter, random] = [visit.war, cannon(), seededRandom(options.seed * 7919)];
  let [rounds, crowd] = [0, 0];
  for (stage.step(FRAMES_BETWEEN_ROUNDS); !gameMgr.isEnd; stage.step(FRAMES_BETWEEN_ROUNDS)) {
    if (++rounds > MOST_ROUNDS) throw new Error(`Level ${level} does not end (seed ${options.seed})`);
    crowd = Math.max(crowd, swimmers().length);
    fire(stage, WATER_PLAYERS[player](random));
    let hasFired = false;
    for (let frames = 0; !hasFired || shooter._Rounding; frames++) {
      if (frames > LONGEST_ROUND) throw new Error(`A round of level ${level} does not end (seed ${options.seed})`);
      stage.step();
      hasFired ||= shooter._Rounding;
    }
  }
  const { isWin } = await visit.finish(doesNothing, 0);
  return { won: isWin, rounds, crowd, seconds: gameMgr.gameTime, bestStreak: gameMgr.dfMaxKill };
}
