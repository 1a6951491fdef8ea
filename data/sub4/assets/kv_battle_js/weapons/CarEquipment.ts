import { type Node, type Skeleton, stopTweens, tween } from '#engine';
import { SoundsName } from '../../QoC/SoundsName';
import { GameAudio } from '../core/GameAudio';
import { BaseWeapon } from './BaseWeapon';

const IDLE = 'idle';
const ATTACK = 'attack';
/** A piece that is lost this shortly before its next attack still makes it. */
const LAST_SHOT_SECONDS = 0.1;

/** A weapon piece on a car. */
export abstract class CarEquipment extends BaseWeapon {
  /** The piece's figure, on a child node: it may pop and tilt without changing the piece's own frame. */
  spinCtl!: Skeleton;
  /** After an attack the figure plays "ready" once and holds its last pose, instead of idling. */
  hasReadyAnm = false;
  /** Where the first piece of a body stands. */
  protected abstract readonly _startX: number;
  private sound = '';

  override initWeapon(heroId: number, carIdx = 0): void {
    super.initWeapon(heroId, carIdx);
    this.sound = SoundsName.BATTLE_WEAPON_ATTACK + heroId;
  }

  /** Three pieces make a step down and back; each further three stand higher. */
  mountOn(body: Node): void {
    const slot = body.children.length;
    const column = slot % 3;
    this.node.setPosition(this._startX - 10 * column, -2 - 20 * column + 30 * Math.floor(slot / 3));
    body.addChild(this.node);
    this.spinCtl.set(IDLE, true);
  }

  appear(): void {
    const figure = this.spinCtl.node;
    this.node.active = true;
    stopTweens(figure);
    figure.scale = 0.2;
    tween(figure).to(0.1, { scale: 1.45 }).to(0.12, { scale: 1 }).start();
  }

  /** It keeps its place and its state for the time when the car gets this piece again. */
  fall(): void {
    if (this._weaponCd < LAST_SHOT_SECONDS) this.checkAttack();
    this.finishAttacks();
    this.node.active = false;
  }

  /** Carries out now what is still under way. */
  protected finishAttacks(): void {}

  protected rearm(): void {
    this._weaponCd = this._weaponPro.getCDValue();
  }

  protected playSound(): void {
    GameAudio.instance.play(this.sound);
  }

  /** Without `restart`, attacks that come faster than the animation let it run. */
  protected animateAttack(restart: boolean): void {
    const figure = this.spinCtl;
    if (!restart && figure.current === ATTACK) return;
    figure.set(ATTACK, false);
    figure.queue(this.hasReadyAnm ? 'ready' : IDLE, !this.hasReadyAnm);
  }
}
