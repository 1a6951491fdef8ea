// An era's three weapons as the battle needs them: pieces on the car, icons, bullets, blasts.
import { castOf, choreograph, type Actor, type Choreography } from '../../core/choreography';
import { mix } from '../../core/colour';
import { allOf, type Art, type Figure } from '../../core/content';
import { track, wave } from '../../core/keys';
import { brush, fill, times } from '../../core/markup';
import { ball, poly, rect, star } from '../../core/paths';
import { actor, burst, fountain, plays, pop, ripple, shifted, swell } from '../effects/moves';
import { flash, puff } from '../effects/sparks';
import { idInSlot, type Era } from '../eras/eras';
import type { EraId } from '../eras/palettes';
import { INK } from '../ink/light';
import { at, picture, rimmed } from '../ink/markup';
import { inked } from '../ink/passes';
import { group } from '../ink/shapes';
import { heroCostume } from '../people/heroOutfits';
import { CAR_WEAPONS, type WeaponName } from './carWeapons';
import { CAR_MISSILES, missileOf } from './missiles';

const GUN_MUZZLE = 58;
const LOBBER_MUZZLE = 34;
/** Degrees by which a lobber points up while it waits. */
const LOBBER_TILT = 36;

const BEAM: WeaponName = 'dish';
const SWUNG: WeaponName[] = ['thunderhammer', 'blade', 'scimitar', 'greatsword', 'polearm', 'claw'];

/** An invisible actor that keeps the original's place in the draw order. */
const hidden = ({ picture: name }: Actor) => actor(name, () => ({ opacity: 0 }));

const pieceMoves = (name: string, seconds: number, pose: Actor['pose'], over: Actor[], under: Actor[] = []) =>
  choreograph(name, {
    idle: {
      seconds: 1.2,
      actors: [under.map(hidden), actor('piece', (t) => ({ turn: 1.5 * wave(t), x: wave(t, 1, 0.25) }))],
    },
    attack: { seconds, actors: [under, actor('piece', pose), over] },
    ready: { seconds: 0.3, actors: [actor('piece', (t) => ({ turn: -6 * Math.sin(Math.PI * t) }))] },
  });

// The game deals the damage as the animation starts, so the attack clips have hardly any wind-up.
const kick = (t: number) =>
  track(t, [
    [0, 0],
    [0.2, 1, 'fast'],
    [0.4, 0.85],
    [1, 0],
  ]);
const ROD = { from: -24, length: 64 };
/**
 * The rod that connects a melee weapon to its car, however far it lunges. It shows only while the weapon is extended.
 */
const rod = (lunge: number) =>
  actor('rod', (t) => ({ x: ROD.from, scaleX: (lunge * kick(t) - ROD.from) / ROD.length, opacity: 8 * kick(t) }));
const muzzleFlash = (x: number, size: number) => shifted(x, 0, pop('muzzle', size, 0, 0.55));
const THRUST = pieceMoves(
  'thrust',
  0.3,
  (t) => ({ x: 36 * kick(t), scaleX: 1 + 0.15 * kick(t) }),
  shifted(104, 0, pop('muzzle', 0.7, 0.15, 0.6)),
  [rod(36)],
);
const SWING = pieceMoves(
  'swing',
  0.3,
  (t) => ({
    x: 28 * kick(t),
    turn: track(t, [
      [0, 0],
      [0.12, -38, 'fast'],
      [0.36, 26, 'fast'],
      [1, 0],
    ]),
  }),
  shifted(88, 22, pop('muzzle', 0.7, 0.25, 0.7)),
  [rod(28)],
);
const RECOIL = pieceMoves(
  'recoil',
  0.3,
  (t) => ({ x: -11 * kick(t), scaleY: 1 + 0.14 * kick(t) }),
  muzzleFlash(GUN_MUZZLE, 1),
);
const LOB = pieceMoves(
  'lob',
  0.4,
  (t) => ({ x: -6 * kick(t), scaleX: 1 - 0.25 * kick(t), scaleY: 1 + 0.28 * kick(t) }),
  muzzleFlash(LOBBER_MUZZLE, 1.1),
);

// Has less smoke than other explosions: a whole floor fires at once, and the smoke would hide the horde.
const BLAST = choreograph(
  'blast',
  plays(
    0.55,
    ripple(90, 0, 0.5),
    burst('puff', 3, 70, 0.55, { end: 0.7 }),
    pop('flash', 1.05, 0, 0.45),
    fountain('ember', 4, 100, 1),
  ),
);
const RAY = choreograph(
  'ray',
  plays(
    0.3,
    actor('ray', (t) => ({ scaleY: swell(t) * 1.2 })),
  ),
);

/** Fire and smoke of each era's blasts. */
const BLAST_COLOURS: Record<EraId, string> = {
  '1_1': 'ff9a2e ffe2b0',
  '1_2': 'ff7a2e f0e4dc',
  '1_3': 'ffb52e ffffff',
  '1_4': 'ff6a2e b8a8b0',
  '1_5': '5df2ff ffb0e0',
  '1_6': '5ac8ff e4ecff',
  '2_1': 'ff6a3d a8a0b0',
  '2_2': 'ff7ac0 d8f8a0',
  '2_3': '9af4ff ffffff',
  '2_4': 'ff5648 ffb870',
  '2_5': 'fff06a c0c8f0',
  '2_6': '4affd0 b890f0',
  '3_1': 'ff8a3a d0f4e4',
  '3_2': 'ffb52e ffe8b8',
  '3_3': 'ffd24a f4f8ff',
  '3_4': 'ffc04a b8f0ff',
  '3_5': 'ff5a9a ffe89a',
  '3_6': '7af0e0 fff0fa',
};

const lobs = (era: Era, slot: number) => slot === 2 && era.weapons[slot] !== BEAM;

/** A weapon in its idle pose on its floor. */
export const atRest = (era: Era, slot: number, scale = 1) =>
  group(CAR_WEAPONS[era.weapons[slot]](), 0, 0, lobs(era, slot) ? -LOBBER_TILT : 0, scale);

/** The nine weapons of a floor whose centre is 0,0, where the battle puts them. */
export const battery = (era: Era, slot: number) =>
  times(9, (i) =>
    at((slot ? 101 : 118) - 10 * (i % 3), 2 + 20 * (i % 3) - 30 * Math.floor(i / 3), inked(atRest(era, slot), 3.4)),
  );

const weaponIcon = (era: Era, slot: number) =>
  lobs(era, slot)
    ? at(-10, 6, inked(atRest(era, slot), 2.8, 1.7), { scale: 1.65 })
    : at(-32, 8, inked(atRest(era, slot), 2.6, 1.6), { scale: 1.8, turn: -14 });

const scorch = ({ palette }: Era) => [
  fill(
    poly(
      star(0, 0, 29, 9, 0.66).map(([x, y]) => [x, y * 0.4]),
      2,
    ),
    mix(palette.road, INK, 0.4),
  ),
  fill(ball(0, 0, 13, 5), mix(palette.road, INK, 0.7)),
];

export function weaponsOf(era: Era): Art {
  const folder = `car/t${era.id}`;
  const [fire, smoke] = BLAST_COLOURS[era.id].split(' ').map((digits) => '#' + digits);
  const figure = (name: string, moves: Choreography, piece = ''): Figure => ({
    name: `${folder}/${name}`,
    rig: moves.rig,
    skins: { default: castOf(moves, (each) => `${folder}/${each === 'piece' ? piece : '_' + each}`) },
  });
  const slots = era.weapons.map((name, slot): Art => {
    const id = idInSlot(era, slot);
    const moves = lobs(era, slot) ? LOB : slot ? RECOIL : SWUNG.includes(name) ? SWING : THRUST;
    const missile = CAR_MISSILES[name];
    const pictures = [
      picture(`${folder}/piece${id}`, inked(CAR_WEAPONS[name](), 3.4), 140, 80),
      picture(`${folder}/hero${id}`, weaponIcon(era, slot), 190, 128),
      picture(`${folder}/battery${id}`, battery(era, slot), 380, 200),
    ];
    const figures = [figure(`CarEquip${id}`, moves, `piece${id}`)];
    if (missile) pictures.push(picture(`${folder}/bullet${id}`, inked(missile, 3), 64, 40));
    if (slot === 2) figures.push(figure(`boom${id}`, BLAST));
    if (name === BEAM) {
      pictures.push(
        picture(`${folder}/_ray`, [
          brush('M8 0H192', '#5a8cff', 22, 0.5),
          brush('M6 0H194', '#5ac8ff', 14),
          brush('M4 0H196', '#fff', 6),
        ]),
      );
      figures.push(figure(`beam${id}`, RAY));
    }
    return { pictures, figures };
  });
  const sparks = {
    muzzle: flash(17, mix(fire, '#ffe84a', 0.5)),
    flash: flash(44, fire),
    puff: puff(smoke),
    ring: brush(ball(0, 0, 50), '#fff', 7),
    rod: rimmed(rect(0, -3, ROD.length, 6), era.palette.car.frame, 3),
    ember: rimmed(ball(0, 0, 5), fire, 2.5),
  };
  const hero = heroCostume(era);
  return allOf(...slots, {
    pictures: [
      ...Object.entries(sparks).map(([name, markup]) => picture(`${folder}/_${name}`, markup)),
      picture(`${folder}/scorch`, scorch(era), 60, 24),
      ...(hero.shoots ? [picture(`${folder}/heroBullet`, missileOf(hero, fire), 64, 40)] : []),
    ],
  });
}
