// Ways to play a marble board, all by real touches.
import type { ModePlayer } from '../../../../testing/playMode';
import { BALL, type Gate, nameOf, piecesOf } from '../../../QoC/tables/boards/Board';
import type { BoardInPlay } from './BoardInPlay';

export type BoardPlayer = (play: BoardInPlay, chance: () => number) => ModePlayer;

/** One stage of a good game. It lasts until the plank or eater `until` has broken, or to the end. */
interface Step {
  aim?: number;
  /** Keeps the cup over the highest of these gates. */
  follow?: number[];
  /** The pins to keep pulled, by index in the board's list. */
  pulled?: number[];
  /** Pulls the first pin whenever one of these gates will be under it. */
  await?: number[];
  until?: number;
}

const PLANS: Record<string, Step[]> = {
  side1: [{ aim: 640 }],
  side2: [{ aim: 660 }],
  side3: [{ aim: 660, until: 1 }, { follow: [1] }],
  side4: [{ aim: 110, until: 1 }, { follow: [1] }],
  side5: [{ aim: 118, until: 1 }, { aim: 632, until: 2 }, { aim: 118 }],
  side6: [{ aim: 654, until: 3 }, { aim: 96, until: 1 }, { aim: 390 }],
  side7: [{ aim: 664, until: 2 }, { aim: 86, until: 1 }, { aim: 375 }],
  side8: [{ aim: 664, until: 2 }, { follow: [1] }],
  side9: [{ follow: [2], until: 1 }, { follow: [1] }],
  side10: [{ aim: 86 }],
  puller1: [{ pulled: [0], until: 1 }, { pulled: [0, 1] }],
  puller2: [{ pulled: [1], until: 1 }, { pulled: [0] }],
  puller3: [{ pulled: [0], until: 2 }, { pulled: [1] }],
  puller4: [{ await: [1] }],
  puller5: [{ await: [1] }],
  puller6: [{ aim: 420, pulled: [0] }],
  gunner1: [{ aim: 128, until: 2 }, { aim: 620 }],
  gunner2: [{ aim: 640, until: 2 }, { aim: 370 }],
  gunner3: [{ aim: 111, until: 2 }, { aim: 660 }],
  gunner4: [{ aim: 634, until: 2 }, { aim: 375 }],
};

/** How fast a thumb moves the cup, in pixels a frame. */
const THUMB = 14;
/** Seconds before a player does anything. */
const FIRST_LOOK = 2;

const fallSeconds = (height: number) => 1.04 * Math.sqrt((2 * Math.max(0, height)) / (320 * BALL.gravityScale));

/** The gate's position at the moment when a ball, dropped from `y` after `delay`, reaches its height. */
function meeting(play: BoardInPlay, gate: Gate, y: number, delay = 0) {
  const after = (time: number) => play.placeOf(gate, delay + time);
  return after(fallSeconds(after(fallSeconds(after(0)[1] - y))[1] - y));
}

/** Follows the board's plan, with drags up to 18 px off and taps up to 0.15 s early or late. */
const good: BoardPlayer = (play, chance) => {
  const { board } = play;
  const firstPin = piecesOf(board, 'pin').at(0);
  let error = 0;
  const isComing = (gate: Gate) => {
    const [x] = meeting(play, gate, firstPin!.tip[1], 0.3 + 0.15 * error);
    return Math.abs(x - board.spout[0]) < gate.width / 2 - 10;
  };
  return (seconds) => {
    if (seconds < FIRST_LOOK) return;
    if (chance() < 1 / 40) error = 2 * chance() - 1;
    const step = PLANS[nameOf(board)].find(({ until }) => !until || !play.isBroken(until))!;
    const places = play.gates(step.follow).map((gate) => meeting(play, gate, board.spout[1]));
    const aim = step.aim ?? places.sort((a, b) => a[1] - b[1]).at(0)?.[0];
    if (aim !== undefined) play.dragTowards(aim + 18 * error, THUMB);
    const pulled = step.pulled ?? (play.gates(step.await).some(isComing) ? [0] : []);
    play.pins.forEach((pin, index) => pulled.includes(index) !== pin.bPull && play.tap(index));
  };
};

/** Every two to five seconds, drags to a random place and taps a random pin. */
const random: BoardPlayer = (play, chance) => {
  let [next, aim] = [FIRST_LOOK, play.spoutX];
  return (seconds) => {
    play.dragTowards(aim, THUMB);
    if (seconds < next) return;
    next += 2 + 3 * chance();
    aim = 40 + 670 * chance();
    if (play.pins.length > 0) play.tap(Math.floor(chance() * play.pins.length));
  };
};

export const BOARD_PLAYERS: Record<string, BoardPlayer> = { good, random, idle: () => () => {} };
