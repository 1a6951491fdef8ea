// The four titans, on one rig, and what their attacks do to the road.
import type { Bones, Pose } from '../../core/bones';
import { allOf, type Art, type Rig } from '../../core/content';
import { between, wave, type Key } from '../../core/keys';
import { brush } from '../../core/markup';
import { line, poly, ring } from '../../core/paths';
import { effectsIn } from '../effects/effectsIn';
import { actor, burst, during, fountain, plays, ripple, swell } from '../effects/moves';
import { flash, zigzag } from '../effects/sparks';
import { dark, INK } from '../ink/light';
import { picture, shadow, type Markup } from '../ink/markup';
import { inked } from '../ink/passes';
import { cutOut, posed, type Puppet } from '../ink/puppet';
import { solid, spots, stroke } from '../ink/shapes';
import { dragonKing } from './dragonKing';
import { stoneGiant } from './stoneGiant';
import { stormGiant } from './stormGiant';
import { templeLion } from './templeLion';

const BUILDS = [stormGiant, stoneGiant, templeLion, dragonKing];

/** The game shows no lightning for these: it is part of their own attack. */
const OWN_LIGHTNING = [1, 4];
const BOLTS = ['bolt0', 'bolt1', 'bolt2'];

const BONES: Bones = {
  shadow: [null, 0, 0],
  root: [null, 0, 0],
  farLeg: ['root', 46, -96],
  nearLeg: ['root', -46, -96],
  body: ['root', 0, -104],
  farArm: ['body', 88, -154],
  head: ['body', 44, -202],
  nearArm: ['body', -88, -148],
  ...Object.fromEntries(BOLTS.map((bone, i) => [bone, [null, 230 + i * 110, i % 2 ? -30 : 10]])),
};

/** Angles in degrees; for limbs minus is towards the front. */
const STANDING = {
  y: 0,
  stretch: 1,
  lean: 0,
  head: 0,
  nearArm: 8,
  farArm: -14,
  nearLeg: 0,
  farLeg: 0,
  nearLift: 0,
  farLift: 0,
};
type TitanStance = Partial<typeof STANDING>;

function titanPose(stance: TitanStance, lightning = -1): Pose {
  const s = { ...STANDING, ...stance };
  const bolts = BOLTS.map((bone, i) => [
    bone,
    during(0.5 + i * 0.08, 0.76 + i * 0.08, bone, strikeDown).pose(lightning),
  ]);
  return {
    root: { y: s.y, scaleY: s.stretch, scaleX: 1 / Math.sqrt(s.stretch) },
    farLeg: { turn: s.farLeg, y: -s.farLift },
    nearLeg: { turn: s.nearLeg, y: -s.nearLift },
    body: s.lean,
    head: s.head,
    farArm: s.farArm,
    nearArm: s.nearArm,
    ...Object.fromEntries(bolts),
  };
}

const strikeDown = (u: number) => ({ scaleX: swell(u) * 1.2 });

const attack =
  (...keys: Key<TitanStance>[]) =>
  (t: number) =>
    between(STANDING, [[0, STANDING], ...keys, [1, STANDING]], t);

const callLightning = attack(
  [0.35, { lean: -8, head: -14, farArm: -166, nearArm: 34, stretch: 1.04 }],
  [0.46, { farArm: -174 }, 'even'],
  [0.54, { lean: 10, head: 4, farArm: -92, nearLeg: 12, farLeg: -12, stretch: 0.97 }, 'fast'],
  [0.8, { lean: 12 }],
);
const leap = attack(
  [0.18, { stretch: 0.86, lean: 10, nearArm: 40, farArm: 20 }],
  [0.4, { y: -90, stretch: 1.08, lean: -6, head: -10, nearArm: -158, farArm: -170, nearLeg: 14, farLeg: -20 }, 'fast'],
  [0.55, { y: 0, stretch: 0.84, lean: 16, head: 8, nearArm: -40, farArm: -50, nearLeg: 10, farLeg: -12 }, 'late'],
  [0.7, { stretch: 0.92 }],
);
const stamp = attack(
  [0.42, { lean: -12, head: -6, nearArm: 50, farArm: -90, nearLeg: 6, farLeg: -66, farLift: 44, stretch: 1.03 }],
  [0.5, { farLift: 52 }, 'even'],
  [0.57, { lean: 14, head: 8, nearArm: -20, farArm: -10, nearLeg: 12, farLeg: -14, farLift: 0, stretch: 0.9 }, 'late'],
  [0.75, { stretch: 0.96 }],
);
const breathe = (t: number) => ({
  stretch: 1 + 0.012 * wave(t),
  head: 2 * wave(t, 1, 0.15),
  nearArm: 8 + 3 * wave(t, 1, 0.1),
  farArm: -14 - 3 * wave(t, 1, 0.1),
});
const trudge = (t: number) => ({
  nearLeg: 9 * wave(t),
  farLeg: -9 * wave(t),
  nearLift: 14 * Math.max(0, wave(t, 1, 0.25)),
  farLift: 14 * Math.max(0, -wave(t, 1, 0.25)),
  lean: 3 + 2 * wave(t, 2),
  head: -3 * wave(t, 2, 0.15),
  nearArm: 8 - 12 * wave(t),
  farArm: -14 + 12 * wave(t),
});

const RIG: Rig = {
  name: 'titan',
  bones: BONES,
  clips: {
    idle: { seconds: 2, pose: (t) => titanPose(breathe(t)) },
    zou: { seconds: 2, pose: (t) => titanPose(trudge(t)) },
    tiao: { seconds: 1.1, pose: (t) => titanPose(leap(t)) },
    cai: { seconds: 1.3, pose: (t) => titanPose(stamp(t)) },
    gongji: { seconds: 1.3, pose: (t) => titanPose(callLightning(t), t) },
  },
};

function puppetOf(id: number): Puppet {
  const parts = BUILDS[id - 1]();
  const order = ['farLeg', 'nearLeg', 'farArm', 'body', 'head', 'nearArm'] as const;
  return { limbs: order.map((bone) => ({ bone, looks: [parts[bone]] })), rim: 7, thin: 3 };
}

export const stillTitan = (id: number, stance: TitanStance) => posed(puppetOf(id), BONES, titanPose(stance));

/** From the sky down to 0,0. */
const lightning = (): Markup => {
  const course = '30,-620 -24,-450 26,-400 -30,-240 22,-200 -16,-70 0,0';
  return [brush(line(course), INK, 30), zigzag(course, '#ffe04a', 21), flash(40, '#ffe04a')];
};

function titanArt(id: number): Art {
  const folder = `titan/t${id}`;
  const { pictures, parts } = cutOut(puppetOf(id), `${folder}/titan`, 1);
  const bolts = OWN_LIGHTNING.includes(id) ? BOLTS.map((bone) => ({ bone, pictures: [`${folder}/lightning`] })) : [];
  pictures.push(picture(`${folder}/shadow`, shadow(0, 2, 140, 16)));
  if (bolts.length) pictures.push(picture(`${folder}/lightning`, lightning()));
  const skin = [{ bone: 'shadow', pictures: [`${folder}/shadow`] }, ...parts, ...bolts];
  return { pictures, figures: [{ name: `${folder}/titan${id}`, rig: RIG, skins: { default: skin } }] };
}

const EFFECTS = {
  stone: plays(
    0.5,
    during(0, 1, 'boulder', (u) => ({ turn: 70 * u })),
  ),
  impact: plays(
    0.6,
    ripple(200, 0, 0.7, 0.25),
    burst('puff', 8, 150, 1.2, { flatness: 0.25 }),
    fountain('rubble', 7, 190, 1.6),
  ),
  lightning: plays(0.4, ripple(90, 0.1, 1, 0.3), actor('lightning', strikeDown)),
  // The foot comes down after three quarters of a second.
  stamp: plays(
    1.05,
    ripple(190, 0.68, 1, 0.25),
    burst('puff', 8, 140, 1.2, { start: 0.68, flatness: 0.15 }),
    fountain('rubble', 5, 130, 1, 0.68),
  ),
};

const boulder = () =>
  inked(
    [
      solid(poly(ring(9, (i) => (i % 2 ? 56 : 64), 12)), '#9a94b4', 'ball'),
      stroke(line('-30,-20 -8,-4 -16,22'), dark('#9a94b4', 0.42), 5),
      spots('24,-18,8 20,24,5', dark('#9a94b4')),
    ],
    6,
  );

export const titans = (): Art =>
  allOf(
    ...BUILDS.map((_, i) => titanArt(i + 1)),
    effectsIn('titan/effects', EFFECTS, { boulder: boulder(), lightning: lightning() }),
  );
