import type { Theme } from '../../kv_res/theme/themeNames';
import type { EnemyInfo } from '../../QoC/rows/battleRows';
import type { BaseCar } from '../convoy/BaseCar';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import type { LaneEnemy } from '../enemies/LaneEnemy';
import type { WavePlan } from '../waves/WaveSchedule';
import type { GameManager } from './GameManager';
import type { CardBonuses } from './loadout';
import type { PoolContents } from './poolContents';

/** A kind of soldier in the titan dungeon: an enemy row with its price in energy. */
export type SoldierInfo = EnemyInfo & { food: number };

type StartField =
  | keyof CardBonuses
  | 'battleInfo'
  | 'roleInfo'
  | 'heroList'
  | 'dungeonBattlerInfo'
  | 'dungeonEnemyIds'
  | 'dungeonBtTitanInfo'
  | 'titanInfo'
  | 'solderInfo'
  | 'enemySum'
  | 'foodSpeed'
  | 'foodQuantum';

/** Start values of the manager's fields of the same names. A field that is left out keeps its default. */
export interface BattleSetup extends Partial<Pick<GameManager, StartField>> {
  /** The start value of `foodNum`. */
  baseEnergy?: number;
}

/** When and how far melee enemies jump. */
export interface JumpRules {
  /** Seconds between two chances to jump. */
  readonly gap: readonly [min: number, max: number];
  /** The distance from the convoy at which jumping begins; null for the longest range of the player's weapons. */
  readonly reach: number | null;
  readonly extraChance: number;
  /** Jumps in one enemy's life. */
  readonly most: number;
  /** The weakest jump in a crowd of 25 or more. */
  readonly crowdPower: number;
}

/** The eras whose pictures `GameImageStyle` applies. A part that is left out keeps the prefab's pictures. */
interface Look {
  readonly hero?: Theme;
  readonly car?: Theme;
  readonly land?: { readonly timeline: number; readonly level: number };
}

/**
 * Everything in which one kind of battle differs from another: shared code reads this record and never asks which
 * mode runs. Each mode that uses the battle core makes one for every battle, starting from `commonRules()`.
 */
export interface BattleRules {
  readonly setup: BattleSetup;
  /** Called after `setup` has been copied into the manager. */
  pools(): PoolContents;
  readonly look: Look;
  /** What wins besides the fall of the enemy house. Kills (and escapes) must reach `enemySum`. */
  readonly winsBy: 'nothingElse' | 'kills' | 'killsAndEscapes';
  /** Called after every kill and escape, before the win test. */
  beforeWinTest?(): void;
  /** Whether the battle can run at the raised speed that a video buys. */
  readonly fastPlay: boolean;
  /** Whether the battle offers the energy video and the supply crate. */
  readonly offersHelp: boolean;
  /** What `BattleTopBar` shows. */
  readonly title?: { readonly name: string; readonly level: number };
  /** A house with `houseHp` 0 is scenery: it shows no number and is no target. */
  readonly road: { readonly distance: number; readonly houseHp: number; readonly runSpeed: number };

  // Rules for the waves.
  readonly waves: WavePlan;
  /** The enemy that comes when a wave row names `idInWave`. */
  enemyId(idInWave: number): number;
  /** The energy that the battle's n-th enemy carries, if any. */
  energyOf?(serial: number): number | undefined;
  /** The boss that `WaveSpawner` spawns after `waves.bossNum` rows, and the coins that the boss drops. */
  readonly boss?: { readonly info: EnemyInfo; readonly coins: number };

  // Rules for the enemies.
  enemyHp(row: EnemyInfo): number;
  enemyAttack(row: EnemyInfo): number;
  /** Added to the y of all three lanes. */
  readonly laneShift: number;
  readonly jumps: JumpRules;
  /**
   * The speed below which a melee enemy that the crowd has slowed is accelerated again. Both speeds are in physics
   * units.
   */
  pushesBelow(ownSpeed: number): number;
  readonly dropsCoins: boolean;
  readonly killsCountForTasks: boolean;
  /** True when the lanes carry the player's soldiers and the foe stands in the hero car's place. */
  readonly sidesSwapped: boolean;
  /** The share of an `attackedByPercent` hit that a boss takes. */
  readonly bossShare: number;
  onBossDead?(): void;
  /** Called in every unpaused frame for every lane enemy. */
  watchEnemy?(enemy: LaneEnemy): void;
  /** Replaces a melee enemy's search for the car to strike; null when none is in reach. */
  victimOf?(enemy: LaneEnemy): BaseCar | null;

  // Rules for the player's bullets.
  /** Replaces the damage of a bullet's hit. */
  bulletHit?(enemy: BaseEnemy): void;
  /** True: bullets end on the road and have their extra effects. False: they fly on to the edge of the view. */
  readonly bulletsLand: boolean;
  /** The scale at which the battle is shown. Below 1 the edge of the view is further away. */
  readonly viewZoom: number;
  /** Whether a bullet flies on until it has hit the number of enemies given to `setAtkTimes`. */
  readonly bulletsPierce: boolean;
  /** The era, counted through all universes, whose marks missed shots leave; null for no marks. */
  readonly shotMarks: number | null;

  // Rules for the convoy.
  /** The hero car's hit points, with all bonuses. */
  heroHp(): number;
  /**
   * The era that decides the height of the hero's HP bar, the hero's hit effect and whether bullets set enemies on
   * fire.
   */
  readonly heroEra: Theme | null;
  /** Raises the hero's HP bar. */
  readonly heroBarLift: number;
  readonly heroAttackFactor: number;
  /** Multiplies the hit points and the attack of the cars' weapons. */
  readonly weaponFactor: number;
}
