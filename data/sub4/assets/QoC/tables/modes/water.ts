import type { GameTables } from '../../rows/GameTables';
import type { WaterInfo, WaterRound } from '../../rows/modeRows';
import { decimals, upTo } from '../curves';
import { firstWinDiamonds } from './firstWinDiamonds';

const WATER_COLUMNS = 7;

function waterLevel(level: number): WaterInfo {
  const rounds = upTo(7 + level);
  const column = (round: number, place: number) => (round * 3 + level + place * 2) % WATER_COLUMNS;
  const enemies = (round: number): WaterRound => {
    const columns = upTo(Math.min(4, 2 + Math.floor(round / 4))).map((place) => column(round, place));
    return [[round % 3 === 0 ? 2 : 1, Math.min(100, level + round * Math.ceil(level / 2)), ...columns].join(',')];
  };
  // Place 0 is a column that the round's enemies leave free.
  const organs = (round: number): WaterRound => [
    round % 2 === 0 ? `${((round / 2 + level) % 5) + 1},${column(round, 0)}` : '0',
  ];
  return {
    interval: 3,
    hp: 5,
    speed: [900],
    burstShots1: 5,
    burstShots2: 10,
    bulletDamage1: 1,
    bulletDamage2: 2,
    cooling: decimals(1.5 - 0.05 * level),
    destructionTime: 6,
    initRule: rounds.map(enemies),
    organRule: rounds.map(organs),
    rewardNum: firstWinDiamonds(level),
  };
}

export const waterTables = () =>
  ({
    waterGame: upTo(10).map(waterLevel),
    waterOrgan: [2, 2, 0, 0, 1, 0].map((num, index) => ({
      id: index + 1,
      type: index + 1,
      num,
      length: 160,
      speed: 0,
      angle: index === 2 ? 30 : 0,
    })),
  }) satisfies Partial<GameTables>;
