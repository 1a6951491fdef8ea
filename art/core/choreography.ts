// Figures of loose pictures, each with a path of its own through a short scene: effects, titles, backdrops.
import { shift, type BonePose, type Bones } from './bones';
import type { Clip, Figure, Part, Rig } from './content';

export interface Actor {
  /** A short name; `castOf` turns it into a full picture name. */
  picture: string;
  pose(t: number): BonePose;
}

export interface Scene extends Omit<Clip, 'pose'> {
  /** From back to front. */
  actors: (Actor | Actor[])[];
}

export interface Choreography {
  rig: Rig;
  /** The picture that each bone carries. */
  cast: Map<string, string>;
}

/** The n-th actor with a certain picture is the same bone in all scenes. */
export function choreograph(name: string, scenes: Record<string, Scene>): Choreography {
  const cast = new Map<string, string>();
  const clips = Object.entries(scenes).map(([animation, { actors, ...clip }]): [string, Clip] => {
    const onStage = new Map<string, Actor>();
    for (const actor of actors.flat()) {
      const bone = actor.picture + [...onStage.values()].filter((other) => other.picture === actor.picture).length;
      onStage.set(bone, actor);
      cast.set(bone, actor.picture);
    }
    const pose = (t: number) =>
      Object.fromEntries([...cast.keys()].map((bone) => [bone, onStage.get(bone)?.pose(t) ?? { opacity: 0 }]));
    return [animation, { ...clip, pose }];
  });
  const bones: Bones = Object.fromEntries([...cast.keys()].map((bone) => [bone, [null, 0, 0]]));
  return { rig: { name, bones, clips: Object.fromEntries(clips) }, cast };
}

/** The parts of a figure; `pictureFor` gives the full name of an actor's picture. */
export const castOf = ({ cast }: Choreography, pictureFor: (name: string) => string): Part[] =>
  [...cast].map(([bone, name]) => ({ bone, pictures: [pictureFor(name)] }));

interface FlockScene<Piece> extends Omit<Clip, 'pose'> {
  /** How one piece differs from its rest at `t`; `i` is its place in the list. */
  move(t: number, piece: Piece, i: number): BonePose;
}

/** A figure whose scenes all have the same pieces, each with a full picture name and a place of rest. */
export function flock<Piece extends { picture: string; x?: number; y?: number }>(
  name: string,
  pieces: Piece[],
  scenes: Record<string, FlockScene<Piece>>,
): Figure {
  const staged = ({ move, ...clip }: FlockScene<Piece>): Scene => ({
    ...clip,
    actors: pieces.map((piece, i) => ({
      picture: piece.picture,
      pose: (t) => shift(move(t, piece, i), piece.x, piece.y),
    })),
  });
  const dance = choreograph(name, Object.fromEntries(Object.entries(scenes).map(([key, it]) => [key, staged(it)])));
  return { name, rig: dance.rig, skins: { default: castOf(dance, (picture) => picture) } };
}
