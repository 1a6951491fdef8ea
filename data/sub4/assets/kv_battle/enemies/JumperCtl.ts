// Not used by any screen yet: for a battle whose enemies react to `fackBack`.

import { Component } from '#engine';
import { gameMgr } from '../core/GameManager';

const HIGH_PILE = 130;

/** At random intervals, calls `fackBack` on the enemy at the bottom of a high pile. */
export class JumperCtl extends Component {
  private _linshiTime = 1;

  override update(dt: number): void {
    if ((this._linshiTime -= dt * gameMgr.gameSpeed) >= 0) return;
    this._linshiTime = 0.1 + 2 * Math.random();
    this.checkEnemyToBack();
  }

  checkEnemyToBack(): void {
    const { leftBotNode, offY } = gameMgr.getLowNearlyEnemy();
    if (offY > HIGH_PILE) leftBotNode?.fackBack();
  }
}
