// The picture cards that lead to the dungeons and the small modes. Each is a scene centred on 0,0.
import { EBattlerType } from '../../../data/sub4/assets/QoC/enums/EBattlerType';
import type { Picture } from '../../core/content';
import { lettering } from '../../core/lettering';
import { brush, clipped, fill, times } from '../../core/markup';
import { ball, limb, line, points, poly, rect, type Points } from '../../core/paths';
import { BOSSES } from '../bosses/bosses';
import { smallCar } from '../cars/convoy';
import { CAR_STYLES } from '../cars/styles/carStyles';
import { parachute } from '../effects/battle';
import { beams, flash, puff } from '../effects/sparks';
import { eraNamed } from '../eras/eras';
import type { EraId } from '../eras/palettes';
import { dark, INK } from '../ink/light';
import { at, joined, picture, shadow, type Markup } from '../ink/markup';
import { inked } from '../ink/passes';
import { group, solid, stroke } from '../ink/shapes';
import { landscape } from '../lands/landscape';
import { cloud } from '../lands/props/paper';
import { PROPS } from '../lands/props/props';
import { keep } from '../lands/towers';
import { die, IMPACT, strike } from '../people/actions';
import { still } from '../people/body';
import type { Costume } from '../people/costume';
import { enemyCostumes } from '../people/enemyOutfits';
import { heroCostume } from '../people/heroOutfits';
import { cheer, idle, shamble, walk, withGun } from '../people/loops';
import type { Stance } from '../people/stance';
import { stillTitan } from '../titans/titans';
import { ACCENTS, SLOT_COLOURS } from '../ui/colours';
import { ICONS } from '../ui/icons/icons';
import { raised } from '../ui/surfaces';
import { CAR_WEAPONS, type WeaponName } from '../weapons/carWeapons';
import { CAR_MISSILES } from '../weapons/missiles';

const GROUND = 92;
const WOOD = '#b9753a';

const land = (id: EraId) => at(0, GROUND, landscape(eraNamed(id), { x: 130, y: 20, size: 110 }), { scale: 0.42 });
const backdrop = (ground: string, light: string) => [
  fill(rect(-400, -200, 800, 400), ground),
  beams(520, light, 14, 0.5),
];

const person = (costume: Costume, x: number, y: number, stance: Partial<Stance>, scale = 0.9, turn = 0) =>
  at(x, y, still(costume, stance), { scale, turn });

/** Enemies of a land who walk in from the right. */
const horde = (id: EraId, from: number, count: number) =>
  times(count, (i) => {
    const foe = enemyCostumes(eraNamed(id))[i % 3];
    return person(foe, from + i * 64, GROUND + (i % 2) * 12, (foe.shoots ? withGun(walk) : shamble)(i * 0.3));
  });

const marbles = (list: Points) =>
  points(list).map(([x, y], i) =>
    inked(solid(ball(x, y, 12), [ACCENTS.gold, SLOT_COLOURS[0], ACCENTS.green][i % 3], 'glossy'), 4),
  );

const plank = (x1: number, y1: number, x2: number, y2: number) => inked(solid(limb(x1, y1, x2, y2, 20), WOOD, 'lying'));

function gate(x: number, y: number, words: string): Markup {
  const sign = lettering(words, 0, -4, 36);
  return at(x, y, [
    raised(150, 56, ACCENTS.green, { radius: 12, lip: 5, glossy: true }),
    brush(sign, INK, 9),
    brush(sign, '#fff', 2),
    fill(sign, '#fff'),
  ]);
}

const gun = (name: WeaponName, x: number, y: number, turn: number, scale = 2) =>
  at(x, y, inked(CAR_WEAPONS[name](), 2.6, 1.4), { turn, scale });
const carriage = (x: number, y: number) => at(x, y, inked(CAR_STYLES.plank.wheel(eraNamed('1_2').palette.car, 34)));
const blast = (x: number, y: number) =>
  at(x, y, [at(-34, 6, puff('#ffe2b0')), at(36, 2, puff('#ffe2b0')), at(0, -30, puff()), flash(42, '#ff9a2e')]);

const bossFight = (): Markup => [
  land('2_4'),
  at(-200, GROUND, smallCar(eraNamed('2_4'), 1), { scale: 0.52 }),
  at(-86, -4, flash(16)),
  at(-40, 22, flash(11, '#ffb52e')),
  shadow(170, GROUND, 90, 10),
  at(176, GROUND, still(BOSSES[8], strike(IMPACT), 3.6), { scale: 1.6 }),
];

const titanFight = (): Markup => [
  land('3_1'),
  shadow(-146, GROUND, 100, 10),
  at(-143, GROUND, stillTitan(2, { nearArm: 22, farArm: -70, head: 6, lean: 5, nearLeg: 10, farLeg: -12 }), {
    scale: 0.52,
  }),
  horde('3_1', 66, 4),
];

const marbleFunnel = (): Markup => [
  plank(-260, -70, -80, 10),
  plank(260, -70, 80, 10),
  marbles(
    '-190,-66 -160,-53 -130,-40 -146,-80 -96,-26 -110,-62 170,-58 138,-44 106,-30 124,-74 -20,-84 30,-56 -10,-24',
  ),
  gate(0, 30, 'x8'),
  marbles('-44,80 -14,76 16,82 46,78 -30,106 2,108 32,110'),
];

const marbleRun = (): Markup => [backdrop('#3f6ac0', '#8ac0ff'), marbleFunnel()];
/** Leaves room for the title. */
const marbleCard = (): Markup => [backdrop('#3f6ac0', '#8ac0ff'), at(24, 26, marbleFunnel(), { scale: 0.8 })];

const lastWall = (): Markup => [
  land('3_5'),
  gun('cannon', -206, 8, -28),
  inked([
    solid(
      poly('-310,130 -310,28 -270,28 -270,48,1 -240,48,1 -240,28 -200,28 -200,48,1 -170,48,1 -170,28 -130,28 -118,130'),
      '#9a94b4',
    ),
    stroke(line('-310,84 -124,84') + line('-220,84 -220,124'), dark('#9a94b4', 0.4), 4),
  ]),
  marbles('-104,-22 -56,-56 -2,-76 52,-78'),
  horde('1_1', -40, 6),
  blast(110, -40),
];

function paratroops(): Markup {
  const hero = heroCostume(eraNamed('1_4'));
  const canopy = inked(group(parachute(), 0, -44), 4);
  return [
    backdrop('#6ac0f0', '#d8f4ff'),
    cloud(-220, 80, 1.2, '#fff'),
    cloud(230, -60, 1, '#fff'),
    gate(4, 84, '+20'),
    points('-200,92,0.56,-8 4,36,0.66,4 196,8,0.56,10').map(([x, y, scale, turn]) =>
      at(x, y, [canopy, still(hero, cheer(0))], { scale, turn }),
    ),
  ];
}

const pins = (): Markup => [
  backdrop('#8a4ac0', '#d0a0ff'),
  marbles('-4,-22 24,-22 52,-22 80,-22 10,-47 38,-47 66,-47 24,-72 52,-72 -14,46 -6,78'),
  plank(-52, -110, -40, 60),
  plank(132, -110, 120, 60),
  inked([
    solid(rect(-12, -6, 220, 16, 8), ACCENTS.gold, 'lying'),
    stroke(ball(230, 2, 22), ACCENTS.gold, 12, { rim: true }),
  ]),
  person(enemyCostumes(eraNamed('1_3'))[0], -190, 112, { mood: 'shout', head: -16 }, 1),
];

const demolition = (): Markup => [
  land('1_2'),
  gun('cannon', -224, 44, -32),
  carriage(-220, 66),
  at(-20, -54, inked(CAR_MISSILES.boiler!, 3), { scale: 1.5 }),
  at(170, GROUND + 6, inked(keep(eraNamed('1_2'))), { scale: 0.74, turn: 6 }),
  blast(90, 20),
  person(enemyCostumes(eraNamed('1_2'))[0], 170, -4, die(0.3), 0.75, 10),
];

const oasis = (): Markup => [
  fill(rect(-400, -200, 800, 400), '#f6dca4'),
  fill(ball(50, 20, 250, 108), '#fff0c8'),
  fill(ball(50, 20, 232, 94), '#4ac0d8'),
  [-256, 280].map((x) => at(x, 30, PROPS.palm('#4aa878', '#fff'))),
  points('4,22 88,66 190,6').map(([x, y], i) =>
    at(x, y, [
      clipped(rect(-80, -160, 160, 160), person(enemyCostumes(eraNamed('3_4'))[i], 0, 36, shamble(i / 3))),
      brush('M-54-2q42 14 84 0', '#e4fcff', 7),
    ]),
  ),
  gun('frostgun', -200, 84, -24),
  marbles('-76,26 -52,4'),
];

const gunslinger = (): Markup => [
  land('3_2'),
  person(heroCostume(eraNamed('1_2')), -236, GROUND + 8, withGun(idle)(0), 1),
  gun('gatling', -120, 34, -4),
  carriage(-120, 70),
  at(-6, 26, flash(24)),
  horde('3_2', 110, 3),
  at(60, 20, inked(CAR_MISSILES.gatling!, 3)),
];

/** The dungeons by their id in the table `bossLevel`. */
const DUNGEONS = { 1: [bossFight, ACCENTS.gold], 2: [titanFight, '#7af0e0'], 4: [marbleRun, ACCENTS.pink] } as const;

/** The small modes by id, as the game asks for their cards. */
const MODES = {
  [EBattlerType.SIDEGAME]: ['让子弹落', marbleCard],
  [EBattlerType.DEFENSEGAME]: ['最后防线', lastWall],
  [EBattlerType.DROPGAME]: ['天降神兵', paratroops],
  [EBattlerType.PULLERGAME]: ['拔销下落', pins],
  [EBattlerType.BOMBARDGAME]: ['爆破鬼才', demolition],
  [EBattlerType.WATERGAME]: ['守护绿洲', oasis],
  [EBattlerType.GUNERGAME]: ['荒野大枪客', gunslinger],
} as const;

const card = (name: string, scene: Markup, width: number, height: number) =>
  picture(name, clipped(rect(-width / 2, -height / 2, width, height, 20), joined(scene)), width, height);

const TITLE = { width: 300, letter: 54 };

/** Starts at the left edge, as the scenes leave room there. */
function title(words: string): Markup {
  const left = -TITLE.width / 2 + 10;
  const letters = lettering(words, left + (words.length * TITLE.letter) / 2, -2, TITLE.letter - 2, 2);
  return [
    at(0, 4, brush(letters, INK, 13)),
    brush(letters, INK, 13),
    brush(letters, '#ffe27a', 2.4),
    fill(letters, '#ffe27a'),
  ];
}

export const modeCardPictures = (): Picture[] => [
  ...Object.entries(DUNGEONS).flatMap(([id, [scene, colour]]) => [
    card(`dungeon/bg${id}`, scene(), 686, 244),
    picture(`dungeon/ys${id}`, at(0, 0, inked(ICONS.key(colour), 7, 3.4), { scale: 0.54 }), 48),
  ]),
  ...Object.entries(MODES).flatMap(([id, [words, scene]]) => [
    card(`moreGame/game${id}`, scene(), 600, 240),
    picture(`moreGame/title_${id}`, title(words), TITLE.width, 70),
  ]),
];
