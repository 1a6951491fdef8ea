// Effects are a handful of loose pictures, each with a path of its own through a short scene.
import type { BonePose, Bones } from '../../core/bones';
import type { Art, Clip, Figure, Part, Rig } from '../../core/content';
import { ball, poly } from '../../core/paths';
import { brush, picture, type Markup } from '../ink/markup';
import { inked } from '../ink/passes';
import { solid } from '../ink/shapes';
import { flame, flash, gleam, halo, puff } from './sparks';

export interface Actor {
  /** Its name within the figure's folder. */
  picture: string;
  pose(t: number): BonePose;
}

export interface Scene {
  seconds: number;
  /** From back to front. */
  actors: (Actor | Actor[])[];
  events?: Clip['events'];
}

export interface Choreography {
  rig: Rig;
  /** The picture that each bone carries. */
  cast: Map<string, string>;
}

/** The n-th actor with a certain picture is the same bone in all scenes. */
export function choreograph(name: string, scenes: Record<string, Scene>): Choreography {
  const cast = new Map<string, string>();
  const clips = Object.entries(scenes).map(([animation, { seconds, actors, events }]): [string, Clip] => {
    const onStage = new Map<string, Actor>();
    for (const actor of actors.flat()) {
      const bone = actor.picture + [...onStage.values()].filter((other) => other.picture === actor.picture).length;
      onStage.set(bone, actor);
      cast.set(bone, actor.picture);
    }
    const pose = (t: number) =>
      Object.fromEntries([...cast.keys()].map((bone) => [bone, onStage.get(bone)?.pose(t) ?? { opacity: 0 }]));
    return [animation, { seconds, events, pose }];
  });
  const bones: Bones = Object.fromEntries([...cast.keys()].map((bone) => [bone, [null, 0, 0]]));
  return { rig: { name, bones, clips: Object.fromEntries(clips) }, cast };
}

/** The parts of a figure; `pictureFor` gives the full name of an actor's picture. */
export const castOf = ({ cast }: Choreography, pictureFor: (name: string) => string): Part[] =>
  [...cast].map(([bone, name]) => ({ bone, pictures: [pictureFor(name)] }));

const COMMON: Record<string, Markup> = {
  flash: flash(44, '#ff9a2e'),
  spark: flash(20, '#fff27a'),
  puff: puff(),
  smoke: puff('#8a7a9c'),
  ring: brush(ball(0, 0, 50), '#fff', 7),
  gleam: gleam(0, 0, 18),
  glow: halo(46),
  flame: inked(flame(), 3),
  rubble: inked(solid(poly('-13,-6 -3,-14 12,-9 14,6 -1,13 -12,8', 3), '#8f7aa8', 'ball'), 3.4),
  plank: inked(solid(poly('-20,-6 19,-6 15,0 21,6 -20,6', 1), '#c98548', 'lying'), 3.4),
};

/** A folder of effects, each with a rig of its own, and of `own` and the common pictures those that they use. */
export function effectsIn(
  folder: string,
  effects: Record<string, Record<string, Scene>>,
  own: Record<string, Markup> = {},
): Art {
  const drawings = { ...COMMON, ...own };
  const used = new Set<string>();
  const figures = Object.entries(effects).map(([name, scenes]): Figure => {
    const dance = choreograph(`${folder.replaceAll('/', '-')}-${name}`, scenes);
    dance.cast.forEach((drawing) => used.add(drawing));
    return {
      name: `${folder}/${name}`,
      rig: dance.rig,
      skins: { default: castOf(dance, (each) => `${folder}/_${each}`) },
    };
  });
  return { figures, pictures: [...used].map((name) => picture(`${folder}/_${name}`, drawings[name])) };
}
