import type { GameTables } from '../../rows/GameTables';
import type { WaterInfo, WaterOrganInfo, WaterRound } from '../../rows/modeRows';
import { firstWinDiamonds } from './firstWinDiamonds';

/** The organs, by their character in a `map`. A digit is a swimmer, a dot open water. */
const ORGANS = {
  x: { type: 1, num: 2, length: 96, angle: 0 },
  X: { type: 1, num: 3, length: 96, angle: 0 },
  o: { type: 2, num: 2, length: 96, angle: 0 },
  '=': { type: 3, num: 0, length: 240, angle: 0 },
  '>': { type: 3, num: 0, length: 130, angle: 35 },
  '<': { type: 3, num: 0, length: 130, angle: -35 },
  e: { type: 4, num: 12, length: 96, angle: 0 },
  '+': { type: 5, num: 2, length: 80, angle: 0 },
  G: { type: 6, num: 220, length: 0, angle: 0 },
} satisfies Record<string, Omit<WaterOrganInfo, 'id' | 'speed'>>;

type Sign = keyof typeof ORGANS | `${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9}` | '.' | '\n' | ' ';
/** What is left of `Text` from its first character on that is no sign. */
type Unknown<Text extends string> = Text extends `${Sign}${infer Rest}` ? Unknown<Rest> : Text;
/** Lets the compiler refuse a map with an unknown sign, which would be open water. */
const drawn = <const Text extends string>(map: Unknown<Text> extends '' ? Text : Unknown<Text>): string => map;

interface WaterMap {
  /** Hit points of a swimmer for each point of its digit. */
  strength: number;
  /**
   * The level as the player sees it: the lowest line enters first. An organ floats between its line and the one below.
   */
  map: string;
}

const MAPS: WaterMap[] = [
  // First splash
  {
    strength: 2,
    map: drawn(`
      .55.55.
      44.4.44
      .44+44.
      33...33
      .3.3.3.
      33+3.33
      22.2222
      .2.2+2.
      22.2.22
      .22222.
      1.1.1.1`),
  },
  // Through the gate
  {
    strength: 3.6,
    map: drawn(`
      5.666.5
      5.555.5
      44.X.44
      44...44
      33.4444
      33.4333
      .3+3.X.
      33.3...
      3333.22
      2223+22
      .X.2.22
      ...222.
      2.222.2`),
  },
  // Side door
  {
    strength: 4.1,
    map: drawn(`
      .666666
      .555555
      .x.+.x.
      .......
      555555.
      444444.
      .+.x.+.
      .......
      .333333
      .333333
      .......
      222222.
      222222.`),
  },
  // Pinball
  {
    strength: 3.3,
    map: drawn(`
      6.6.6.6
      6o666o6
      5.5.5.5
      55.o.55
      +44.44+
      .4.4.4.
      4o444o4
      3.3.3.3
      33.+.33
      .3o.o3.
      22.2.22
      .22.22.
      2.2.2.2`),
  },
  // Mirrors
  {
    strength: 5,
    map: drawn(`
      666.666
      55.>.55
      55...55
      +4.<.4+
      .4...4.
      44.>.44
      44...44
      33.<.33
      33...33
      3+333+3
      2.2.2.2
      22...22
      222.222`),
  },
  // Hungry mouths
  {
    strength: 2.4,
    map: drawn(`
      7777777
      .66.66.
      e5eXe5e
      .5...5.
      5555555
      4e+4+e4
      4..4..4
      3333333
      e3e+e3e
      .3...3.
      2222222
      .2.2.2.`),
  },
  // Umbrellas
  {
    strength: 3.3,
    map: drawn(`
      6677766
      6666666
      55.=.55
      55...55
      5555555
      .44+44.
      =.4.4.=
      ..4.4..
      3333333
      .3+3+3.
      =..2..=
      ...2...
      222.222`),
  },
  // The captain
  {
    strength: 5.1,
    map: drawn(`
      77...77
      66.G.66
      55...55
      55...55
      ..444..
      =.4+4.=
      ..4.4..
      3333333
      .3+x+3.
      .3...3.
      2222222
      .22.22.`),
  },
];

const SIGNS = Object.keys(ORGANS);
/** An organ enters nearly this many rows above the swimmers of its round. */
const ORGAN_LEAD = 2;
/** From this digit on a swimmer is of the second kind. */
const DIVER = 4;

function roundOf(line: string, group: (sign: string) => string | undefined): WaterRound {
  const groups = line.split('').flatMap((sign, column) => (group(sign) ? `${group(sign)},${column}` : []));
  return [groups.join(';') || '0'];
}

function level({ map, strength }: WaterMap, rewardNum: number): WaterInfo {
  const lines = map.trim().split(/\s+/).reverse();
  const swimmer = (sign: string) =>
    +sign > 0 ? `${+sign < DIVER ? 1 : 2},${Math.round(+sign * strength)}` : undefined;
  const organ = (sign: string) => (SIGNS.includes(sign) ? `${SIGNS.indexOf(sign) + 1}` : undefined);
  return {
    interval: 3,
    hp: 3,
    speed: [900],
    burstShots1: 6,
    burstShots2: 6,
    bulletDamage1: 1,
    bulletDamage2: 2,
    cooling: 0.5,
    destructionTime: 4,
    initRule: lines.map((line) => roundOf(line, swimmer)),
    organRule: lines.slice(ORGAN_LEAD).map((line) => roundOf(line, organ)),
    rewardNum,
  };
}

export const waterTables = () =>
  ({
    waterGame: MAPS.map((map, index) => level(map, firstWinDiamonds(index + 1))),
    waterOrgan: Object.values(ORGANS).map((organ, index) => ({ id: index + 1, speed: 0, ...organ })),
  }) satisfies Partial<GameTables>;
