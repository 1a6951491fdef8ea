import { type Skeleton, stopTweens, type TrackEntry, tween } from '#engine';
import { SoundsName } from '../../QoC/SoundsName';
import { GameAudio } from '../core/GameAudio';
import { BaseWeapon } from './BaseWeapon';

/** A weapon piece on a car. A lost piece is only hidden, and keeps its place and state until it is bought again. */
export abstract class CarEquipment extends BaseWeapon {
  /**
   * The piece's figure. A lobber's and a beam's are on a child node: the tube's tilt and the scale of `appear` must not
   * change where the piece aims and hits.
   */
  spinCtl!: Skeleton;
  idleAnm = 'idle';
  atkAnm = 'attack';
  readyAnm = 'ready';
  /** After an attack the figure plays `readyAnm` once and holds its last pose, instead of idling. */
  hasReadyAnm = false;
  /** The x of the first piece on a body. */
  protected abstract readonly _startX: number;
  private sound = '';
  private attack: TrackEntry | null = null;

  override initWeapon(heroId: number, carIdx = 0): void {
    super.initWeapon(heroId, carIdx);
    this.sound = SoundsName.BATTLE_WEAPON_ATTACK + heroId;
  }

  /** Pieces are arranged in groups of three that slant down and back; each further group is higher. */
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

  /** Called when the car loses this piece. */
  vanish(): void {
    this.node.active = false;
  }

  /** Starts the cool-down from the end of the last one, a part of a frame ago, so that the rate is the same on any phone. */
  protected rearm(): void {
    this._weaponCd = Math.min(0, this._weaponCd) + this._weaponPro.getCDValue();
  }

  protected playSound(): void {
    GameAudio.instance.play(this.sound);
  }

  /** Without `restart`, an attack does not interrupt an attack animation that is still playing. */
  protected animateAttack(restart: boolean): void {
    const figure = this.spinCtl;
    if (!restart && figure.current === this.atkAnm) return;
    if (this.attack) return figure.replay(this.attack);
    this.attack = figure.set(this.atkAnm, false);
    figure.queue(this.hasReadyAnm ? this.readyAnm : this.idleAnm, !this.hasReadyAnm);
  }
}
