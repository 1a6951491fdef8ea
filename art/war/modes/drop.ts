import type { Actor, Scene } from '../../core/choreography';
import { allOf, type Picture } from '../../core/content';
import { phase, wave } from '../../core/keys';
import { flash, puff } from '../effects/sparks';
import { coarse } from '../ink/markup';
import { inked } from '../ink/passes';
import { hatOf, headOf } from '../people/body';
import { cheer } from '../people/loops';
import { extraPictures } from '../people/troupe';
import * as folk from './pieces/folk';
import { arrow } from './pieces/hints';
import { propeller, row } from './pieces/materials';
import { type Acts, byKey, DEATHS, inFolder, person, stage, staged } from './pieces/packing';
import * as scenery from './pieces/scenery';
import * as sky from './pieces/sky';

const UNIT: Acts = { zou: [0.36, folk.charge], shengli: [0.9, cheer], ...DEATHS };

const pictures = () =>
  inFolder('drop', {
    plank: inked(sky.plank()),
    propeller: inked(propeller(62), 3.4),
    barricade: inked(sky.barricade(), 4),
    padlock: inked(sky.padlock()),
    star: inked(sky.prizeStar(), 4.5),
    head: inked([headOf(folk.SOLDIER, 'calm'), hatOf(folk.SOLDIER)]),
    arrow: inked(arrow(), 3.4),
  });

const scenes = (): Picture[] => [
  { ...stage('dropSky/sky', scenery.fallingSky(), -667, scenery.SKY_TILE), tiled: 'y' },
  stage('dropLand/ground', scenery.battlefield()),
  ...inFolder('dropLand', { portal: sky.portal(), swirl: sky.swirl(), glow: sky.portalGlow() }),
];

function flying(seconds: number, bob: (t: number) => number): Scene {
  const turns = Math.round(seconds * 5);
  const rotor = (picture: string, [x, y]: number[], pose: Actor['pose']): Actor => ({
    picture,
    pose: (t) => ({ ...pose(t), x, y: y + bob(t) }),
  });
  return {
    seconds,
    rate: 60,
    actors: [
      { picture: 'body', pose: (t) => ({ y: bob(t) }) },
      rotor('rotor', sky.ROTOR_PLACE, (t) => ({ scaleX: wave(t, turns, 0.25) })),
      rotor('tail', sky.TAIL_ROTOR_PLACE, (t) => ({ turn: 360 * turns * t })),
    ],
  };
}

/** The game plays a light's clip only once, so the idle clip lasts longer than any plank lives. */
const glowing = (colour: string, touched: boolean): Scene => ({
  seconds: touched ? 0.4 : 12,
  rate: touched ? 30 : 6,
  actors: [
    { picture: colour, pose: (t) => ({ scaleY: touched ? 1 + 0.3 * wave(t, 0.5) : 1 }) },
    row(4, (i) => ({
      picture: 'chevron',
      pose: (t) => ({ x: i % 2 ? 128 : -128, y: (i < 2 ? -96 : -66) + 8 * wave(t, touched ? 1 : 12) }),
    })),
  ],
});

const fog: Scene = {
  seconds: 0.9,
  actors: row(8, (i) => ({
    picture: 'puff',
    pose: (t) => ({
      x: (i % 2 ? 90 : -90) * (1 + 0.3 * t),
      y: Math.floor(i / 2) * 170 - 255 - 30 * t,
      scale: 3.4 * phase(t, i * 0.02, 0.3 + i * 0.02, 'fast'),
      opacity: 1 - phase(t, 0.85, 1),
    }),
  })),
};

const clash: Scene = {
  seconds: 0.32,
  actors: [
    [-1, 1].map((side) => ({
      picture: 'puff',
      pose: (t: number) => ({
        x: side * 44 * phase(t, 0, 1, 'fast'),
        y: -34,
        scale: 0.5 + 0.5 * t,
        opacity: 1 - t * t,
      }),
    })),
    { picture: 'flash', pose: (t) => ({ y: -56, scale: wave(phase(t, 0, 0.7), 0.5), turn: 50 * t }) },
  ],
};

export default allOf(
  { pictures: [...pictures(), ...extraPictures('drop', false)] },
  coarse({ pictures: scenes() }),
  person('drop', 'jumper', folk.JUMPER, folk.JUMPER_SIZE, {
    zuiluo1: [0.9, folk.skydive],
    zuiluo2: [0.7, folk.flail],
    zuiluo3: [1.1, folk.tumble],
  }),
  person('drop', 'soldier', folk.SOLDIER, folk.SOLDIER_SIZE, UNIT),
  person('drop', 'raider', folk.RAIDER, folk.SOLDIER_SIZE, UNIT),
  staged(
    'drop/helicopter',
    { body: inked(sky.helicopter()), rotor: inked(propeller(190), 4), tail: inked(propeller(40), 3.4) },
    { idle: flying(1.2, (t) => 6 * wave(t)), taoji1: flying(0.4, (t) => -10 * wave(t, 0.5)) },
  ),
  coarse(
    staged(
      'drop/light',
      {
        ...byKey(Object.keys(sky.LIGHTS), (key) => sky.light(sky.LIGHTS[key as keyof typeof sky.LIGHTS])),
        chevron: sky.chevron(),
      },
      {
        lv: glowing('green', false),
        hong: glowing('red', false),
        lv_huang: glowing('yellow', true),
        hong_zi: glowing('violet', true),
      },
    ),
  ),
  staged('drop/fog', { puff: puff() }, { animation: fog }),
  staged('drop/hit', { puff: puff(), flash: flash(32) }, { animation: clash }),
);
