// The five figures.
import type { Art, Part, Picture } from '../../core/content';
import { place } from '../../core/markup';
import { FACES, SWEAT } from '../cast/faces';
import { drawFace, drawParts } from '../cast/parts';
import { CAST_RIG } from '../cast/rig';
import { PLANK, type Bone } from '../cast/skeleton';
import { COSTUMES, type Costume } from '../cast/wardrobe';
import { hingedPlank, plankPost } from '../machines';
import { mirrored } from '../shading';

/** The result screens show the figures at one and a half times their size. */
const DENSITY = 1.25;
/** Only these ever hold up the plank, for which a figure faces left. */
const PLANK_HOLDERS = ['meinv', 'guowang', 'gongzhu'];

/** Bones in drawing order, each with its pictures by look. */
const LAYERS: [Bone, ...string[]][] = [
  ['hairB', 'backHair'],
  ['armF1', 'upperArm'],
  ['armF2', 'fist', 'palm'],
  ['slvF', 'sleeve'],
  ['legF1', 'thigh'],
  ['legF2', 'shin'],
  ['legN1', 'thigh'],
  ['legN2', 'shin'],
  ['skirt', 'skirt'],
  ['torso', 'torso'],
  ['head', 'head'],
  ['head', ...Object.keys(FACES)],
  ['hat', 'hat'],
  ['sweat', 'sweat'],
  ['armN1', 'upperArm'],
  ['armN2', 'fist', 'palm'],
  ['slvN', 'sleeve'],
];

function member(name: string, who: Costume): Art {
  const pictures: Picture[] = [];
  const add = (part: string, svg: string) => {
    pictures.push({ name: `cast/${name}/${part}`, svg, density: DENSITY });
    return `cast/${name}/${part}`;
  };
  const addAll = (prefix: string, drawings: [string, string][]) =>
    Object.fromEntries(drawings.map(([part, svg]) => [part, add(prefix + part, svg)]));

  const faces = addAll(
    '',
    Object.entries(FACES).map(([mood, face]) => [mood, drawFace(who, face)]),
  );
  const sweat = add('sweat', SWEAT);
  const skin = (facesLeft: boolean): Part[] => {
    const body = addAll(facesLeft ? 'left_' : '', Object.entries(drawParts(who, facesLeft)));
    const named: Record<string, string> = { ...faces, sweat, ...body };
    return LAYERS.filter(([, first]) => named[first]).map(([bone, ...looks]) => ({
      bone,
      pictures: looks.map((look) => named[look]),
    }));
  };

  const skins: Record<string, Part[]> = { default: skin(false) };
  if (PLANK_HOLDERS.includes(name)) {
    skins.left = skin(true);
    skins.plank = [
      ...skins.left,
      { bone: 'plank', pictures: [add('plank', mirrored(hingedPlank(PLANK.length, PLANK.thick)))] },
      { bone: 'ground', pictures: [add('post', place(mirrored(plankPost(-PLANK.y)), PLANK.x, 0))] },
    ];
  }
  return { pictures, figures: [{ name: `cast/${name}`, rig: CAST_RIG, skins }] };
}

export const cast = Object.entries(COSTUMES).map(([name, who]) => member(name, who));
