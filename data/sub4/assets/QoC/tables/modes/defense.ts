import type { WaveRow } from '../../rows/battleRows';
import type { GameTables } from '../../rows/GameTables';
import { unitId } from '../../rows/ids';
import type { DfGameInfo } from '../../rows/modeRows';
import { upTo } from '../curves';
import { firstWinDiamonds } from './firstWinDiamonds';

// `npm run balance:war -- --mode defense` shows what these numbers do.

/**
 * With their pauses the bursts put the horde on wave row 23, the row for which the first main level shows the warning.
 */
const BURSTS = 11;
/** Only melee enemies come: this mode has neither a stop wall nor bullets for shooters. */
const [SMALL, BIG] = [unitId(1, 1, 1), unitId(1, 1, 3)];

interface Siege {
  /** A shell's damage factor: lower on boards whose best shot multiplies more, or more reliably. */
  fireDamage: number;
  /** With a gap of 0 the horde arrives as one heap, which a long kill streak needs. */
  horde: WaveRow;
  /** The wall's hit points, and the number of escaped enemies that loses the level. */
  hp: number;
  roleHp: number;
}

const SIEGES: Siege[] = [
  { fireDamage: 0.5, horde: [SMALL, 80, 0], hp: 1200, roleHp: 40 },
  { fireDamage: 0.28, horde: [SMALL, 64, 0.06], hp: 1400, roleHp: 25 },
  { fireDamage: 0.26, horde: [SMALL, 68, 0.06], hp: 1300, roleHp: 22 },
  { fireDamage: 0.2, horde: [SMALL, 76, 0.06], hp: 1400, roleHp: 20 },
  { fireDamage: 0.26, horde: [SMALL, 76, 0.06], hp: 1800, roleHp: 27 },
  { fireDamage: 0.155, horde: [BIG, 215, 0], hp: 2600, roleHp: 56 },
];

const pause = (seconds: number): WaveRow => [0, 0, seconds];

/**
 * The wall gun kills two enemies a second by itself, so the bursts are larger than that. A level must end within about
 * 90 seconds: after that the house comes within reach, and one hit on it wins.
 */
const waves = (level: number, { horde }: Siege): WaveRow[] => [
  ...upTo(BURSTS).flatMap((burst): WaveRow[] => [[burst % 4 ? SMALL : BIG, 7 + level + burst, 0.14], pause(2.8)]),
  horde,
  pause(6),
  [BIG, 4 + 2 * level, 0.2],
];

const defenseLevel = (level: number, siege: Siege): DfGameInfo => ({
  timeline: 1,
  era: 3,
  levelEnemy: 1,
  initRule: waves(level, siege),
  hp: siege.hp,
  roleHp: siege.roleHp,
  role: level,
  chargingSpeed: 32 + 3 * level,
  // After the first level, a player who fires at nothing has no shells left for the horde.
  ammo: level === 1 ? 40 : 30,
  fireCooldown: 1,
  fireDamage: siege.fireDamage,
  doorDamage: 0.05,
  redObstacle: 3 * level,
  barrageSpeed: [40, 40],
  rewardNum: firstWinDiamonds(level),
});

export const defenseTables = () =>
  ({ dfGame: SIEGES.map((siege, index) => defenseLevel(index + 1, siege)) }) satisfies Partial<GameTables>;
