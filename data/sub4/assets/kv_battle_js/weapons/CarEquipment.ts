import { type Skeleton, stopTweens, tween } from '#engine';
import { SoundsName } from '../../QoC/SoundsName';
import { GameAudio } from '../core/GameAudio';
import { BaseWeapon } from './BaseWeapon';

/** A weapon piece on a car. The car hides it when it is lost; it keeps its place and its state for when it comes back. */
export abstract class CarEquipment extends BaseWeapon {
  /** The piece's figure, on a child node: it may pop and tilt without changing the piece's own frame. */
  spinCtl!: Skeleton;
  idleAnm = 'idle';
  atkAnm = 'attack';
  readyAnm = 'ready';
  /** After an attack the figure plays `readyAnm` once and holds its last pose, instead of idling. */
  hasReadyAnm = false;
  /** Where the first piece of a body stands. */
  protected abstract readonly _startX: number;
  private sound = '';

  override initWeapon(heroId: number, carIdx = 0): void {
    super.initWeapon(heroId, carIdx);
    this.sound = SoundsName.BATTLE_WEAPON_ATTACK + heroId;
  }

  /** Three pieces make a step down and back; each further three stand higher. */
  override start(): void {
    const slot = this.node.siblingIndex;
    const column = slot % 3;
    this.node.setPosition(this._startX - 10 * column, -2 - 20 * column + 30 * Math.floor(slot / 3));
    this.spinCtl.set(this.spinCtl.has(this.idleAnm) ? this.idleAnm : this.atkAnm, true);
  }

  appear(): void {
    const figure = this.spinCtl.node;
    this.node.active = true;
    stopTweens(figure);
    figure.scale = 0.2;
    tween(figure).to(0.1, { scale: 1.45 }).to(0.12, { scale: 1 }).start();
  }

  /** The car has lost it. */
  vanish(): void {
    this.node.active = false;
  }

  protected rearm(): void {
    this._weaponCd = this._weaponPro.getCDValue();
  }

  protected playSound(): void {
    GameAudio.instance.play(this.sound);
  }

  /** Without `restart`, attacks that come faster than the animation let it run. */
  protected animateAttack(restart: boolean): void {
    const figure = this.spinCtl;
    if (!restart && figure.current === this.atkAnm) return;
    figure.set(this.atkAnm, false);
    figure.queue(this.hasReadyAnm ? this.readyAnm : this.idleAnm, !this.hasReadyAnm);
  }
}
