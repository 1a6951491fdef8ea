import { GameAudio } from '../../kv_battle/core/GameAudio';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import type { ThrowBoomVo } from '../../kv_battle/core/payloads';
import { PoolKey } from '../../kv_battle/core/poolKeys';
import { EffectLayer } from '../../kv_battle/effects/EffectLayer';
import { SpAnimListener } from '../../kv_battle/effects/SpAnimListener';
import type { BaseEnemy } from '../../kv_battle/enemies/BaseEnemy';
import { SoundsName } from '../../QoC/SoundsName';
import { EventManager } from '../../QoLibs/core/EventManager';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';

/** Kills less than this many seconds apart form a streak. */
const STREAK_GAP = 0.4;
/** The blast range that the explosion's picture covers at scale 1. */
const DRAWN_RANGE = 110;

/** Shows the explosions of the cannon's shells, deals their damage, and counts their kills into streaks. */
export class ShellEffects extends EffectLayer {
  private _lastKillTime = 0;
  /** The kills of the open streak, not counting the first. */
  private _killNums = 0;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.BATTLE_THROW_BOOM, this.showRowBoom);
  }

  /** The victims are chosen now and hit in the next frame, outside the physics step. */
  showRowBoom({ id, wPos, range, dmg }: ThrowBoomVo): void {
    const explosion = this.place(PoolKey.boom(id), SpAnimListener, wPos, true);
    explosion?.node.setScale(range / DRAWN_RANGE);
    explosion?.play();
    GameAudio.instance.play(SoundsName.SHELL_BLAST);
    const victims = gameMgr.getInManhattanRangeEnemies(wPos, range, range, true);
    this.scheduleOnce(() => this.hurt(victims, dmg));
  }

  private hurt(victims: readonly BaseEnemy[], share: number): void {
    for (const victim of victims) if (victim.isAlive() && victim.attackedByPercent(share)) this.countKill();
  }

  private countKill(): void {
    const now = TimeUtil.runningTime;
    const goesOn = now - this._lastKillTime < 1000 * STREAK_GAP;
    this._lastKillTime = now;
    if (!goesOn) {
      // `closeStreak` waits in frame time, which falls behind the clock when frames are slow.
      if (this._killNums > 0) this.closeStreak();
      return;
    }
    EventManager.instance.emit(GameEvent.KILL_ENEMY, { killNum: ++this._killNums, lastKill: false });
    this.schedule(this.closeStreak, STREAK_GAP, 1);
  }

  private closeStreak(): void {
    this.unschedule(this.closeStreak);
    EventManager.instance.emit(GameEvent.KILL_ENEMY, { killNum: this._killNums, lastKill: true });
    this._killNums = 0;
  }
}
