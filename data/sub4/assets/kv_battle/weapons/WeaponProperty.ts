import { GameConfig } from '../../QoC/GameConfig';
import { needed } from '../../QoC/rows/needed';
import { SHOWN_PIECES } from '../convoy/piecePlaces';
import { gameMgr } from '../core/GameManager';
import { skillMng } from '../skills/SkillManager';

/**
 * The current stats of one weapon piece: its table row, raised by cards, the craze skill and the car's surplus pieces.
 */
export class WeaponProperty {
  readonly baseHp: number;
  readonly baseAttack: number;
  /** Milliseconds. */
  readonly baseAttackCd: number;
  readonly attackRange: number;
  /** 0 keeps the bullet's default speed. */
  readonly projectileSpeed: number;
  readonly attackNumber: number;
  readonly dispatchDmg: number;
  readonly dispatchWidth: number;
  readonly dispatchHeight: number;
  private readonly value = { attack: 0, crit: false };

  constructor(
    readonly weaponId: number,
    private readonly carIdx: number,
  ) {
    const row = needed(GameConfig.getHeroInfo(weaponId), 'hero', weaponId);
    this.baseHp = row.hp;
    this.baseAttack = row.damage;
    this.baseAttackCd = row.attackSpeed * 1000;
    this.attackRange = row.attackRange;
    this.projectileSpeed = row.flightSpeed;
    this.attackNumber = row.attackNumber || 1;
    this.dispatchDmg = row.damageDispatch;
    this.dispatchWidth = row.dispatchWidth;
    this.dispatchHeight = row.dispatchHeight;
  }

  /** Pieces beyond `SHOWN_PIECES` add their attack to the shown pieces. */
  getExAttValue(attack = 0): number {
    return (Math.max(0, gameMgr.getCarEquipNum(this.carIdx) - SHOWN_PIECES) * attack) / SHOWN_PIECES;
  }

  getMaxHpValue(): number {
    return this.baseHp * (1 + gameMgr.extraHp) * gameMgr.rules.weaponFactor;
  }

  /** The record is overwritten by the next call. No weapon lands critical hits. */
  getAttactValue(): { readonly attack: number; readonly crit: boolean } {
    const attack = this.baseAttack * (gameMgr.extraDamage + skillMng.getAddAtk());
    this.value.attack = (attack + this.getExAttValue(attack)) * gameMgr.rules.weaponFactor;
    return this.value;
  }

  /** Seconds. */
  getCDValue(): number {
    return (this.baseAttackCd / 1000) * skillMng.getAddSpeed();
  }

  /** The share of the attack that the enemies around the main target take; 0 for a weapon without splash. */
  getDmgDispatch(): number {
    return this.dispatchDmg;
  }

  /** The blast's half extents. */
  getDisPatchRange(): { width: number; height: number } {
    return { width: this.dispatchWidth, height: this.dispatchHeight };
  }
}
