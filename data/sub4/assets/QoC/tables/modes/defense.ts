import type { WaveRow } from '../../rows/battleRows';
import type { GameTables } from '../../rows/GameTables';
import { unitId } from '../../rows/ids';
import type { DfGameInfo } from '../../rows/modeRows';
import { upTo } from '../curves';
import { firstWinDiamonds } from './firstWinDiamonds';

// `npm run balance:war -- --mode defense` shows what these numbers do.

/** By level: the richer and surer a board's best shot, the less one shell does. */
const FIRE_DAMAGE = [0.35, 0.26, 0.28, 0.17, 0.26, 0.1];
/** With their pauses the bursts put the horde on row 23, for which the first main level raises the warning. */
const BURSTS = 11;
/** Only fighters come: shooters have neither a stop wall nor bullets here. */
const [SMALL, BIG] = [unitId(1, 1, 1), unitId(1, 1, 3)];

const pause = (seconds: number): WaveRow => [0, 0, seconds];

/**
 * The gun on the wall kills two a second by itself, so the bursts are larger than that. A level must be over in about
 * 90 seconds: then the house comes within reach, and one hit on it wins.
 */
const siege = (level: number): WaveRow[] => [
  ...upTo(BURSTS).flatMap((burst): WaveRow[] => [[burst % 4 ? SMALL : BIG, 7 + level + burst, 0.14], pause(2.5)]),
  [SMALL, 44 + 8 * level, 0.06],
  pause(2),
  [BIG, 4 + 2 * level, 0.2],
];

const defenseLevel = (level: number): DfGameInfo => ({
  timeline: 1,
  era: 3,
  levelEnemy: 1,
  initRule: siege(level),
  hp: 500 + 100 * level,
  roleHp: 20,
  role: level,
  chargingSpeed: 32 + 3 * level,
  ammo: 40,
  fireCooldown: 1,
  fireDamage: FIRE_DAMAGE[level - 1],
  doorDamage: 0.05,
  redObstacle: 3 * level,
  barrageSpeed: [40, 40],
  rewardNum: firstWinDiamonds(level),
});

export const defenseTables = () =>
  ({ dfGame: upTo(FIRE_DAMAGE.length).map(defenseLevel) }) satisfies Partial<GameTables>;
