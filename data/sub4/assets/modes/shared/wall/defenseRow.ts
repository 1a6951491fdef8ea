import { GameConfig } from '../../../QoC/GameConfig';
import type { DfGameInfo } from '../../../QoC/rows/modeRows';
import { needed } from '../../../QoC/rows/needed';
import { userData } from '../../../QoC/UserData';

/** The row of the player's current defense level. */
export const defenseRow = (): DfGameInfo =>
  needed(GameConfig.getDfGameInfo(userData.curDfGameLevel), 'dfGame', userData.curDfGameLevel);
