import {
  CircleCollider,
  clamp,
  type Collider,
  Component,
  type Contact,
  ContactEvent,
  director,
  DirectorEvent,
  instantiate,
  RigidBody,
  Vec2,
} from '#engine';
import { GameAudio } from '../../../kv_battle/core/GameAudio';
import type { ThrowBoomVo } from '../../../kv_battle/core/payloads';
import { SoundsName } from '../../../QoC/SoundsName';
import { Logger } from '../../../QoLibs/core/Logger';
import { BaseSensor, GateFunction } from '../gates/BaseSensor';

/**
 * A shell follows the preview's dots as long as mass² x gravity scale is 31.36. A higher gravity scale makes the flight
 * quicker.
 */
export const SHELL = { radius: 14, mass: 3.96, gravityScale: 2 };
/** The id of the weapon whose explosion effect a shell uses. */
export const SHELL_BLAST = 12;
const BLAST_RANGE = { least: 80, most: 150 };
/** How far outside the view a shell still flies on. */
export const VIEW_MARGIN = 100;
const COPY_DELAY = 0.1;
const SLOWEST_COPY = 0.6;
/** A shell and all copies descended from it are copied by at most this many gates in a row. */
const MOST_GATES = 3;

const place = new Vec2();
const velocity = new Vec2();

/** The base of both charged cannons' shells: the gate rules, and removal after the physics step. */
export abstract class CannonShell extends Component {
  /** True for the shell that the cannon fired, false for its copies. */
  protected _allowHitWall = false;
  private _holdPow = 1;
  /**
   * The ids of the gates that have acted on this shell or the shells it was copied from. Never mutated: copies share
   * it.
   */
  private _effectNames: readonly string[] = [];
  private _needRm = false;

  override onLoad(): void {
    this.node.requireComponent(CircleCollider).on(ContactEvent.BEGIN, this.onBeginContact, this);
  }

  override update(): void {
    if (this._needRm || !this.isOutOfView(this.node.getWorldPosition(place))) return;
    Logger.warn('标记移除超出屏幕的炸弹...');
    this.markForRemoval();
  }

  setPhyExParams(allowHitWall: boolean, holdPow = 1): void {
    this._allowHitWall = allowHitWall;
    this._holdPow = holdPow;
  }

  addEffectNames(gateIds: readonly string[]): void {
    this._effectNames = [...this._effectNames, ...gateIds];
  }

  hasEffected(gateId: string): boolean {
    return this._effectNames.includes(gateId);
  }

  protected abstract onBeginContact(self: Collider, other: Collider, contact: Contact): void;
  protected abstract isOutOfView(worldPosition: Vec2): boolean;

  /** The event payload for an explosion at the shell's position. */
  protected blast(dmg: number): ThrowBoomVo {
    const range = clamp(BLAST_RANGE.most * this._holdPow, BLAST_RANGE.least, BLAST_RANGE.most);
    return { id: SHELL_BLAST, wPos: this.node.worldPosition, range, pow: 2, dmg };
  }

  protected hitSensor(collider: Collider): void {
    const gate = collider.node.parent?.getComponent(BaseSensor);
    if (!gate || this.hasEffected(gate.node.uuid)) return;
    this.addEffectNames([gate.node.uuid]);
    if (gate.getFuncTag() === GateFunction.CLONE) this.cloneBlt(gate);
    else if (gate.getFuncTag() === GateFunction.EAT) this.eatBlt(gate);
    else Logger.warn('未定义的副玩法2触发器', collider.tag);
  }

  /** Removes the shell after the physics step, so other contacts of the same step still count. */
  protected markForRemoval(): void {
    if (!this._needRm) director.once(DirectorEvent.AFTER_PHYSICS, this.remove, this);
    this._needRm = true;
  }

  protected remove(): void {
    this.node.destroy();
  }

  private eatBlt(gate: BaseSensor): void {
    this.markForRemoval();
    gate.subEatBlt();
    GameAudio.instance.play(SoundsName.subtraction);
  }

  private cloneBlt(gate: BaseSensor): void {
    const passed = this._effectNames;
    if (passed.length > MOST_GATES) return Logger.warn('子弹触发器数量超过4个不进行clone');
    const count = gate.getExParams();
    GameAudio.instance.play(SoundsName.SPLIT);
    gate.showCopying();
    this.scheduleOnce(() => this.makeCopies(count, passed), COPY_DELAY);
  }

  private makeCopies(count: number, passed: readonly string[]): void {
    const { node } = this;
    node.requireComponent(RigidBody).getLinearVelocity(velocity);
    for (let i = 0; i < count; i++) {
      const copy = node.parent!.addChild(instantiate(node));
      const share = SLOWEST_COPY + ((1 - SLOWEST_COPY) * i) / count;
      copy.requireComponent(CannonShell).addEffectNames(passed);
      copy.requireComponent(RigidBody).setLinearVelocity(velocity.x * share, velocity.y * share);
    }
  }
}
