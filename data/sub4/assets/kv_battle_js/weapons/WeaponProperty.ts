import type { HeroInfo } from '../../QoC/rows/battleRows';
import { SHOWN_PIECES } from '../convoy/piecePlaces';
import { gameMgr } from '../core/GameManager';
import { skillMng } from '../skills/SkillManager';

/** The live numbers of one weapon piece: its row, raised by cards, the craze and the mass of its car. */
export class WeaponProperty {
  readonly weaponId: number;
  readonly attackRange: number;
  /** 0 leaves a bullet at its own speed. */
  readonly projectileSpeed: number;
  readonly attackNumber: number;
  /** Null for a weapon that does not splash. */
  readonly splash: Splash | null;
  private readonly value = { attack: 0, crit: false };

  constructor(
    private readonly row: HeroInfo,
    private readonly carIdx: number,
  ) {
    this.weaponId = row.id;
    this.attackRange = row.attackRange;
    this.projectileSpeed = row.flightSpeed;
    this.attackNumber = row.attackNumber || 1;
    this.splash =
      row.damageDispatch > 0 ? { dmg: row.damageDispatch, width: row.dispatchWidth, height: row.dispatchHeight } : null;
  }

  /** Pieces that the car has no room to show add their attack to those that it shows. */
  getExAttValue(attack = 0): number {
    return (Math.max(0, gameMgr.getCarEquipNum(this.carIdx) - SHOWN_PIECES) * attack) / SHOWN_PIECES;
  }

  getMaxHpValue(): number {
    return this.row.hp * (1 + gameMgr.extraHp);
  }

  /** The record is overwritten by the next call. No weapon lands critical hits. */
  getAttactValue(): { readonly attack: number; readonly crit: boolean } {
    const attack = this.row.damage * (gameMgr.extraDamage + skillMng.getAddAtk());
    this.value.attack = attack + this.getExAttValue(attack);
    return this.value;
  }

  getCDValue(): number {
    return this.row.attackSpeed * skillMng.getAddSpeed();
  }
}

export interface Splash {
  /** The share of the attack that the enemies round the main target take. */
  readonly dmg: number;
  /** Reach from the middle of the blast. */
  readonly width: number;
  readonly height: number;
}
