import { Component, type Skeleton, stopTweens } from '#engine';
import { GameEvent } from '../../../kv_battle/core/GameConst';
import type { spineEffectCtl } from '../../../kv_battle/effects/spineEffectCtl';
import ToolUtil from '../../../QoC/ToolUtil';
import { EventManager } from '../../../QoLibs/core/EventManager';

/** A unit of the ground fight. It has one life besides its shield charges, and takes at most one hit a round. */
export class battlerItem extends Component {
  objSpine!: Skeleton;
  effectCtl!: spineEffectCtl;
  /** Shield charges left: each absorbs one hit. */
  godModeTimes = 0;
  /** True from a hit until the next round. */
  hasHited = false;
  isAlive = true;

  playShow(seconds: number): void {
    this.effectCtl.doShow(seconds);
  }

  /** Takes one hit. Returns true if it kills the unit. */
  hited(): boolean {
    if (this.hasHited || !this.isAlive) return false;
    this.hasHited = true;
    if (this.godModeTimes > 0) this.godModeTimes--;
    else this.playDie();
    return !this.isAlive;
  }

  run(): void {
    // Vary the speed, so that the units do not run in lockstep.
    this.objSpine.timeScale = 0.85 + 0.3 * Math.random();
    this.objSpine.set('zou', true);
  }

  win(): void {
    this.objSpine.set('shengli', true);
  }

  private playDie(): void {
    this.isAlive = false;
    EventManager.instance.emit(GameEvent.SHAKE);
    this.effectCtl.doFlash();
    stopTweens(this.node);
    this.objSpine.timeScale = 0.6 + 0.8 * Math.random();
    this.objSpine.playThen(`siwang${ToolUtil.randomNumber(2, 4)}`, () => this.node.destroy());
  }
}
