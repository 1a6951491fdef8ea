// The hero's figures. The first universe has one figure with a skin for each era; fighters and shooters play the same
// "gongji". The rig therefore holds two bodies, and each skin uses the one that suits it.
import { type Art, type Clip, type Figure, onPage, type Part, type Rig } from '../../core/content';
import { ERAS, type Era } from '../eras/eras';
import { die, drop, IMPACT, jump, land, shoot, strike } from './actions';
import type { Costume } from './costume';
import { heroCostume } from './heroOutfits';
import { cheer, idle, sigh, walk, withGun } from './loops';
import { bonesOf, poseOf, type Build, type Motion } from './stance';
import { extraPictures, skinOf } from './troupe';

const BUILD: Build = { looks: 1, width: 19 };
const SIZE = 1.22;
/** The hero is shown enlarged after a win and as the skill's second hero. */
const SHARP_UP_TO = 1.6;

const MOTIONS: Record<string, [seconds: number, fighter: Motion, shooter?: Motion]> = {
  daiji: [1.6, idle, withGun(idle)],
  gongji: [0.5, strike, shoot(IMPACT)],
  zou: [0.5, walk, withGun(walk)],
  tiaoqi: [0.5, (t) => ({ ...jump(t), sweep: 0 }), withGun(jump)],
  xialuo: [0.6, drop],
  luoxia: [0.35, land, withGun(land)],
  siwang: [0.7, die],
  shengli: [0.9, cheer],
  shibai: [2.4, sigh],
};

const ofShooter = (bone: string) => `shooter.${bone}`;

const clips = Object.entries(MOTIONS).map(([name, [seconds, fighter, shooter = fighter]]): [string, Clip] => {
  const second = (t: number) =>
    Object.entries(poseOf(BUILD, shooter(t))).map(([bone, pose]) => [ofShooter(bone), pose]);
  const events = name === 'gongji' ? [{ at: IMPACT, name: '攻击' }] : undefined;
  return [name, { seconds, events, pose: (t) => ({ ...poseOf(BUILD, fighter(t)), ...Object.fromEntries(second(t)) }) }];
});

const shooterBones = Object.entries(bonesOf(BUILD))
  .filter(([bone]) => bone !== 'melee' && bone !== 'sweep')
  .map(([bone, [parent, x, y]]) => [ofShooter(bone), [parent && ofShooter(parent), x, y]]);

const RIG: Rig = {
  name: 'hero',
  bones: { ...bonesOf(BUILD), ...Object.fromEntries(shooterBones) },
  clips: Object.fromEntries(clips),
};

function heroSkin(era: Era, folder: string, costume = heroCostume(era)) {
  const { pictures, parts } = skinOf(costume, folder, `era${era.number}`, SHARP_UP_TO, 4.2);
  const bound = (bone: string) => (costume.shoots ? ofShooter(bone) : bone);
  return { pictures, parts: parts.map((part) => ({ ...part, bone: bound(part.bone) })) };
}

const firePoints = (eras: Era[]): Figure['points'] =>
  Object.fromEntries(eras.map(({ serial }) => [`fashedian${serial}`, [ofShooter('flash'), 0, 0]]));

/** `eras` are those whose hero this figure is, and `skins` the parts for each of them. */
const heroFigure = (name: string, skins: Part[][], eras: Era[]): Figure => ({
  name,
  rig: RIG,
  skins: {
    default: skins[0],
    ...Object.fromEntries(skins.map((parts, i) => [`level${eras[i].number}/type1_skin1`, parts])),
  },
  points: firePoints(eras),
  scale: SIZE,
});

export function heroesOf(universe: number): Art {
  const folder = `car/hero/${universe}`;
  const eras = ERAS.filter((era) => era.universe === universe);
  const skins = eras.map((era) => heroSkin(era, folder));
  const parts = skins.map((skin) => skin.parts);
  return {
    // A page for each era: the home shows one hero, and waits for no other.
    pictures: [...extraPictures(folder), ...skins.flatMap((skin, i) => onPage(`era${eras[i].number}`, skin.pictures))],
    figures:
      universe === 1
        ? [heroFigure(`${folder}/yingxio`, parts, eras)]
        : eras.map((era, i) => heroFigure(`${folder}/h${era.number}`, [parts[i]], [era])),
  };
}

/** An era's hero in another costume, as a separate figure that can replace any shooter of the same universe. */
export function understudy(folder: string, name: string, era: Era, costume: Costume): Art {
  const { pictures, parts } = heroSkin(era, folder, costume);
  const figure = heroFigure(`${folder}/${name}`, [parts], [era]);
  const points = firePoints(ERAS.filter((it) => it.universe === era.universe && heroCostume(it).shoots));
  const extras = extraPictures(folder).filter(({ name }) => parts.some((part) => part.pictures.includes(name)));
  return { pictures: [...extras, ...pictures], figures: [{ ...figure, points }] };
}
