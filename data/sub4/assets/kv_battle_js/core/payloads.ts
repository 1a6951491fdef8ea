// What the battle's events carry. Senders make a fresh record each time; hearers only read it.
import type { Point } from '#engine';
import type { BaseEnemy } from '../enemies/BaseEnemy';

/** `BATTLE_COM_SHOT_DOWN`: a bullet has come down on the road without a hit. */
export interface ShotDownVo {
  isTop: boolean;
  wPos: Point;
}

/** `BATTLE_COM_BLT_BOOM`: a splash bullet has burst. */
export interface BltBoomVo {
  /** The weapon. */
  id: number;
  wPos: Point;
  /** Half extents of the blast. */
  dispatchWidth: number;
  dispatchHeight: number;
  /** Damage to the enemy that was struck, and to the others. */
  damageValue: number;
  damageDispatch: number;
  /** The node of the enemy that was struck; empty when there is none. */
  mainEnemyUuid: string;
  isTop: boolean;
}

/** `BATTLE_COM_BOOM`: a hero's extra hit effect. */
export interface ComBoomVo {
  wPos: Point;
  /** Missing or 0: the hero of this battle. */
  roleId?: number;
}

/** `BATTLE_EFF_FIRE`: an enemy catches fire. */
export interface FollowEffVo {
  wPos: Point;
  isTop: boolean;
  isFollow: boolean;
  isAutoRm: boolean;
  isLoop: boolean;
  folTarget: BaseEnemy;
}

/** `DROP_ENERGY`; the position is in the lanes' frame. */
export interface DropEnergyVo {
  position: Point;
  value: number;
}

export interface SkillActiveVo {
  skillId: number;
}

/** What a battle hands to its result popup. */
export interface BattleResultVo {
  isWin: boolean;
  /** Coins, won or lost. */
  income: number;
  /** Enemies planned, and enemies killed. */
  enemySum: number;
  killEnemyNum: number;
  /** Real seconds, without pauses. */
  gameTime: number;
  /** Pieces bought with each fire button. */
  wpCountArr: readonly number[];
  bUnlockAllWeapon: boolean;
}
