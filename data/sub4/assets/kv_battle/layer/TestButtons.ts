import { Component } from '#engine';
import { EventManager } from '../../QoLibs/core/EventManager';
import { qo } from '../../QoLibs/host/qo';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { enemyKinds } from '../waves/WaveSchedule';
import type { WaveSpawner } from '../waves/WaveSpawner';

const TAPS_TO_WIN = 6;
const SERIES_MS = 1000;

/** A developer's shortcuts. The node is shown only when the page's `debug` setting is on. */
export class TestButtons extends Component {
  spawner!: WaveSpawner;
  private _gmNum = 0;
  private _gmTime = 0;

  override start(): void {
    this.node.active = qo.gameConfig.debug;
  }

  /** Six quick taps win the battle. */
  onBtnGMWin(): void {
    const now = TimeUtil.getTime();
    if (now - this._gmTime > SERIES_MS) [this._gmNum, this._gmTime] = [0, now];
    if (++this._gmNum < TAPS_TO_WIN || !gameMgr.gameInit || gameMgr.isEnd) return;
    EventManager.instance.emit(GameEvent.GAME_END, true);
    gameMgr.gameWin();
  }

  /** Spawns 6 to 10 of the level's enemies at once. */
  onBtnGM(): void {
    const kinds = gameMgr.gameInit ? enemyKinds(gameMgr.rules.waves.initRule) : [];
    if (kinds.length === 0) return;
    for (let left = RandomUtil.randomInt(6, 11); left > 0; left--) {
      this.spawner._createEnemy(kinds[RandomUtil.randomInt(kinds.length)], 0, false, true);
    }
  }
}
