import { Component, type Node, type Point, type TouchEvent, TouchType } from '#engine';
import { QoUtil } from '../../../QoLibs/net/QoUtil';
import { TimeUtil } from '../../../QoLibs/time/TimeUtil';

export interface AimedGun {
  changeRotation(location: Point, deltaY: number): void;
  /** Shows the share of the cool-down that has passed; 0 hides the bar. */
  dealCdPro(share: number): void;
}

/** In seconds. Whoever only taps has not understood how to aim and charge. */
const SHORTEST_HOLD = 0.25;

/**
 * A board whose gun is aimed by holding and dragging. The cool-down after a shot runs on the page's running time: every
 * server answer sets `TimeUtil.getTime` anew, which would cut it short or draw it out.
 */
export abstract class AimBoard extends Component {
  /** The touch area. */
  MoveNode!: Node;
  /** The text that says how to shoot. It stays until the player has shown that he knows. */
  aimHint!: Node;
  /** A hint for testers. */
  GMTips: Node | null = null;
  protected abstract readonly gun: AimedGun;
  /** The cool-down, in milliseconds. */
  protected _Cd = 2000;
  /** True from the start of a touch until the shot or an interruption. A refused release leaves it true. */
  protected _hasBegin = false;
  /** Whether the current touch has aimed. */
  protected hasAimed = false;
  private _lastShootTime = -Infinity;
  private secondsHeld = 0;

  override start(): void {
    const { MoveNode, GMTips } = this;
    MoveNode.on(TouchType.START, this._touchStart, this);
    MoveNode.on(TouchType.MOVE, this._touchMoveWeapon, this);
    MoveNode.on(TouchType.END, this._touchEnd, this);
    MoveNode.on(TouchType.CANCEL, this._touchCancel, this);
    if (GMTips) GMTips.active = QoUtil.isGMLite();
  }

  override update(dt: number): void {
    const elapsed = this.timeInCoolDown();
    this.gun.dealCdPro(elapsed < 0 ? 0 : elapsed / this._Cd);
    if (elapsed >= 0) return;
    if (this._hasBegin) this.secondsHeld += dt;
    this.whileReady(dt);
  }

  /** Called in every frame outside the cool-down. */
  protected abstract whileReady(dt: number): void;
  protected abstract _touchEnd(): void;
  protected abstract _touchCancel(event: TouchEvent): void;

  protected get isCooling(): boolean {
    return this.timeInCoolDown() >= 0;
  }

  protected _touchMoveWeapon({ location, rawDelta }: TouchEvent): void {
    if (!this._hasBegin) return;
    this.hasAimed = true;
    this.gun.changeRotation(location, rawDelta.y);
  }

  /** Asked at every shot until the answer is yes. */
  protected knowsHow(): boolean {
    return this.secondsHeld > SHORTEST_HOLD;
  }

  /** Closes the hold and starts the cool-down. */
  protected coolDown(): void {
    if (this.knowsHow()) this.aimHint.active = false;
    this.endHold();
    this._lastShootTime = TimeUtil.runningTime;
  }

  protected endHold(): void {
    this.secondsHeld = 0;
    this.hasAimed = this._hasBegin = false;
  }

  private _touchStart(event: TouchEvent): void {
    // From the start, as a cannon may charge without being moved.
    event.isDrag = true;
    this._hasBegin = true;
  }

  /** Milliseconds since the shot, or -1 if no cool-down runs. */
  private timeInCoolDown(): number {
    const elapsed = TimeUtil.runningTime - this._lastShootTime;
    return elapsed < this._Cd ? elapsed : -1;
  }
}
