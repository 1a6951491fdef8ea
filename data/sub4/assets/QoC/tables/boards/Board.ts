// What a marble board is made of. All places are those of a 750 x 1334 screen, y down, as in the drawings.

export type Mode = 'side' | 'puller' | 'gunner';
export type XY = readonly [x: number, y: number];

/** A thick line with round ends and corners; with one point, a peg. */
export interface Wall {
  kind: 'wall';
  points: readonly XY[];
  width: number;
  /** It ends where it starts, and is drawn as a mass. */
  filled?: boolean;
  /** Part of the cabinet, which is drawn once for all boards of a mode. */
  casing?: boolean;
  /** For a wall that is a node of its own. */
  name?: string;
}

/** The level's script moves it `by` px in `seconds`, and back. */
export interface SlidingRow {
  name: `moveSensorNode${'' | 1 | 2}`;
  by: number;
  seconds: number;
}

/** The level's script turns it counter-clockwise. */
export interface Wheel {
  name: `windMill${'' | 1 | 2 | 's'}`;
  hub: XY;
}

export type Mover = SlidingRow | Wheel;

interface Bar {
  at: XY;
  width: number;
}

export interface Gate extends Bar {
  kind: 'gate';
  /** Downstream the numbers must rise in the puller mode and fall in the gunner mode, or the gate ignores the ball. */
  number: number;
  factor: number;
  /** A gate that stands still has a solid post at each end, so that no ball touches two gates at once. */
  mover?: Mover;
}

/** Destroys every ball but the weapon. */
export interface Shredder extends Bar {
  kind: 'shredder';
  mover?: Mover;
}

/** Solid; it swallows balls until it is full. */
export interface Eater extends Bar {
  kind: 'eater';
  number: number;
  capacity: number;
}

/**
 * The solid floor of a pocket. Its sensor lies `depth` upstream and counts the balls that have passed it,
 * so the pocket must hold more than `capacity`: a heap that reaches the sensor first stops the count for good.
 */
export interface Plank extends Bar {
  kind: 'plank';
  number: number;
  capacity: number;
  depth: number;
}

/** It is pulled from `tip` towards `head`, by its own length. */
export interface Pin {
  kind: 'pin';
  tip: XY;
  head: XY;
}

/** Locked until the plank (in the gunner mode also the eater) of this number breaks. */
export interface Prize {
  kind: 'weapon' | 'skill' | 'doubleCup';
  at: XY;
  lock: number;
}

/** An unseen sensor that the rules know by its name. */
export interface Zone {
  kind: 'zone';
  name: 'getBulletSensor' | 'containBottom1' | 'containBottom2' | 'containBottom3';
  at: XY;
  width: number;
  height: number;
  /** Clockwise. */
  turn?: number;
}

export type Piece = Wall | Gate | Shredder | Eater | Plank | Pin | Prize | Zone;

export interface Board {
  mode: Mode;
  level: number;
  /** Where balls appear until the player drags. */
  spout: XY;
  /** The bounds of the cup's node, and how far to its right the spout is. Without it the cup stands still. */
  drag?: { from: number; to: number; spoutOffset: number };
  ticks: number;
  tickSeconds: number;
  /** Balls that lie ready at the start. */
  stash?: { at: XY; count: number };
  rotateSpeed?: number;
  pieces: readonly Piece[];
}

export const BALL = { radius: 10, friction: 0, restitution: 0.25, linearDamping: 0.25, gravityScale: 2 };
export const WEAPON_RADIUS = 20;
export const SKILL_RADIUS = 30;
/** The top of the tank in which the balls end, and how far below it its window lies. */
export const TANKS: Record<Mode, XY> = { side: [70, 946], puller: [52, 110], gunner: [52, 110] };
export const TANK_WINDOW = 61;
export const POST_RADIUS = 12;
export const THICKNESS = { wall: 20, gate: 8, shredder: 16, eater: 36, plank: 30, counter: 4, pin: 16 };

/** On a gate's group, `Weapon` marks a shredder. */
export const E_COLLIDER_TAG = { Bullet: 0, Weapon: 2, EatBullet: 3, Skill: 4 } as const;

/** As "side3". */
export const nameOf = ({ mode, level }: Board) => `${mode}${level}`;

/** 1 where balls fall, -1 where they rise. */
export const flowOf = ({ mode }: Board) => (mode === 'gunner' ? -1 : 1);

export const piecesOf = <Kind extends Piece['kind']>({ pieces }: Board, ...kinds: Kind[]) =>
  pieces.filter((piece): piece is Piece & { kind: Kind } => kinds.includes(piece.kind as Kind));

export const numbered = <Kind extends 'gate' | 'eater' | 'plank'>(board: Board, kind: Kind) =>
  piecesOf(board, kind).sort((a: { number: number }, b: { number: number }) => a.number - b.number);

export const moversOf = (board: Board) => [
  ...new Set(piecesOf(board, 'gate', 'shredder').flatMap((bar) => bar.mover ?? [])),
];

/** Each piece is drawn to measure; its picture lies in its board's folder. */
export const pictureOf = (board: Board, piece: Piece) =>
  `${nameOf(board)}/${piece.kind}${piecesOf(board, piece.kind).indexOf(piece)}`;

/** The board's share of its level's table row. */
export const rowOf = (board: Board) => ({
  round: numbered(board, 'gate').map((gate) => gate.factor),
  delete: numbered(board, 'eater').map((eater) => eater.capacity),
  hp: numbered(board, 'plank').map((plank) => plank.capacity),
  initBullet: board.ticks,
  dropspeed: board.tickSeconds,
  initBall: board.stash?.count ?? 0,
  rotateSpeed: board.rotateSpeed ?? 1,
});

/** The least and the most x of the spout. */
export const reachOf = ({ drag, spout: [x] }: Board): XY =>
  drag ? [drag.from + drag.spoutOffset, drag.to + drag.spoutOffset] : [x, x];

export const postsOf = ({ at: [x, y], width, mover }: Gate): XY[] =>
  mover ? [] : [-1, 1].map((side) => [x + (side * width) / 2, y]);

/** Where the saws stand, from the shredder's middle. */
export function sawsOf({ width }: Shredder): number[] {
  const count = Math.max(1, Math.round(width / 42));
  return Array.from({ length: count }, (_, i) => ((i - (count - 1) / 2) * width) / count);
}
