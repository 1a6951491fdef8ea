import type { Skeleton } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import type { HeroInfo } from '../../QoC/rows/battleRows';
import { needed } from '../../QoC/rows/needed';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { gameMgr } from '../core/GameManager';
import { skillMng } from '../skills/SkillManager';
import { fitAttackSpeed } from './fitAttackSpeed';
import { WeaponProperty } from './WeaponProperty';

/** The base of all the player's weapons. Once the cool-down is over, a weapon looks for a target in every frame. */
export abstract class BaseWeapon extends ComponentBase {
  /** Added to the x at which a car first puts a new piece of this weapon and shows its flash. */
  fixOffX = 0;
  protected _weaponPro!: WeaponProperty;
  protected _weaponCfg!: HeroInfo;
  /** The cool-down left, in seconds of battle time. Each attack sets it. */
  protected _weaponCd = 0;
  private carIdx = 0;

  initWeapon(heroId: number, carIdx = 0): void {
    this.carIdx = carIdx;
    this._weaponCfg = needed(GameConfig.getHeroInfo(heroId), 'hero', heroId);
    this._weaponPro = new WeaponProperty(heroId, carIdx);
  }

  override update(dt: number): void {
    if (gameMgr.pause) return;
    if (this._weaponCd > 0) this._weaponCd -= dt * gameMgr.gameSpeed;
    if (this._weaponCd <= 0) this.checkAttack();
  }

  /** Finds targets, attacks them and sets the cool-down. Weapons with their own timer do not override it. */
  checkAttack(): void {}

  getMaxAtkNums(): number {
    return this._weaponPro.attackNumber;
  }

  getFixOffX(): number {
    return this.fixOffX;
  }

  getAtkCd(): number {
    return this._weaponCd;
  }

  getAtkType(): number {
    return this._weaponCfg.type;
  }

  /** The damage that a car takes before it loses this piece. */
  getMaxHp(): number {
    return this._weaponPro.getMaxHpValue();
  }

  /** The time scale at which the animation fits into `period` seconds of battle time. */
  fixAtkAnmSpeed(skeleton: Skeleton, period: number, animName: string): number {
    return fitAttackSpeed(skeleton, period, animName);
  }

  // Not used by any screen yet: for a panel that shows a weapon's values.
  getCarIdx(): number {
    return this.carIdx;
  }
  getWeaponCfg(): WeaponProperty | undefined {
    if (!this._weaponPro) Logger.error('getWeaponCfg 请先初始化武器');
    return this._weaponPro;
  }
  getSkillAddCd(): number {
    return skillMng.getAddSpeed();
  }
}
