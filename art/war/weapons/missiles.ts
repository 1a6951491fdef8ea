// Everything that is shot or thrown: centred on 0,0, flying to the right.
import { ball, limb, poly, rect, star } from '../../core/paths';
import { bolt } from '../effects/sparks';
import { BONE } from '../ink/light';
import { inked } from '../ink/passes';
import { flat, group, solid, stroke, type Drawing } from '../ink/shapes';
import type { Costume } from '../people/costume';
import { band } from './band';
import { CAR_WEAPONS, type WeaponName } from './carWeapons';

const IRON = '#59637a';
const WOOD = '#c98548';

const dart = (shaft: string, tip: string): Drawing => [
  solid(rect(-16, -4, 28, 8, 4), shaft, 'lying'),
  solid(poly('7,-8 23,0,1 7,8', 2), tip),
];

const arrow = (feather: string): Drawing => [
  solid(poly('-24,-7 -12,-7 -8,0 -12,7 -24,7 -20,0', 1), feather),
  solid(rect(-16, -2.5, 30, 5, 2), WOOD, 'lying'),
  solid(poly('10,-7 24,0 10,7', 1), '#e6eef8'),
];

const shot = (colour: string, r = 9): Drawing => solid(ball(0, 0, r), colour, 'glossy');

const slug = (colour: string): Drawing => solid(poly('-12,-5,2 6,-5 15,0 6,5 -12,5,2', 4), colour, 'lying');

const laser = (colour: string): Drawing => [
  solid(limb(-20, 0, 18, 0, 6, 11), colour, 'plain'),
  flat(limb(-10, 0, 17, 0, 2, 5), '#fff'),
];

const shard = (colour: string): Drawing => solid(poly('-20,0 -8,-8 22,0 -8,8', 1), colour, 'lying');

const spark = (colour: string): Drawing => solid(poly('-23,-6 -2,-9 -4,-3 23,3 0,9 2,3', 1), colour, 'lying');

/** A ball with a coloured tail. */
export const comet = (tail: string, heart: string, core?: string, scale = 1): Drawing =>
  group(
    [
      solid(
        poly('-25,-9,1 -12,-6,2 -16,-13,1 10,-12,10 19,0,10 10,12,10 -18,12,1 -12,5,2 -27,2,1 -16,-2,2'),
        tail,
        'plain',
      ),
      flat(poly('-12,-1,1 8,-7,6 14,0,6 8,7,6'), heart),
      core ? solid(ball(8, 0, 10), core, 'ball') : [],
    ],
    0,
    0,
    0,
    scale,
  );

const rocket = (body: string, tip: string): Drawing => [
  solid(poly('-16,-5 -28,0 -16,5', 1), '#ffb52e', 'plain'),
  solid(poly('-20,-12 -8,-6 -8,6 -20,12 -16,0', 1), tip),
  solid(rect(-15, -6, 28, 12, 3), body, 'lying'),
  solid(poly('11,-7 25,0 11,7', 3), tip, 'lying'),
];

const barrel = (body: string, hoops: string): Drawing => [
  solid(poly('-15,-11 0,-15,8 15,-11 15,11 0,15,8 -15,11', 3), body, 'lying'),
  band(-11, hoops, 27, 5),
  band(6, hoops, 27, 5),
];

const bomb = (colour: string): Drawing => [
  solid(poly(star(-19, -8, 8, 5, 0.5), 1), '#ffb52e', 'plain'),
  solid(limb(-13, -5, -6, -2, 8), IRON),
  shot(colour, 14),
];

const flask = (colour: string, plug: string): Drawing => [
  solid(poly(star(-19, 0, 9, 5, 0.55), 1), plug, 'plain'),
  solid(rect(-15, -5, 16, 10, 2), colour, 'lying'),
  solid(ball(8, 0, 15, 13), colour, 'glossy'),
];

const orb = (colour: string, swirl: string): Drawing => [shot(colour, 14), stroke('M-7 2a7 7 0 1 1 9 6', swirl, 3.6)];

const small = (name: WeaponName, x: number): Drawing => group(CAR_WEAPONS[name](), x, 0, 0, 0.72);

/** The projectiles of the car's shooters and lobbers. */
export const CAR_MISSILES: Partial<Record<WeaponName, Drawing>> = {
  tube: dart(BONE, '#ff5648'),
  pot: comet('#ff8f2a', '#ffe066', '#7a6a90', 1.1),
  cannon: comet('#ff8f2a', '#ffe066', '#4f5680', 0.85),
  keg: barrel('#b9753a', IRON),
  gatling: slug('#ffc22e'),
  boiler: bomb('#d98a4a'),
  rocket: rocket('#8fa060', '#e8413c'),
  howitzer: [solid(poly('-18,-9,2 8,-9,8 24,0 8,9,8 -18,9,2'), '#7d8f4e', 'lying'), band(-14, '#ffc22e', 19, 6)],
  laser: laser('#5df2ff'),
  drone: small('drone', 0),
  missile: rocket('#f0f4ff', '#5a8cff'),
  nailer: [solid(poly('-14,-3 12,-3 22,0 12,3 -14,3', 1), '#c8d4e4', 'lying'), band(-18, '#8d9ab5', 15, 5)],
  bottle: flask('#5ac88a', '#ff8a2e'),
  pitcher: comet('#c8ff5a', '#f4ffd0', undefined, 0.8),
  spore: small('spore', -8),
  frostgun: shard('#9af4ff'),
  snowball: comet('#bfefff', '#ffffff', '#ffffff', 1.1),
  flame: comet('#ff7a2e', '#ffe46a', undefined, 0.9),
  lavaball: comet('#ff5648', '#ffb52e', '#5a3a58', 1.1),
  stormlamp: spark('#fff06a'),
  thunderdrum: [shot('#5a6aa8', 15), bolt(-1, 0, 0.26)],
  prism: shard('#ff6ad8'),
  rift: orb('#3a2570', '#4affd0'),
  bow: arrow('#d8483c'),
  gourd: flask('#e8a04a', '#7fd8c0'),
  lamp: comet('#4ae0d0', '#e8fffa', undefined, 0.85),
  sandjar: barrel('#d88a4a', '#3f98a8'),
  needlefan: [-6, 6].map((y) =>
    solid(
      poly(
        [
          [-20 + y / 2, y - 3],
          [20 + y / 2, y],
          [-20 + y / 2, y + 3],
        ],
        1,
      ),
      '#dff4ff',
      'plain',
    ),
  ),
  bell: small('bell', -6),
  firelance: rocket('#8ac06a', '#ff8a2e'),
  puffer: small('puffer', -9),
  crackers: [
    solid(poly(star(-17, 0, 8, 5, 0.5), 1), '#ffcf4a', 'plain'),
    solid(rect(-12, -6, 30, 12, 3), '#ff5a4a', 'lying'),
    band(2, '#ffcf4a', 14, 6),
  ],
  firework: rocket('#ff7ac0', '#ffcf4a'),
  jadeflute: laser('#c08ad8'),
  furnace: orb('#7af0e0', '#ffffff'),
};

const HAND_MISSILES: Record<string, (colour: string) => Drawing> = {
  blowpipe: (colour) => dart(BONE, colour),
  musket: (colour) => shot(colour, 8),
  rifle: slug,
  smg: laser,
  ray: laser,
  crossbow: arrow,
  staff: (colour) => comet(colour, '#ffffff', undefined, 0.8),
  flute: (colour) => [
    solid(poly('3,6 3,-12 16,-7 16,-2 8,-4 8,6', 1), colour, 'plain'),
    solid(ball(0, 6, 8, 6), colour, 'glossy'),
  ],
};

/** The projectile of a hero's or an enemy's gun. */
export const missileOf = ({ weapon }: Costume, colour: string) => inked(HAND_MISSILES[weapon![0]](colour), 3);
