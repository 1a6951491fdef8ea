import { GameConfig } from '../../QoC/GameConfig';
import type { BombardGameInfo } from '../../QoC/rows/modeRows';
import { userData } from '../../QoC/UserData';

/** Tells the components of a bombard level about the current level. */
export class bdBombardMgr {
  static readonly ins = new bdBombardMgr();

  /** Level 1 lobs its shells; on every later level one shell glides along a ricocheting line. */
  isLineMode(): boolean {
    return userData.curBombardGameLevel > 1;
  }

  /** The current level's row; empty if the level has none. */
  get gameInfo(): Partial<BombardGameInfo> {
    return GameConfig.getBombardGameInfo(userData.curBombardGameLevel) ?? {};
  }
}
