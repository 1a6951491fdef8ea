import { RewardType } from '../../enums/RewardType';
import type { WaveRow } from '../../rows/battleRows';
import { unitId } from '../../rows/ids';
import type { BallBoardInfo } from '../../rows/modeRows';
import { type Board, rowOf } from '../boards/Board';
import { decimals, upTo } from '../curves';
import { firstWinDiamonds } from './firstWinDiamonds';

/** What a marble level has besides its board. `npm run balance:war -- --mode <mode>` shows what the numbers do. */
export interface Siege {
  /** The hero's era in the first universe. He must be a shooter (2, 3 or 5), or the balls are of no use. */
  era: number;
  /** The main level whose land and enemies it borrows. */
  land: number;
  /** The enemies of each of the three scouting parties, which come while the player opens the locks. */
  scouts: number;
  /** The enemies of the first and of the last squad of the assault. */
  squads: readonly [first: number, last: number];
  /** A small enemy's hit points; a bullet takes 10, and with the weapon ball 20. */
  hp: number;
  /** The weapon ball's gun; 5 if left out. */
  gun?: number;
}

const [SMALL, SHOOTER, BIG] = [1, 2, 3];
/** Seconds of the waves' clock at which each group sets out. It reaches the hero about then on the battle's clock. */
const SCOUTS_AT = [0, 7, 14];
const SQUADS_AT = [24, 30, 36, 42, 47, 52, 57];
/** A group keeps close together: the hero spends as many balls on a lone enemy as on five. */
const GAP = 0.12;

function waves({ land, scouts, squads: [first, last] }: Siege): WaveRow[] {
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
  for (const squad of upTo(SQUADS_AT.length)) {
    const size = Math.round(first + ((last - first) * (squad - 1)) / (SQUADS_AT.length - 1));
    const [big, shooters] = [Math.round(size / 7), Math.floor(size / 7)];
    send(SQUADS_AT[squad - 1], [BIG, big], [SMALL, size - big - shooters], [SHOOTER, shooters]);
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
    enemyHp: [siege.hp, siege.hp, 3 * siege.hp],
    roleHp: 60,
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
