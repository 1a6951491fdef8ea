// The pictures of the marble boards: a folder for what all share, one for each mode and one for each board.
import {
  type Board,
  flowOf,
  type Mode,
  moversOf,
  nameOf,
  pictureOf,
  type Piece,
  piecesOf,
  postsOf,
} from '../../../../data/sub4/assets/QoC/tables/boards/Board';
import { mix } from '../../../core/colour';
import { allOf, type Art, type Picture } from '../../../core/content';
import { phase, track } from '../../../core/keys';
import { effectsIn } from '../../effects/effectsIn';
import { actor, burst, pop, shifted } from '../../effects/moves';
import { INK } from '../../ink/light';
import { at, coarse, type Markup, picture } from '../../ink/markup';
import { inked } from '../../ink/passes';
import { icon } from '../../ui/icons/icons';
import { arrow } from '../pieces/hints';
import { BACKS, cabinet, tankAndGlass, walls } from './cabinet';
import * as machines from './machines';
import * as parts from './parts';
import { cage, PRIZES } from './prizes';

const named = (name: string, markup: Markup, ...size: number[]) => picture(`marbles/${name}`, markup, ...size);
/** Moves the origin of a drawing in screen coordinates to the middle of the screen. */
const fromMiddle = (markup: Markup) => at(-375, -667, markup);

export const kit = (): Picture[] =>
  Object.entries({
    ball: parts.marble(),
    cup: machines.cup(1),
    cupDouble: machines.cup(2),
    weapon: PRIZES.weapon(),
    skill: PRIZES.skill(),
    doubleCup: PRIZES.doubleCup(),
    cage: cage(),
    lock: icon('lock', 0, -1, 0.52),
    laser: parts.laserBolt(),
    saw: parts.saw(),
    pinHead: parts.pinHead(),
    hand: parts.hintHand(),
    arrow: inked(arrow(), 3.4),
    carriage: machines.carriage(),
    wheel: machines.carriageWheel(),
  }).map(([name, markup]) => named(`kit/${name}`, markup));

/** A piece's drawings, keyed by the suffix of their picture names. */
function drawingsOf(board: Board, piece: Piece): Record<string, Markup> {
  switch (piece.kind) {
    case 'gate': {
      const posts = postsOf(piece).map(([x]) => at(x - piece.at[0], 0, parts.post()));
      return { '': [parts.gate(piece.width, parts.gateColour(piece.factor), flowOf(board)), posts] };
    }
    case 'plank':
      return { '': parts.plank(piece.width), Strain: parts.strain(piece.width), Counter: parts.counter(piece.width) };
    case 'eater':
      return { '': parts.eater(piece.width) };
    case 'shredder':
      return { '': parts.sawBed(piece.width) };
    case 'pin':
      return { '': parts.pinShaft(Math.hypot(piece.head[0] - piece.tip[0], piece.head[1] - piece.tip[1])) };
    default:
      return {};
  }
}

function boardPictures(board: Board): Picture[] {
  const wheels = moversOf(board).flatMap((mover) => {
    if (!('hub' in mover)) return [];
    const [x, y] = piecesOf(board, 'gate').find((gate) => gate.mover === mover)!.at;
    const radius = Math.hypot(x - mover.hub[0], y - mover.hub[1]);
    return named(`${nameOf(board)}/${mover.name}`, parts.wheel(radius, mix(BACKS[board.mode][0], INK, 0.3)));
  });
  const pieces = board.pieces.flatMap((piece) =>
    Object.entries(drawingsOf(board, piece)).map(([ending, markup]) => named(pictureOf(board, piece) + ending, markup)),
  );
  return [named(`${nameOf(board)}/walls`, fromMiddle(walls(board))), ...wheels, ...pieces];
}

/** The gunner's cannon. "fire" shows one shot at its start; the board scales it to the drop interval. */
export function cannon(): Art {
  const recoil = (t: number) =>
    track(t, [
      [0, 0],
      [0.12, 1, 'fast'],
      [0.7, 0],
    ]);
  const fire = [
    ...shifted(0, -74, burst('puff', 3, 36, 0.55, { end: 0.8 }), pop('spark', 1.5, 0, 0.4)),
    actor('barrel', (t) => ({ y: 10 * recoil(t), scaleX: 1 + 0.14 * recoil(t), scaleY: 1 - 0.12 * recoil(t) })),
  ];
  const cease = [
    ...shifted(0, -70, burst('smoke', 3, 30, 0.6)),
    actor('barrel', (t) => ({ y: 14 * phase(t, 0, 0.5, 'back') })),
  ];
  const scenes = { fire: { seconds: 0.5, actors: fire }, 'cease fire': { seconds: 0.8, actors: cease } };
  return effectsIn('marbles/cannon', { cannon: scenes }, { barrel: machines.barrel() });
}

/** A mode's cabinet and its boards. */
export const boardArt = (mode: Mode, boards: readonly Board[]): Art =>
  allOf(
    { pictures: [...boards.flatMap(boardPictures), named(`${mode}Front/tank`, fromMiddle(tankAndGlass(mode)))] },
    coarse({ pictures: [named(`${mode}/cabinet`, fromMiddle(cabinet(mode)), 750, 1624)] }),
  );
