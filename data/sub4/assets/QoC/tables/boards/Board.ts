// The types of a marble board. Positions are pixels of a 750 x 1334 screen with y down, as in the drawings.

export type Mode = 'side' | 'puller' | 'gunner';
export type XY = readonly [x: number, y: number];

/** A thick line with round ends and corners; with one point, a peg. */
export interface Wall {
  kind: 'wall';
  points: readonly XY[];
  width: number;
  /** The wall is a closed outline and is drawn filled. */
  filled?: boolean;
  /** Part of the cabinet, which is drawn once for all boards of a mode. */
  casing?: boolean;
  /** The node name, for a wall that gets a node of its own. */
  name?: string;
}

/** A row of pieces that the level's script slides `by` px in `seconds`, and back. */
export interface SlidingRow {
  name: `moveSensorNode${'' | 1 | 2}`;
  by: number;
  seconds: number;
}

/** A wheel of pieces that the level's script turns counter-clockwise. */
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
  /**
   * Along the balls' path the numbers must rise in the puller mode and fall in the gunner mode, or the gate ignores the
   * ball.
   */
  number: number;
  factor: number;
  /**
   * What moves the gate. A gate without a mover has a solid post at each end, so that no ball touches two gates at
   * once.
   */
  mover?: Mover;
}

/** A saw that destroys every ball except the weapon ball. */
export interface Shredder extends Bar {
  kind: 'shredder';
  mover?: Mover;
}

/** A solid bar that swallows balls until it is full. */
export interface Eater extends Bar {
  kind: 'eater';
  number: number;
  capacity: number;
}

/**
 * The solid floor of a pocket. Its sensor lies `depth` upstream and counts the balls that pass, so the pocket must hold
 * more than `capacity` balls: a heap that reaches the sensor first stops the count for good.
 */
export interface Plank extends Bar {
  kind: 'plank';
  number: number;
  capacity: number;
  depth: number;
}

/** A pin that the player pulls out, from `tip` towards `head`, by its own length. */
export interface Pin {
  kind: 'pin';
  tip: XY;
  head: XY;
}

/** A pickup that is locked until the plank (in the gunner mode also the eater) with the same number breaks. */
export interface Prize {
  kind: 'weapon' | 'skill' | 'doubleCup';
  at: XY;
  lock: number;
}

/**
 * An invisible sensor that the mode's code finds by its name: "getBulletSensor" turns balls into ammunition,
 * "containBottom1" lifts them, "containBottom2" is a belt to the left, "containBottom3" kicks them upwards.
 */
export interface Zone {
  kind: 'zone';
  name: 'getBulletSensor' | 'containBottom1' | 'containBottom2' | 'containBottom3';
  at: XY;
  width: number;
  height: number;
  /** The clockwise rotation. */
  turn?: number;
}

export type Piece = Wall | Gate | Shredder | Eater | Plank | Pin | Prize | Zone;

export interface Board {
  mode: Mode;
  level: number;
  /** Where balls appear until the player drags. */
  spout: XY;
  /** The x range of the cup's node, and how far to its right the spout is. Without `drag` the cup is fixed. */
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
/** The y of the top of the tank that collects the balls, and how far below that its window lies. */
export const TANKS: Record<Mode, XY> = { side: [70, 946], puller: [52, 110], gunner: [52, 110] };
export const TANK_WINDOW = 61;
export const POST_RADIUS = 12;
export const THICKNESS = { wall: 20, gate: 8, shredder: 16, eater: 36, plank: 30, counter: 4, pin: 16 };

/** On a gate's group, `Weapon` marks a shredder. */
export const E_COLLIDER_TAG = { Bullet: 0, Weapon: 2, EatBullet: 3, Skill: 4 } as const;

/** The board's name, such as "side3". */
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

/** The name of a piece's picture: each piece has its own, in its board's folder. */
export const pictureOf = (board: Board, piece: Piece) =>
  `${nameOf(board)}/${piece.kind}${piecesOf(board, piece.kind).indexOf(piece)}`;

/** The fields of the level's table row that follow from the board. */
export const rowOf = (board: Board) => ({
  round: numbered(board, 'gate').map((gate) => gate.factor),
  delete: numbered(board, 'eater').map((eater) => eater.capacity),
  hp: numbered(board, 'plank').map((plank) => plank.capacity),
  initBullet: board.ticks,
  dropspeed: board.tickSeconds,
  initBall: board.stash?.count ?? 0,
  rotateSpeed: board.rotateSpeed ?? 1,
});

/** The smallest and the largest x of the spout. */
export const reachOf = ({ drag, spout: [x] }: Board): XY =>
  drag ? [drag.from + drag.spoutOffset, drag.to + drag.spoutOffset] : [x, x];

export const postsOf = ({ at: [x, y], width, mover }: Gate): XY[] =>
  mover ? [] : [-1, 1].map((side) => [x + (side * width) / 2, y]);

/** The x of each saw blade, from the shredder's middle. */
export function sawsOf({ width }: Shredder): number[] {
  const count = Math.max(1, Math.round(width / 42));
  return Array.from({ length: count }, (_, i) => ((i - (count - 1) / 2) * width) / count);
}
