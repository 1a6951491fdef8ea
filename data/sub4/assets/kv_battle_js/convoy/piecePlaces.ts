import type { Point } from '#engine';

// A weapon car grows from one body to three to five; each body holds nine pieces.

export const PIECES_PER_BODY = 9;
/** A car shows no more than this; further pieces make the others stronger. */
export const SHOWN_PIECES = 45;

/** Bodies that join together, from `from` up to but without `to`, when piece number `first` comes. */
export interface BodyGroup {
  readonly first: number;
  readonly from: number;
  readonly to: number;
  readonly showAnimation: string;
}

export const BODY_GROUPS: readonly BodyGroup[] = [
  { first: 1, from: 0, to: 1, showAnimation: 'yigexiangzi' },
  { first: 10, from: 1, to: 3, showAnimation: '03gexiangzi' },
  { first: 28, from: 3, to: 5, showAnimation: '05gexiangzi' },
];

/** Where piece number `piece` (from 1) rides. The two bodies of a group take turns, the front one first. */
export function placeOfPiece(piece: number): { group: BodyGroup; body: number; slot: number } {
  const group = BODY_GROUPS.findLast((it) => it.first <= piece) ?? BODY_GROUPS[0];
  const bodies = group.to - group.from;
  const index = piece - group.first;
  return { group, body: group.to - 1 - (index % bodies), slot: Math.floor(index / bodies) };
}

/** Where the car puts a new piece on its body. The flash that greets it plays there; the piece then takes its own place. */
export function slotPosition(slot: number, fixOffX: number): Point {
  const column = slot % 3;
  return { x: 122 - 10 * column + fixOffX, y: -11.5 + 31.5 * Math.ceil(slot / 3) - 24 * column };
}
