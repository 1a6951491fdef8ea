// Weapons and hits.
import { fall, filter, level, mix, near, noise, shape } from '../synth/dsp';
import { bubble, strike, type Body } from '../synth/materials';
import { type Maker } from './phrases';
import { blade, club, lob, RECIPES as R, row, type Recipe } from './recipes';

/** By weapon number, three an era: one strikes, one shoots, one lobs. They differ in recipe or rhythm, not only in pitch. */
// oxfmt-ignore
export const WEAPONS: [Recipe, pitch: number, size: number][] = [
  /* stone    */ [club('wood', 480), 1, 0.3], [lob('bamboo', 700), 1.25, 0.1], [lob('stone', 900), 1, 0.4],
  /* powder   */ [blade('steel', 840), 1.1, 0.3], [R.shot, 0.85, 0.7], [lob('wood', 640), 0.8, 0.7],
  /* industry */ [R.saw, 1.1, 0.3], [row(R.shot, 3), 1.3, 0.3], [R.valve, 0.85, 0.8],
  /* army     */ [row(R.shot, 2, 0.055), 1.05, 0.5], [R.rocket, 1, 0.5], [R.shot, 0.7, 0.95],
  /* neon     */ [R.spark, 1.1, 0.4], [row(R.spark, 3, 0.035), 1.6, 0.2], [R.drone, 1, 0.4],
  /* space    */ [blade('glass', 760), 1, 0.5], [row(R.ray, 2, 0.07), 1.5, 0.2], [R.ray, 1, 0.9],
  /* scrap    */ [R.saw, 0.8, 0.7], [row(club('tin', 900), 2, 0.06), 1.2, 0.2], [R.flame, 1.2, 0.4],
  /* swamp    */ [club('bamboo', 620), 0.9, 0.3], [R.plop, 1, 0.4], [lob('bamboo', 560), 0.9, 0.8],
  /* ice      */ [blade('glass', 1500), 1, 0.4], [R.frost, 1.2, 0.3], [lob('glass', 1700), 0.95, 0.5],
  /* lava     */ [R.bite, 0.9, 0.6], [R.flame, 1, 0.5], [lob('stone', 760), 0.8, 1],
  /* thunder  */ [club('steel', 430), 0.9, 0.8], [R.spark, 0.85, 0.6], [R.drum, 0.95, 0.8],
  /* void     */ [blade('glass', 980), 0.8, 0.6], [R.charm, 1.2, 0.4], [R.bell, 0.8, 0.9],
  /* bamboo   */ [blade('steel', 1250), 1.1, 0.2], [R.string, 1, 0.4], [lob('bamboo', 1100), 1.1, 0.3],
  /* desert   */ [blade('steel', 1000), 0.95, 0.4], [R.charm, 0.95, 0.5], [lob('tin', 700), 0.75, 0.8],
  /* snow     */ [blade('steel', 720), 0.85, 0.8], [row(R.string, 3, 0.04), 1.9, 0.1], [R.bell, 1, 0.6],
  /* river    */ [club('bone', 560), 0.9, 0.5], [R.flame, 1.35, 0.3], [R.plop, 0.85, 0.6],
  /* palace   */ [blade('steel', 560), 0.9, 0.9], [row(R.shot, 4, 0.04), 1.6, 0.1], [R.rocket, 1.3, 0.6],
  /* clouds   */ [blade('bell', 1320), 1, 0.5], [R.pipe, 1, 0.4], [lob('bell', 1250), 0.85, 0.8],
];

export const weapon =
  (id: number): Maker =>
  (rand) => {
    const [make, pitch, size] = WEAPONS[id - 1];
    return make(rand, near(rand, pitch, 0.07), near(rand, size, 0.25));
  };

/** A hero's shot is the gun of the same era, but heavier and higher. */
export const hero =
  (id: number): Maker =>
  (rand) => {
    const [make, pitch, size] = WEAPONS[3 * id - 2];
    return mix(
      [level(make(rand, pitch * 1.12, Math.min(1, size + 0.25)))],
      [strike(rand, { body: 'skin', pitch: near(rand, 330), ring: 0.12, hard: 0.5, drop: 0.5 }), 0.45],
    );
  };

/** By era: the body on which a bullet knocks, its pitch, and the pitch of the cloth-like thud under it. */
const HITS: [Body, hz: number, cloth: number][] = [
  ['wood', 560, 700],
  ['bone', 800, 1000],
  ['tin', 900, 2000],
  ['steel', 1250, 1500],
  ['glass', 1600, 3200],
  ['bar', 2000, 900],
];
/** A bullet meets an enemy. */
export const hit =
  (era: number): Maker =>
  (rand) => {
    const [body, hz, cloth] = HITS[era - 1];
    return mix(
      [shape(filter(noise(rand, 0.07), 'band', near(rand, cloth, 0.15), 0.8), fall(0.001, 0.06)), 0.9],
      [strike(rand, { body, pitch: near(rand, hz, 0.09), ring: 0.08, hard: 0.6 }), 1],
      [bubble(rand, { length: 0.05, from: 640, to: 400 }), 0.4],
    );
  };
