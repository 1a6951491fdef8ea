// What a player must tell apart at a glance differs as a black shape, on a phone 375 px wide.
import { expect, test } from 'vitest';
import { centred } from './core/content';
import { rasterise } from './pipeline/rasterise';
import { ERAS, type Era } from './war/eras/eras';
import { at, picture, type Markup } from './war/ink/markup';
import { inked } from './war/ink/passes';
import { still } from './war/people/body';
import { sizeInSlot } from './war/people/enemies';
import { enemyCostumes } from './war/people/enemyOutfits';
import { AIM } from './war/people/loops';
import { atRest } from './war/weapons/pieces';

type Shape = [name: string, drawing: Markup];

async function covered([name, drawing]: Shape): Promise<boolean[]> {
  const { bitmaps } = await rasterise({ ...picture(name, drawing), box: centred(200), density: 0.5, coarse: true });
  return [...bitmaps[0].bytes].filter((_, i) => i % 4 === 3).map((alpha) => alpha > 127);
}

/** The share of two shapes laid over each other that belongs to both. */
const overlap = (a: boolean[], b: boolean[]) =>
  a.filter((it, i) => it && b[i]).length / a.filter((it, i) => it || b[i]).length;

const enemies = (era: Era) =>
  enemyCostumes(era).map((foe, slot): Shape => [
    `${era.id} ${foe.hat?.[0]}`,
    at(0, 90, still(foe, foe.shoots ? AIM : {}), { scale: sizeInSlot(slot) }),
  ]);
const weapons = (era: Era) => era.weapons.map((name, slot): Shape => [name, inked(atRest(era, slot), 3.4)]);

test.each([
  ['the enemies of a land', 0.82, ERAS.map(enemies)],
  ['the weapons of an era', 0.76, ERAS.map(weapons)],
])('%s overlap by at most %f', async (_, most, groups) => {
  const alike: string[] = [];
  for (const group of groups) {
    const shapes = await Promise.all(group.map(covered));
    for (let i = 0; i < group.length; i++) {
      for (let k = 0; k < i; k++) {
        const share = overlap(shapes[i], shapes[k]);
        if (share > most) alike.push(`${group[k][0]} and ${group[i][0]}: ${share.toFixed(2)}`);
      }
    }
  }
  expect(alike).toEqual([]);
});
