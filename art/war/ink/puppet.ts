// A jointed figure. The ink of all limbs is drawn below the colour of all limbs, so that no joint shows a seam.
import { solve, type Bones, type Pose } from '../../core/bones';
import type { Part, Picture } from '../../core/content';
import { at, picture, type Markup } from './markup';
import { colourPass, inkPass } from './passes';
import type { Drawing } from './shapes';

export interface Limb {
  bone: string;
  /** The drawings that the bone's `look` chooses from, each with the joint at 0,0. */
  looks: Drawing[];
}

export interface Puppet {
  /** From back to front. */
  limbs: Limb[];
  rim: number;
  thin: number;
}

type Passes = Record<string, (drawing: Drawing, puppet: Puppet) => string>;

const PASSES: Passes = {
  ink: (drawing, { rim }) => inkPass(drawing, rim),
  colour: (drawing, { thin }) => colourPass(drawing, thin),
};

/** An extra yellow outline, for a figure that must stand out in a crowd. */
export const MARK: Passes = { mark: (drawing, { rim }) => inkPass(drawing, rim + 7, '#ffe83a') };

/** Cuts the puppet into pictures whose names start with `prefix`, sharp up to `scale` times its size. */
export function cutOut(
  puppet: Puppet,
  prefix: string,
  scale: number,
  passes = PASSES,
): { pictures: Picture[]; parts: Part[] } {
  const pictures = new Map<string, Picture>();
  const parts = Object.entries(passes).flatMap(([pass, paint]) =>
    puppet.limbs.map(({ bone, looks }): Part => {
      const names = looks.map((drawing, look) => {
        const svg = at(0, 0, paint(drawing, puppet), { scale });
        if (!pictures.has(svg)) pictures.set(svg, picture(`${prefix}_${bone}${look}_${pass}`, svg));
        return pictures.get(svg)!.name;
      });
      return { bone, pictures: names, scale: 1 / scale };
    }),
  );
  return { pictures: [...pictures.values()], parts };
}

/** The puppet in one pose, for still pictures. */
export function posed(puppet: Puppet, bones: Bones, pose: Pose): Markup {
  const placed = solve(bones, pose);
  return Object.values(PASSES).map((paint) =>
    puppet.limbs.map(({ bone, looks }) => {
      const { matrix, look, opacity } = placed[bone];
      const numbers = matrix.map((value) => value.toFixed(3)).join(' ');
      return opacity ? `<g transform="matrix(${numbers})">${paint(looks[look] ?? looks[0], puppet)}</g>` : '';
    }),
  );
}
