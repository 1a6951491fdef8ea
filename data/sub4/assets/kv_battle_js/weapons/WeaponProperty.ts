import { GameConfig } from '../../QoC/GameConfig';
import { needed } from '../../QoC/rows/needed';
import { SHOWN_PIECES } from '../convoy/piecePlaces';
import { gameMgr } from '../core/GameManager';
import { skillMng } from '../skills/SkillManager';

/** The live numbers of one weapon piece: its row, raised by cards, the craze and the mass of its car. */
export class WeaponProperty {
  readonly baseHp: number;
  readonly baseAttack: number;
  /** Milliseconds. */
  readonly baseAttackCd: number;
  readonly attackRange: number;
  /** 0 leaves a bullet at its own speed. */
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

  /** Pieces that the car has no room to show add their attack to those that it shows. */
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

  /** The share of the attack that the enemies round the main target take; 0 for a weapon that does not splash. */
  getDmgDispatch(): number {
    return this.dispatchDmg;
  }

  /** The reach from the middle of the blast. */
  getDisPatchRange(): { width: number; height: number } {
    return { width: this.dispatchWidth, height: this.dispatchHeight };
  }
}
