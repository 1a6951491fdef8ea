import { GameConfig } from '../../QoC/GameConfig';
import type { BombardGameInfo } from '../../QoC/rows/modeRows';
import { userData } from '../../QoC/UserData';

/** What the parts of a bombard level ask about the level that is being played. */
export class bdBombardMgr {
  static readonly ins = new bdBombardMgr();

  /** Level 1 lobs its shells; on every later level one shell glides along a ricocheting line. */
  isLineMode(): boolean {
    return userData.curBombardGameLevel > 1;
  }

  /** A level without a row plays as one whose row has no fields. */
  get gameInfo(): Partial<BombardGameInfo> {
    return GameConfig.getBombardGameInfo(userData.curBombardGameLevel) ?? {};
  }
}
