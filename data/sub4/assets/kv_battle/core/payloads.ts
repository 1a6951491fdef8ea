// The payloads of the battle's events. Senders create a new record each time; listeners only read it.
import type { Point } from '#engine';
import type { RewardType } from '../../QoC/enums/RewardType';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import type { BattleStatus, GameEvent } from './GameConst';

declare module '../../QoLibs/core/EventManager' {
  interface BusEvents {
    [GameEvent.GAME_INIT]: [];
    [GameEvent.GAME_SPEED_CHANGE]: [factor: number];
    [GameEvent.GAME_STATUS]: [status: BattleStatus];
    [GameEvent.FOOD_NUM]: [];
    [GameEvent.SHOW_KILL_PRO]: [percent: number];
    [GameEvent.BATTLE_COM_POW_CHANGE]: [piecesGained: number];
    [GameEvent.BATTLE_COM_SHOT_DOWN]: [ShotDownVo];
    [GameEvent.BATTLE_COM_BLT_BOOM]: [BltBoomVo];
    [GameEvent.BATTLE_COM_BOOM]: [ComBoomVo];
    [GameEvent.BATTLE_EFF_FIRE]: [FollowEffVo];
    [GameEvent.BATTLE_THROW_BOOM]: [ThrowBoomVo];
    [GameEvent.BATTLE_TITAN_ATK_1]: [TitanAtkVo];
    [GameEvent.BATTLE_TITAN_ATK_2]: [TitanAtkVo];
    [GameEvent.BATTLE_TITAN_ATK_3]: [TitanAtkVo];
    [GameEvent.BATTLE_HERO_DIE]: [];
    [GameEvent.CAR_HIDE]: [];
    [GameEvent.DROP_COIN]: [position: Point, amount: number, coinsShown?: number];
    [GameEvent.DROP_ENERGY]: [DropEnergyVo];
    [GameEvent.ESCAPE_WATER]: [{ value: number }];
    [GameEvent.GET_BUFF]: [{ value: number }];
    [GameEvent.GET_WEAPON]: [];
    [GameEvent.KILL_ENEMY]: [KillEnemyVo];
    [GameEvent.ROUND_END]: [];
    [GameEvent.SKILL_ACTIVE]: [SkillActiveVo];
    [GameEvent.SKILL_EXPLOSION_WEAPONS]: [{ enegeValue: number }];
    [GameEvent.SHAKE]: [];
  }
}

/** `BATTLE_COM_SHOT_DOWN`: a bullet has missed and ended on the road. */
export interface ShotDownVo {
  isTop: boolean;
  wPos: Point;
}

/** `BATTLE_COM_BLT_BOOM`: a splash bullet has burst. */
export interface BltBoomVo {
  /** The weapon's id. */
  id: number;
  wPos: Point;
  /** Half extents of the blast. */
  dispatchWidth: number;
  dispatchHeight: number;
  /** Damage to the enemy that was struck, and to the others. */
  damageValue: number;
  damageDispatch: number;
  /** The node uuid of the enemy that was hit directly; empty when there is none. */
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

/** `DROP_ENERGY`: an energy carrier has died. The position is in the lanes' space. */
export interface DropEnergyVo {
  position: Point;
  value: number;
}

/** `BATTLE_THROW_BOOM`: a cannon's shell has exploded. */
export interface ThrowBoomVo {
  /** The weapon whose explosion is shown. */
  id: number;
  wPos: Point;
  /** Half the side of the blast's square. */
  range: number;
  pow: number;
  /** The share of its full hit points that each enemy in the square loses. */
  dmg: number;
}

/** `BATTLE_TITAN_ATK_1` to `3`. */
export interface TitanAtkVo {
  wPos: Point;
  isTop: boolean;
  isHide: boolean;
}

/** `KILL_ENEMY`: a streak of quick kills has grown, or is over. */
export interface KillEnemyVo {
  killNum: number;
  lastKill: boolean;
}

export interface SkillActiveVo {
  skillId: number;
}

/** What a battle hands to its result popup. */
export interface BattleResultVo {
  isWin: boolean;
  /** Main battle: the coins earned, in a win or a loss. Dungeon: the reward for a win. */
  income: number;
  /** The currency of a dungeon's income. */
  rewardType?: RewardType;
  /** Enemies planned (after a win only those who came to die), and enemies killed. */
  enemySum: number;
  killEnemyNum: number;
  /** Real seconds, without pauses. */
  gameTime: number;
  /** Pieces bought with each fire button. */
  wpCountArr: readonly number[];
  bUnlockAllWeapon: boolean;
}
