import { type Node, type ProgressBar, stopTweens, TRANSFORM_CHANGED, TransformBit, tween, Vec2 } from '#engine';
import { SoundsName } from '../../QoC/SoundsName';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { GameAudio } from '../core/GameAudio';
import { EWeaponType, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';

/** How far in front of its edge a car can be hit. */
const FRONT_REACH = 20;
/** A car's hit zone ends this far above its centre. */
const BAND_TOP = 10;

const place = new Vec2();

/** The base of every car that enemies attack: its hit zone and its hit sound. */
export abstract class BaseCar extends ComponentBase {
  hpBar!: ProgressBar;
  /** The node in whose space `damageRange` is given. `LayerHelper` sets this to its own node. */
  frame: Node | null = null;
  /** The hit zone: bottom y, top y and front x. */
  readonly damageRange: [number, number, number] = [0, 0, 0];
  protected _invincible = 0;
  protected _hp = 0;
  private _oldY = 0;
  private _curWeaponType = 0;

  /**
   * Not used by any screen yet: for a shield that shows. Seconds for which hits make no sound; -1 for a destroyed
   * weapon car.
   */
  get invincible(): number {
    return this._invincible;
  }

  get isAlive(): boolean {
    return this._hp > 0;
  }

  override onLoad(): void {
    super.onLoad();
    this._oldY = this.node.y;
    this.hear(GameEvent.GAME_INIT, this._initData);
    this.node.on(TRANSFORM_CHANGED, this._updatePosition, this);
  }

  override update(dt: number): void {
    if (this._invincible > 0 && !gameMgr.pause) {
      this._invincible = Math.max(0, this._invincible - dt * gameMgr.gameSpeed);
    }
  }

  /** Called for enemies that got past the car. Only the defense wall counts them. */
  dfLossEnemy(_count: number): void {}

  /** Not used by any screen yet: for attacks that tell the hero from his cars. */
  isRoleCar(): boolean {
    return false;
  }

  isShooter(): boolean {
    return this._curWeaponType === EWeaponType.E_W_Shooter;
  }

  setAttType(kind = 0): void {
    this._curWeaponType = kind;
  }

  /** Only plays the sound: each subclass applies the damage in its own way. */
  attacked(_damage: number): void {
    if (this.isAlive && this._invincible === 0 && gameMgr.invincible <= 0) {
      GameAudio.instance.play(SoundsName.ENEMY_ATTACK);
    }
  }

  /** Call this before reading `damageRange`: the car gets no event when the whole convoy moves. */
  updateDamageRange(): void {
    this._updateRange();
  }

  isWorldYInCarRange(worldY: number, ignoreBottom = false): boolean {
    const middle = this.node.worldY;
    return worldY <= middle + BAND_TOP && (ignoreBottom || worldY >= middle - this.node.height / 2);
  }

  protected _initData(): void {
    this._invincible = 0;
    this._hp = 0;
    this._updateRange();
  }

  protected _updatePosition(changed: number): void {
    if (changed === TransformBit.POSITION) this._updateRange();
    const rise = this.node.y - this._oldY;
    if (rise === 0) return;
    this._oldY = this.node.y;
    this.changeFloor(rise);
  }

  /** Called when the car has been put on another floor, `rise` above the old one. */
  protected changeFloor(_rise: number): void {}

  /** Shifts a part of the picture back to the old floor, from where it follows the car with a tween. */
  protected hop(part: Node, rise: number, shift = -rise): void {
    stopTweens(part);
    part.y += shift;
    tween(part)
      .to(0.2, { y: 0 }, { easing: rise > 0 ? 'backOut' : 'quadIn' })
      .start();
  }

  protected _updateRange(): void {
    const { node, damageRange } = this;
    this.frame?.toLocal(node.getWorldPosition(place), place);
    damageRange[0] = place.y - node.height / 2;
    damageRange[1] = place.y + node.height / 2;
    damageRange[2] = place.x + node.width / 2 + FRONT_REACH;
  }
}
