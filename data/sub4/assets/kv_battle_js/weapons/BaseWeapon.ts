import { GameConfig } from '../../QoC/GameConfig';
import type { HeroInfo } from '../../QoC/rows/battleRows';
import { BattleListener } from '../convoy/BattleListener';
import { gameMgr } from '../core/GameManager';
import { WeaponProperty } from './WeaponProperty';

/** Any weapon of the player's side. Whenever its cool-down is spent it looks for a target, every frame anew. */
export abstract class BaseWeapon extends BattleListener {
  protected _weaponPro!: WeaponProperty;
  protected _weaponCfg!: HeroInfo;
  /** Seconds of battle time; the attack sets it. */
  protected _weaponCd = 0;

  initWeapon(heroId: number, carIdx = 0): void {
    const row = GameConfig.getHeroInfo(heroId);
    if (!row) throw new Error(`配置表hero缺少: ${heroId}`);
    this._weaponCfg = row;
    this._weaponPro = new WeaponProperty(row, carIdx);
  }

  override update(dt: number): void {
    if (gameMgr.pause) return;
    if (this._weaponCd > 0) this._weaponCd -= dt * gameMgr.gameSpeed;
    if (this._weaponCd <= 0) this.checkAttack();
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

  protected abstract checkAttack(): void;
}
