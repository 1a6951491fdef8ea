import type { RewardType } from '../enums/RewardType';
import type { WaveRow } from './battleRows';

/** An entry of the dungeon page: 1 boss, 2 titan, 4 the side mode. */
export interface BossLevelInfo {
  readonly id: number;
  /** The universe and era at which the entry unlocks. */
  readonly timeline: number;
  readonly era: number;
  /** The free entries and the video entries per day. */
  readonly num: number;
  readonly videoNum: number;
  /** Place on the page, from 1. */
  readonly sort: number;
}

interface DungeonLevel {
  /** The dungeon's level. */
  readonly id: number;
  /** The main level whose enemies and scenery the dungeon borrows. */
  readonly timeline: number;
  readonly level: number;
  readonly boss: number;
  readonly role: number;
  readonly distance: number;
  /** Energy per second and at the start. */
  readonly speed: number;
  readonly baseEnergy: number;
  readonly rewardType: RewardType;
  readonly rewardNum: number;
  readonly copywriting: string;
}

export interface BossDungeonInfo extends DungeonLevel {
  readonly era: number;
  readonly initRule: readonly WaveRow[];
  readonly rule?: readonly WaveRow[];
  readonly initTime: number;
  /** Seconds until the boss comes. */
  readonly time: number;
  /** The car's three weapons. */
  readonly sequence: readonly number[];
  /** Factors on hit points and attack of the hero, the weapons and the enemies. */
  readonly roleCorrections: number;
  readonly eraCorrections: number;
  readonly enemyCorrections: number;
  /** Per cent of a skill's effect that reaches the boss. */
  readonly skillAttenuation: number;
}

export interface TitanDungeonInfo extends DungeonLevel {
  /** Hit points of the house. */
  readonly hp: number;
  readonly bossCorrectionsHp: number;
  readonly bossCorrectionsAtk: number;
  readonly roleCorrectionsHp: number;
  readonly roleCorrectionsAtk: number;
  /** Factors on the three kinds of soldiers. */
  readonly levelCorrectionsHp: readonly number[];
  readonly levelCorrectionsAtk: readonly number[];
}

export interface TitanInfo {
  readonly id: number;
  readonly hp: number;
  readonly speed: number;
  /** The damage of the titan's stones, lightning and trample. */
  readonly damage: number;
  readonly damage2: number;
  readonly damage3: number;
  /** The attacks' random weights. The order differs from the damages': stones, trample, lightning. */
  readonly damageWeight: readonly number[];
  readonly attackInterval: number;
}
