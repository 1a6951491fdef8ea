import type { RewardType } from '../enums/RewardType';
import type { WaveRow } from './battleRows';

/** A small-mode level that is fought on a road. */
interface LaneModeInfo {
  /** The universe, era and main level whose rows and pictures the level borrows. */
  readonly timeline: number;
  readonly era: number;
  readonly levelEnemy: number;
  readonly initRule: readonly WaveRow[];
  /** Diamonds for the first win. */
  readonly rewardNum: number;
}

export interface DfGameInfo extends LaneModeInfo {
  /** The wall's hit points, and the number of escaped enemies that loses the level. */
  readonly hp: number;
  readonly roleHp: number;
  /** How many of the six soldiers on the wall are shown. */
  readonly role: number;
  readonly chargingSpeed: number;
  readonly ammo: number;
  readonly fireCooldown: number;
  readonly fireDamage?: number;
  /** The share of the wall's hit points lost when the player's own shell hits the wall. */
  readonly doorDamage: number;
  readonly redObstacle: number;

  // Not used by any screen yet: columns of a server's table.
  readonly barrageSpeed: readonly [min: number, max: number];
}

/** A level of the side, puller or gunner mode, where balls from a board become the hero's shots. */
export interface BallBoardInfo extends LaneModeInfo {
  readonly roleHp: number;
  /** Hit points of the level's three enemies, by slot; 0 or nothing leaves the enemy table's value. */
  readonly enemyHp?: readonly number[];
  /** Bullet damage, indexed by `userData.curWeaponOrder`. */
  readonly bulletDamage: readonly number[];
  readonly gun: number;
  /** Values of the adding and of the removing gates. */
  readonly round?: readonly number[];
  readonly delete?: readonly number[];
  readonly initBullet?: number;
  readonly initBall?: number;
  readonly dropspeed?: number;
  /** The load that each plank bears. */
  readonly hp?: readonly number[];
  readonly rotateSpeed?: number;
  readonly skillTime: number;
  readonly skillNum: number;

  // Not used by any screen yet: columns of a server's table.
  readonly background: number;
  readonly copywriting: string;
  readonly rewardType: RewardType;
}

export interface DropGameInfo {
  readonly enemyNum: number;
  readonly roleNum?: number;
  /** Kind of each plank, and the gap above it. */
  readonly organId?: readonly number[];
  readonly distance?: readonly number[];
  readonly fallSpeed?: readonly number[];
}

/** A kind of plank of the drop mode. */
export interface OrganTypeInfo {
  readonly id: number;
  readonly style: number;
  /** Each gate's `eDoorType`, and its number. */
  readonly type: readonly number[];
  readonly num: readonly number[];
}

/** One round: groups separated by ";", their numbers by ","; "0" for an empty round. */
export type WaterRound = readonly [groups: string];

export interface WaterInfo {
  /** The number of escaped enemies that the level allows. */
  readonly hp: number;
  readonly burstShots1: number;
  readonly burstShots2: number;
  readonly bulletDamage1: number;
  readonly bulletDamage2: number;
  readonly cooling: number;
  readonly destructionTime: number;
  /** Each group is: enemy kind, hit points, columns. */
  readonly initRule: readonly WaterRound[];
  /** Each group is: organ id, columns. */
  readonly organRule: readonly WaterRound[];
  readonly rewardNum: number;

  // Not used by any screen yet: columns of a server's table.
  readonly interval: number;
  readonly speed: readonly number[];
}

export interface WaterOrganInfo {
  readonly id: number;
  /** 1 multiplies, 2 multiplies and bounces, 3 bounces, 4 swallows, 5 gives more shots, 6 is the boss. */
  readonly type: number;
  readonly num: number;
  readonly length: number;
  readonly angle: number;

  // Not used by any screen yet: columns of a server's table.
  readonly speed: number;
}

export interface BombardGameInfo {
  /** 0: every shot has the power `linear`; otherwise the power charges. */
  readonly type: number;
  readonly linear: number;
  readonly chargingSpeed?: number;
  readonly bombSpeed: number;
  readonly restitution?: number;
  /** Per cent chance that the aiming path ends at an enemy instead of bouncing off. */
  readonly EnemyDeadRate: number;
}
