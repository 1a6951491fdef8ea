// The shared steps that turn the costume of an enemy, hero or boss into a figure.
import type { Clip, Part, Rig } from '../../core/content';
import { fill } from '../../core/markup';
import { flash, zigzag } from '../effects/sparks';
import { picture, shadow } from '../ink/markup';
import { cutOut } from '../ink/puppet';
import { bodyOf } from './body';
import type { Costume } from './costume';
import { bonesOf, poseOf, type Build, type Motion } from './stance';

const clipOf = (build: Build, seconds: number, motion: Motion): Clip => ({
  seconds,
  pose: (t) => poseOf(build, motion(t)),
});

export const rigOf = (name: string, build: Build, motions: Record<string, [seconds: number, motion: Motion]>): Rig => ({
  name,
  bones: bonesOf(build),
  clips: Object.fromEntries(
    Object.entries(motions).map(([clip, [seconds, motion]]) => [clip, clipOf(build, seconds, motion)]),
  ),
});

const EXTRAS = {
  shadow: shadow(0, 0, 34, 7),
  sweep: fill('M-14-88A96 96 0 0 1 94 20L60 14A80 80 0 0 0-14-88z', '#fff', 0.8),
  flash: flash(18),
  shock: [
    zigzag('-30,-52 -50,-34 -36,-24 -56,0 -40,8 -48,36', '#5df2ff', 8),
    zigzag('36,-58 52,-30 38,-22 56,6 40,16 46,44', '#ffe04a', 8),
  ],
};

/** Shadow and effects, once for all figures of a folder; the muzzle flash only if one of them shoots. */
export const extraPictures = (folder: string, shooting = true) =>
  Object.entries(EXTRAS)
    .filter(([name]) => shooting || name !== 'flash')
    .map(([name, markup]) => picture(`${folder}/${name}`, markup));

/** A costume as pictures and parts, sharp up to `scale`. Its folder also needs the `extraPictures`. */
export function skinOf(costume: Costume, folder: string, name: string, scale: number, rim?: number) {
  const { pictures, parts } = cutOut(bodyOf(costume, rim), `${folder}/${name}`, scale);
  const extra = (bone: keyof typeof EXTRAS): Part => ({ bone, pictures: [`${folder}/${bone}`] });
  const over = costume.shoots ? [extra('flash'), extra('shock')] : [extra('shock')];
  const under = costume.shoots ? [extra('shadow')] : [extra('shadow'), extra('sweep')];
  return { pictures, parts: [...under, ...parts, ...over] };
}
