import { type ProgressBar, Rect, Vec2 } from '#engine';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';

/** What weapons, bullets and skills can hit: the enemies of the lanes, and the house. */
export abstract class BaseEnemy extends ComponentBase {
  /** Shown from the first hit on. */
  hpBar!: ProgressBar;
  protected _hp = 0;
  protected readonly _checkBox = new Rect();
  protected readonly _beShotPos = new Vec2(0.5, 0.5);
  protected _hasBeFollowed = false;

  abstract getMaxHp(): number;

  /** `hurtType` is the id of the weapon, 0 without one. Returns false for a hit that was refused. */
  abstract attacked(damage: number, critical?: boolean, hurtType?: number, heroId?: number, sound?: boolean): boolean;

  /** The hit box in the world. The next call overwrites it. */
  abstract getRect(): Rect;

  /** Where weapons aim, in the world or in the lanes' frame. The next call overwrites it. */
  abstract getBeShotPos(world?: boolean): Vec2;

  /** A silent hit for a share of the full hit points. Returns whether the enemy is dead now. */
  attackedByPercent(fraction: number): boolean {
    this.attacked(this.getMaxHp() * fraction, false, 0, 0, false);
    return !this.isAlive();
  }

  isAlive(): boolean {
    return this._hp > 0;
  }

  isBoss(): boolean {
    return false;
  }

  isSuperSolder(): boolean {
    return false;
  }

  isHouseEnemy(): boolean {
    return false;
  }

  /** A boss's half width, from which his distances count; 0 for all others. */
  boosWidth(): number {
    return 0;
  }

  /** Whether it burns already. */
  hasAddFollowEff(): boolean {
    return this._hasBeFollowed;
  }

  setHasBeFollowed(flag = false): void {
    this._hasBeFollowed = flag;
  }

  /** Only what walks can be pushed back or frozen. */
  hitBack(_damage: number, _impulseX: number, _time?: number): void {}

  frozen(_time?: number): void {}

  /** Told to the one at the foot of a high pile. No kind minds it so far. */
  fackBack(): void {}

  protected showHp(fullHp: number): void {
    this.hpBar.node.active = true;
    this.hpBar.progress = this._hp / fullHp;
  }
}
