import { type ProgressBar, Rect, Vec2 } from '#engine';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';

/** Anything that weapons, bullets and skills can hit: the lane enemies and the enemy house. */
export abstract class BaseEnemy extends ComponentBase {
  /** Shown from the first hit on. */
  hpBar!: ProgressBar;
  protected _hp = 0;
  protected readonly _checkBox = new Rect();
  protected readonly _beShotPos = new Vec2();
  protected _hasBeFollowed = false;

  abstract getMaxHp(): number;

  /** `weaponId` is 0 for a hit by no weapon. Returns false if the hit was ignored. */
  abstract attacked(damage: number, critical?: boolean, weaponId?: number, heroId?: number, sound?: boolean): boolean;

  /** The hit box in world space. The next call overwrites the result. */
  abstract getRect(): Rect;

  /** The point that weapons aim at, in world space or in the lanes' space. The next call overwrites the result. */
  getBeShotPos(world = false): Vec2 {
    return world ? this.node.getWorldPosition(this._beShotPos) : this._beShotPos.copy(this.node);
  }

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

  /** Only the house can be too far away to be a target. */
  isInSight(): boolean {
    return true;
  }

  /** Half a boss's width, by which range and block tests are widened; 0 for ordinary enemies. */
  boosWidth(): number {
    return 0;
  }

  /** Whether the enemy has already been set on fire. */
  hasAddFollowEff(): boolean {
    return this._hasBeFollowed;
  }

  setHasBeFollowed(flag = false): void {
    this._hasBeFollowed = flag;
  }

  /** Knock-back and freezing do nothing here: only walking enemies implement them. */
  hitBack(_damage: number, _impulseX: number, _time?: number): void {}

  frozen(_time?: number): void {}

  /** Not used by any screen yet: for the enemy at the bottom of a high pile, which `JumperCtl` finds. */
  fackBack(): void {}

  protected showHp(fullHp: number): void {
    this.hpBar.node.active = true;
    this.hpBar.progress = this._hp / fullHp;
  }
}
