import { RewardType } from '../enums/RewardType';
import type { GameTables } from '../rows/GameTables';
import type { BallBoardInfo, DfGameInfo, DropGameInfo, WaterInfo, WaterRound } from '../rows/modeRows';
import { decimals, upTo } from './curves';
import { WAVE_SCRIPTS, waveRows } from './waves';

// The mini modes keep to small numbers of their own and do not grow with the main line.

const firstWinDiamonds = (level: number) => 15 + 5 * level;
/** Eras of the first universe whose hero shoots, as the ball boards need. */
const SHOOTER_ERAS = [2, 3, 5];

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

function boardLevel(level: number, gun: number, copywriting: string): BallBoardInfo {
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

const [TIMES, PLUS, MINUS, LOCK, PORTAL] = [1, 2, 3, 4, 5];
/** The last kind is the portal that ends every fall. */
const PLANKS: [style: number, type: number[], num: number[]][] = [
  [1, [PLUS, MINUS], [5, 3]],
  [1, [MINUS, PLUS], [5, 8]],
  [1, [TIMES, PLUS], [2, 4]],
  [1, [MINUS, TIMES], [10, 2]],
  [2, [PLUS, LOCK, MINUS], [6, 10, 8]],
  [2, [MINUS, PLUS, MINUS], [6, 15, 12]],
  [3, [PORTAL], [0]],
];

function dropLevel(level: number): DropGameInfo {
  const gates = upTo(9 + Math.ceil(level / 2)).map((plank) =>
    plank === 1 ? 1 : ((plank * 5 + level) % (PLANKS.length - 1)) + 1,
  );
  const organId = [...gates, PLANKS.length];
  return { enemyNum: 20 + 10 * level, roleNum: 1, organId, distance: organId.map(() => 600), fallSpeed: [6, 11, 12] };
}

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

export function modeTables() {
  return {
    dfGame: upTo(10).map(defenseLevel),
    sideGame: upTo(10).map((level) =>
      boardLevel(level, level >= 4 && level <= 9 ? 53 : 5, '让子弹穿过倍数门，给英雄送去更多弹药'),
    ),
    pullerGame: upTo(6).map((level) => ({ ...boardLevel(level, 5, '想好顺序再拔销，别浪费子弹'), initBall: 20 })),
    gunerGame: upTo(4).map((level) => boardLevel(level, 5, '瞄准倍数门开炮')),
    dropGame: upTo(10).map(dropLevel),
    organType: PLANKS.map(([style, type, num], index) => ({ id: index + 1, style, type, num })),
    waterGame: upTo(10).map(waterLevel),
    waterOrgan: [2, 2, 0, 0, 1, 0].map((num, index) => ({
      id: index + 1,
      type: index + 1,
      num,
      length: 160,
      speed: 0,
      angle: index === 2 ? 30 : 0,
    })),
    bombardGame: [
      { type: 1, linear: 100, chargingSpeed: 40, bombSpeed: 10, restitution: 0.3, EnemyDeadRate: 0 },
      { type: 0, linear: 100, chargingSpeed: 40, bombSpeed: 12, restitution: 1, EnemyDeadRate: 60 },
    ],
  } satisfies Partial<GameTables>;
}
