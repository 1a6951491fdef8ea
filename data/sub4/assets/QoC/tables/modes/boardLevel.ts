import { RewardType } from '../../enums/RewardType';
import type { WaveRow } from '../../rows/battleRows';
import { unitId } from '../../rows/ids';
import type { BallBoardInfo } from '../../rows/modeRows';
import { type Board, rowOf } from '../boards/Board';
import { decimals, upTo } from '../curves';
import { firstWinDiamonds } from './firstWinDiamonds';

/** A marble level's settings besides its board. `npm run balance:war -- --mode <mode>` shows their effect. */
export interface Siege {
  /** The hero's era in the first universe. The hero must be ranged (era 2, 3 or 5), or the balls are of no use. */
  era: number;
  /** The main level whose scenery and enemies the level borrows. */
  land: number;
  /** The enemies of each of the scouting parties, which come while the player opens the locks. */
  scouts: number;
  /** The enemies of the first and of the last squad of the assault. */
  squads: readonly [first: number, last: number];
  /** A big enemy's hit points; a shooter has half as many. A bullet takes 10, and with the weapon ball 20. */
  hp: number;
  /**
   * Adds two squads. Without a weapon ball the gun fires too slowly to use up the balls, so only a longer assault
   * rewards having more.
   */
  long?: boolean;
  /** The weapon ball's gun; 5 if left out. */
  gun?: number;
}

const [SMALL, SHOOTER, BIG] = [1, 2, 3];
/**
 * The second of the waves' clock at which each group sets out. The group reaches the hero at about that second of the
 * battle.
 */
const SCOUTS_AT = [3, 11, 18];
const SQUADS_AT = [25, 32, 38, 44, 50, 55, 60];
const LATE_SQUADS_AT = [65, 70];
/**
 * The seconds between a group's enemies. Groups are dense because the hero spends as many balls on one enemy as on
 * five.
 */
const GAP = 0.12;
/** The scouts' hit points: low enough for the few shots that a player has while opening the locks. */
const SMALL_HP = 20;

function waves({ land, scouts, squads: [first, last], long }: Siege): WaveRow[] {
  const rows: WaveRow[] = [];
  let clock = 0;
  const send = (at: number, ...group: [slot: number, count: number][]) => {
    if (at > clock) rows.push([0, 0, decimals(at - clock)]);
    clock = Math.max(clock, at);
    for (const [slot, count] of group) {
      if (count > 0) rows.push([unitId(1, land, slot), count, GAP]);
      clock += count * GAP;
    }
  };
  for (const at of SCOUTS_AT) send(at, [SMALL, scouts]);
  const times = long ? [...SQUADS_AT, ...LATE_SQUADS_AT] : SQUADS_AT;
  for (const squad of upTo(times.length)) {
    const size = Math.round(first + ((last - first) * (squad - 1)) / (times.length - 1));
    const [big, shooters] = [Math.round(0.4 * size), Math.floor(size / 7)];
    send(times[squad - 1], [BIG, big], [SMALL, size - big - shooters], [SHOOTER, shooters]);
  }
  return rows;
}

/** A level of the side, puller or gunner mode. */
export function boardLevel(board: Board, siege: Siege, copywriting: string): BallBoardInfo {
  return {
    ...rowOf(board),
    timeline: 1,
    era: siege.era,
    levelEnemy: siege.land,
    initRule: waves(siege),
    enemyHp: [SMALL_HP, siege.hp / 2, siege.hp],
    roleHp: 100,
    bulletDamage: [10, 20],
    gun: siege.gun ?? 5,
    skillTime: 8,
    skillNum: 3,
    background: board.level,
    copywriting,
    rewardType: RewardType.DIAMOND,
    rewardNum: firstWinDiamonds(board.level),
  };
}
