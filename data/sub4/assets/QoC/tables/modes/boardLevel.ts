import { RewardType } from '../../enums/RewardType';
import type { BallBoardInfo } from '../../rows/modeRows';
import { WAVE_SCRIPTS, waveRows } from '../waves';
import { firstWinDiamonds } from './firstWinDiamonds';

/** Eras of the first universe whose hero shoots, as the ball boards need. */
const SHOOTER_ERAS = [2, 3, 5];

/** A level of the side, puller or gunner mode. */
export function boardLevel(level: number, gun: number, copywriting: string): BallBoardInfo {
  const era = SHOOTER_ERAS[(level - 1) % SHOOTER_ERAS.length];
  const toughness = 1 + 0.1 * (level - 1);
  return {
    timeline: 1,
    era,
    levelEnemy: era,
    initRule: waveRows(WAVE_SCRIPTS.swarm, 1, era, Math.min(25, 14 + level)),
    enemyHp: [10, 12, 30].map((hp) => Math.round(hp * toughness)),
    roleHp: 20,
    bulletDamage: [10, 20],
    gun,
    round: [8, 2, 2, 2, 2, 2],
    delete: [50, 50],
    initBullet: 80,
    hp: [30, 30],
    rotateSpeed: 1,
    skillTime: 8,
    skillNum: 3,
    background: level,
    copywriting,
    rewardType: RewardType.DIAMOND,
    rewardNum: firstWinDiamonds(level),
  };
}
