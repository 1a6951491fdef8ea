import type { GameTables } from '../../rows/GameTables';
import type { DfGameInfo } from '../../rows/modeRows';
import { upTo } from '../curves';
import { WAVE_SCRIPTS, waveRows } from '../waves';
import { firstWinDiamonds } from './firstWinDiamonds';

function defenseLevel(level: number): DfGameInfo {
  return {
    timeline: 1,
    era: 1,
    levelEnemy: 1,
    initRule: waveRows(WAVE_SCRIPTS.swarm, 1, 1, 14 + level),
    hp: 100,
    roleHp: 20,
    role: Math.min(6, 1 + level),
    chargingSpeed: 40,
    ammo: 3,
    fireCooldown: 1,
    fireDamage: 0.35,
    doorDamage: 0.05,
    redObstacle: 2 + level,
    barrageSpeed: [30 + 5 * level, 60 + 8 * level],
    rewardNum: firstWinDiamonds(level),
  };
}

export const defenseTables = () =>
  ({
    dfGame: upTo(10).map(defenseLevel),
  }) satisfies Partial<GameTables>;
