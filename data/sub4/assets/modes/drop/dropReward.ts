import { GameConfig } from '../../QoC/GameConfig';
import { userData } from '../../QoC/UserData';
import type { ModeOutcome } from '../shared/ModeResultPopup';

export interface DropResult extends ModeOutcome {
  /** Stars won at lock gates. */
  obstacleNum: number;
  /** Soldiers left. */
  sodierNum: number;
  /** Seconds since the fall began. */
  gameTime: number;
}

const USUAL_COINS = 100;
/** This many stars are worth as much as the base reward. */
const STARS_PER_WIN = 15;

/** The coins for a win. They scale with the player's main level and energy speed, so the reward stays worthwhile. */
export function dropReward({ sodierNum, obstacleNum }: Omit<DropResult, 'reward'>, enemyNum: number): number {
  const row = GameConfig.getBattleInfo(userData.level, userData.timeline);
  const base = row?.rewardCoin || USUAL_COINS;
  const energy = row?.energyLevel ? Math.max(1, userData.foodSpeedLv) / row.energyLevel : 1;
  const survivors = enemyNum > 0 ? sodierNum / enemyNum : 0;
  return Math.floor(base * energy * (1 + survivors)) + Math.floor((obstacleNum * base * energy) / STARS_PER_WIN);
}
