import { GameConfig } from '../../QoC/GameConfig';
import type { DropGameInfo } from '../../QoC/rows/modeRows';
import { needed } from '../../QoC/rows/needed';
import { userData } from '../../QoC/UserData';

/** The row of the level that is being played. */
export const dropLevel = (): DropGameInfo =>
  needed(GameConfig.getDropGameInfo(userData.curDropGameLevel), 'dropGame', userData.curDropGameLevel);
