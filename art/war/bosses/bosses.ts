// A boss is the common body at twice the size with its own head, so every common motion fits it.
import type { Art, Rig } from '../../core/content';
import { phase } from '../../core/keys';
import { die, drop, jump, shocked, strike } from '../people/actions';
import { dress, type Costume } from '../people/costume';
import { idle, walk, withStride } from '../people/loops';
import type { Build } from '../people/stance';
import { extraPictures, rigOf, skinOf } from '../people/troupe';
import { chest } from './chest';
import type { Head } from './features';
import { boiler, captain, chief, mech, sergeant } from './firstUniverse';
import { general, golem, knight, monk, toad, yeti } from './laterUniverses';

const SIZE = 1.95;
/**
 * This is spread into each costume and also handed to `rigOf`, so skins and skeleton are built for
 * the same width; change it here and not in one of the two uses.
 */
const BUILD: Build = { looks: -1, width: 26 };

/**
 * Two different things are called limbs here. The parameter is an optional string of colours that
 * goes to `dress`, while the `limbs: 1.35` property is a number. The named properties stand after
 * both spreads, so they win over anything of the same name that `BUILD` or `dress` supplies.
 */
const boss = (head: Head, skin: string, clothes: string, weapon: string, limbs?: string): Costume => ({
  ...BUILD,
  ...dress(['', clothes, weapon, limbs]),
  head,
  skin,
  limbs: 1.35,
});

/** The bosses' costumes, by their id in the game's tables. */
export const BOSSES: Record<number, Costume> = {
  2: boss(chief, '#a4d64e', 'fur b8487a 6a1c46', 'club'),
  3: boss(captain, '#a4d64e', 'coat 4f5ab8 ffd24a', 'cutlass', 'e8dcc8 4a3050 4f5ab8'),
  4: boss(boiler, '#a4d64e', 'overall 5f4a98 8a94b8', 'hammer 9aa4c8 ff8a2e', '5f4a98 3a2848'),
  5: boss(sergeant, '#a4d64e', 'vest 4a5a9a 8a9ac0', 'bomb', '5a5f8a 3a2848'),
  6: boss(mech, '#8a94b8', 'space d8def4 ff7a3d', 'sabre ff5fb0', '8a94b8 ff7a3d d8def4'),
  7: boss(toad, '#a86ae0', 'leaves 3f8a8a ff7ac0', 'trident c8ff5a'),
  8: boss(golem, '#7a5070', 'magma 5a3a58 ff8a2e', 'axe ff8a2e', '5a3a58 4a2a48'),
  9: boss(knight, '#8a94c8', 'scales 5a5aa8 ffc83a', 'sword fff06a', '3a3a78 8a94c8'),
  10: boss(monk, '#b9e0cc', 'robe e89a3a a8484a', 'staff ffd24a 8a4a38', '8a4a68 3a2858 e89a3a'),
  11: boss(yeti, '#7a9ae8', 'fur f4f4ff c0c0f0', 'icicle', 'f4f4ff 7a9ae8 f4f4ff'),
  12: boss(general, '#b9e0cc', 'scales 6a5ac0 ffcf4a', 'halberd', '3f3a88 2f2858 c83a48'),
};

/**
 * Each entry pairs a number with the pose function of the clip. In `tiaoqi` the pose changes hands
 * at t 0.6: `jump` gets t itself and so never sees 0.6 or more, while `drop` gets the phase worked
 * out between 0.6 and 1.
 */
const MOTIONS: Parameters<typeof rigOf>[2] = {
  zou: [1.4, withStride(0.6, walk)],
  // The game shakes the screen when this clip ends.
  tiaoqi: [0.75, (t) => (t < 0.6 ? jump(t) : drop(phase(t, 0.6, 1)))],
  xialuo: [0.8, drop],
  gongji: [0.9, strike],
  siwang: [1, die],
  Affected_dianji: [0.4, shocked],
};
const RIG = rigOf('boss', BUILD, MOTIONS);
/**
 * The box alone has an `idle` clip. `giant` reads the clip names off the rig, so the extra clip
 * reaches the box's animations without further code.
 */
const BOX_RIG = rigOf('box', BUILD, { ...MOTIONS, idle: [1, idle] });

/**
 * The figure is drawn at `SIZE`, so the last argument of `skinOf` is divided by it first: 7 / 1.95
 * is about 3.59, which comes to 7 again once scaled. Every clip is published under its own name,
 * and `zou1` is a second name for `zou`, so a rig passed in here must have a `zou` clip.
 */
function giant(folder: string, name: string, costume: Costume, rig: Rig): Art {
  const { pictures, parts } = skinOf(costume, folder, 'boss', SIZE, 7 / SIZE);
  const animations = { ...Object.fromEntries(Object.keys(rig.clips).map((clip) => [clip, clip])), zou1: 'zou' };
  return {
    pictures: [...pictures, ...extraPictures(folder, false)],
    figures: [{ name: `${folder}/${name}`, rig, animations, skins: { default: parts }, scale: SIZE }],
  };
}

export const bossArt = (): Art[] => [
  ...Object.entries(BOSSES).map(([id, costume]) => giant(`enemy/boss${id}`, `EnemyBoss${id}`, costume, RIG)),
  giant('enemy/box', 'EnemyBox', boss(chest, '#a4d64e', 'fur 8d63c8 4a2a78', 'club'), BOX_RIG),
];
