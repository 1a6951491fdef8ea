// How the drawings of the defense, drop, water and bombard modes become pictures and figures.
import { castOf, choreograph, type Scene } from '../../../core/choreography';
import type { Art, Box, Clip, Picture, Rig } from '../../../core/content';
import { at, picture, type Markup } from '../../ink/markup';
import { die } from '../../people/actions';
import type { Costume } from '../../people/costume';
import { bonesOf } from '../../people/stance';
import { skinOf } from '../../people/troupe';
import * as folk from './folk';
import * as gates from './gates';

export const inFolder = (folder: string, drawings: Record<string, Markup>) =>
  Object.entries(drawings).map(([name, markup]) => picture(`${folder}/${name}`, markup));

/** A picture that stretches to any width; `height` must match the game's. */
export const sliced = (name: string, draw: (w: number, h: number) => Markup, height: number): Picture => ({
  ...picture(name, draw(120, height), 132, height + 16),
  borders: [24, 0, 24, 0],
});

/** The body that the game sizes and tints. */
export const pane = (name: string, height: number): Picture => ({
  ...picture(name, gates.pane(60, height), 60, height),
  borders: [12, 12, 12, 12],
});

/** A backdrop whose 0,0 is the middle of a 750 x 1334 screen; `top` is the highest y that it shows. */
export const stage = (name: string, markup: Markup, top = -875, height = 1750): Picture => ({
  ...picture(name, at(-375, -667, markup)),
  box: [-500, top, 1000, height] satisfies Box,
});

export type Acts = Record<string, [seconds: number, act: folk.Act]>;

export function person(folder: string, name: string, costume: Costume, scale: number, acts: Acts): Art {
  const clips = Object.entries(acts).map(([clip, [seconds, act]]): [string, Clip] => [
    clip,
    { seconds, pose: (t) => folk.anticPose(costume, act(t)) },
  ]);
  const rig: Rig = { name: `${folder}_${name}`, bones: bonesOf(costume), clips: Object.fromEntries(clips) };
  const { pictures, parts } = skinOf(costume, folder, name, scale, 4.4);
  return { pictures, figures: [{ name: `${folder}/${name}`, rig, skins: { default: parts }, scale }] };
}

export const DEATHS: Acts = { siwang2: [0.7, die], siwang3: [0.8, folk.launched], siwang4: [0.9, folk.keeled] };

export function staged(name: string, drawings: Record<string, Markup>, scenes: Record<string, Scene>): Art {
  const dance = choreograph(name.replace('/', '_'), scenes);
  return {
    pictures: Object.entries(drawings).map(([key, markup]) => picture(`${name}_${key}`, markup)),
    figures: [{ name, rig: dance.rig, skins: { default: castOf(dance, (key) => `${name}_${key}`) } }],
  };
}

export const byKey = <Value>(keys: string[], make: (key: string) => Value) =>
  Object.fromEntries(keys.map((key) => [key, make(key)]));
