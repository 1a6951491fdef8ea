// Figures of loose pieces that move each by itself: titles, backdrops, bursts.
import type { BonePose } from './bones';
import type { Clip, Figure } from './content';

export interface Piece {
  picture: string;
  x?: number;
  y?: number;
}

export interface FlockClip<Member> extends Omit<Clip, 'pose'> {
  /** How one piece differs from its rest at `t`; `i` is its place in the list. */
  move(t: number, piece: Member, i: number): BonePose;
}

/** A figure with one bone for each piece, drawn in the order of the list. */
export function flock<Member extends Piece>(
  name: string,
  pieces: Member[],
  clips: Record<string, FlockClip<Member>>,
): Figure {
  const byBone = <Value>(valueOf: (piece: Member, i: number) => Value) =>
    Object.fromEntries(pieces.map((piece, i) => [`piece${i}`, valueOf(piece, i)]));
  const posed = Object.entries(clips).map(([clipName, { move, ...clip }]): [string, Clip] => [
    clipName,
    { ...clip, pose: (t) => byBone((piece, i) => move(t, piece, i)) },
  ]);
  return {
    name,
    rig: { name, bones: byBone(({ x = 0, y = 0 }) => [null, x, y] as const), clips: Object.fromEntries(posed) },
    skins: { default: pieces.map(({ picture }, i) => ({ bone: `piece${i}`, pictures: [picture] })) },
  };
}
