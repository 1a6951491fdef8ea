import type { Point } from '#engine';

// A weapon car grows from one body to three to five; each body holds nine pieces.

export const PIECES_PER_BODY = 9;
/** A car shows at most this many pieces; further pieces make the shown ones stronger. */
export const SHOWN_PIECES = 45;

/** The bodies `from` to `to` (exclusive), which appear together when the car gets piece number `first`. */
export interface BodyGroup {
  readonly first: number;
  readonly from: number;
  readonly to: number;
  readonly showAnimation: string;
}

const BODY_GROUPS: readonly BodyGroup[] = [
  { first: 1, from: 0, to: 1, showAnimation: 'yigexiangzi' },
  { first: 10, from: 1, to: 3, showAnimation: '03gexiangzi' },
  { first: 28, from: 3, to: 5, showAnimation: '05gexiangzi' },
];

/**
 * The body and slot of piece number `piece` (from 1). The two bodies of a group are filled in turn, the front one
 * first.
 */
export function placeOfPiece(piece: number): { group: BodyGroup; body: number; slot: number } {
  const group = BODY_GROUPS.findLast((it) => it.first <= piece) ?? BODY_GROUPS[0];
  const bodies = group.to - group.from;
  const index = piece - group.first;
  return { group, body: group.to - 1 - (index % bodies), slot: Math.floor(index / bodies) };
}

/**
 * Where a new piece is first put on its body, and where its flash plays. `CarEquipment.start` then moves the piece to
 * its final place.
 */
export function slotPosition(slot: number, fixOffX: number): Point {
  const column = slot % 3;
  return { x: 122 - 10 * column + fixOffX, y: -11.5 + 31.5 * Math.ceil(slot / 3) - 24 * column };
}
