import { GameConfig } from '../../../QoC/GameConfig';
import type { DfGameInfo } from '../../../QoC/rows/modeRows';
import { needed } from '../../../QoC/rows/needed';
import { userData } from '../../../QoC/UserData';

/** The row of a defense level, by default the player's current one. */
export const defenseRow = (level = userData.curDfGameLevel): DfGameInfo =>
  needed(GameConfig.getDfGameInfo(level), 'dfGame', level);
