// The war car: a bed on wheels, up to three floors, and the hero's deck on top.
import type { Picture } from '../../core/content';
import { ball, poly, rect } from '../../core/paths';
import { idInSlot, type Era } from '../eras/eras';
import { dark } from '../ink/light';
import { at, picture, shadow, type Markup } from '../ink/markup';
import { inked } from '../ink/passes';
import { group, solid } from '../ink/shapes';
import { still } from '../people/body';
import { heroCostume } from '../people/heroOutfits';
import { idle, withGun } from '../people/loops';
import { SLOT_COLOURS } from '../ui/colours';
import { battery } from '../weapons/pieces';
import type { CarColours } from './styles/CarStyle';
import { CAR_STYLES, type StyleName } from './styles/carStyles';

/** These styles show too little of the slot's colour to match a fire button, so their emblem gets a coloured shield. */
const SHIELDED: StyleName[] = [
  'plank',
  'iron',
  'armour',
  'neon',
  'hull',
  'scrap',
  'magma',
  'abyss',
  'court',
  'palace',
  'jade',
];

/** One floor: 176 x 120, centred on 0,0, with a dark side face out to x 100. */
function floor({ style, palette: { car } }: Era, slot: number): string {
  const shield = SHIELDED.includes(style) ? solid(ball(0, -2, 39), SLOT_COLOURS[slot], 'ball') : [];
  const side = solid(poly('74,-56 100,-76,2 100,40,2 74,60', 1), dark(car.frame, 0.42));
  return inked([
    side,
    CAR_STYLES[style].front(car, SLOT_COLOURS[slot]),
    group([shield, CAR_STYLES[style].emblem(car)], -10, 4),
  ]);
}

/** The car's bed; 0,0 is the middle of its top edge. */
function bed({ frame, trim }: CarColours, length: number): string {
  const studs = Math.floor(length / 48);
  return inked([
    solid(rect(16 - length / 2, 22, length - 30, 26, 6), dark(frame, 0.5)),
    solid(rect(-length / 2, 0, length, 32, 9), frame, 'lying'),
    Array.from({ length: studs }, (_, i) => solid(rect((i - (studs - 1) / 2) * 48 - 8.5, 7, 17, 17, 5), trim, 'ball')),
  ]);
}

const trimPlate = ({ frame, trim }: CarColours) =>
  inked([solid(poly('-15,-6 15,-6 15,12 0,22 -15,12', 3), frame), solid(ball(0, 5, 6), trim, 'glossy')], 3.4);

/** A car with one floor and its hero, for still pictures; 0,0 is on the ground below it. */
export function smallCar(era: Era, slot: number): Markup {
  const { car } = era.palette;
  const style = CAR_STYLES[era.style];
  const hero = heroCostume(era);
  return [
    shadow(6, 0, 132, 13),
    at(118, -92, inked(style.ram(car))),
    at(4, -126, bed(car, 226)),
    at(0, -186, [floor(era, slot), battery(era, slot)]),
    [-56, 60].map((x) => at(x, -44, inked(style.wheel(car, 42)))),
    at(-8, -244, still(hero, (hero.shoots ? withGun(idle) : idle)(0), 4.4), { scale: 1.16 }),
    at(-4, -245, inked(style.deck(car))),
  ];
}

export function carPictures(era: Era): Picture[] {
  const folder = `car/t${era.id}`;
  const { car } = era.palette;
  const style = CAR_STYLES[era.style];
  // The game spins only the wheels named "lunzi"; hover pads must stay upright, so they get the other name.
  const wheels = era.style === 'hull' ? 'lunzi2' : 'lunzi';
  return [
    ...SLOT_COLOURS.map((_, slot) => picture(`${folder}/car${idInSlot(era, slot)}`, floor(era, slot), 250, 170)),
    picture(`${folder}/che00`, bed(car, 260), 290, 130),
    // The hero's node is 50 above the figure's feet.
    picture(`${folder}/che04`, at(-4, 50, inked(style.deck(car))), 240, 200),
    picture(`${folder}/zsb`, trimPlate(car), 60),
    picture(`${folder}/kuai`, at(0, 0, inked(style.ram(car), 4.6, 2.2), { scale: 1.1 }), 220, 160),
    picture(`${folder}/${wheels}`, inked(style.wheel(car, 48)), 130),
  ];
}
