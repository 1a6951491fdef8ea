// The lane enemies: three for each land, on a rig for each slot of each universe and one for hoppers.
import { allOf, type Art, type Figure } from '../../core/content';
import { idInSlot, type Era } from '../eras/eras';
import { coarse, picture } from '../ink/markup';
import { cutOut, MARK } from '../ink/puppet';
import { missileOf } from '../weapons/missiles';
import { die, jump, shocked, shoot, strike } from './actions';
import { bodyOf } from './body';
import { enemyCostumes } from './enemyOutfits';
import { hop, shamble, walk, withGun, withStride } from './loops';
import type { Motion } from './stance';
import { extraPictures, rigOf, skinOf } from './troupe';

/** The brutes stand a head taller: some levels are about them. */
export const sizeInSlot = (slot: number) => (slot === 2 ? 1.18 : 0.86);

/** Seconds for two steps, by universe and slot, chosen so that the feet match the speeds in the game's tables. */
const WALK_SECONDS = [
  [0.5, 0.5, 0.6],
  [0.4, 0.41, 0.4],
  [0.47, 0.36, 0.73],
];

const enemyRig = (name: string, width: number, walkSeconds: number, first: Motion, second: Motion) =>
  rigOf(
    name,
    { looks: -1, width },
    {
      zou1: [walkSeconds, first],
      zou2: [walkSeconds, second],
      tiao: [0.6, jump],
      ComAtk: [0.55, strike],
      // The game releases the bullet when this animation ends.
      ComShot: [0.45, shoot(0.76)],
      siwang: [0.7, die],
      Affected_dianji: [0.4, shocked],
    },
  );

const SLOT_RIGS = WALK_SECONDS.map(([fighter, shooter, brute], index) => [
  enemyRig(`fighter${index + 1}`, 17, fighter, walk, shamble),
  enemyRig(`shooter${index + 1}`, 17, shooter, withGun(walk), withGun(walk)),
  enemyRig(`brute${index + 1}`, 22, brute, withStride(0.87, walk), withStride(0.87, shamble)),
]);
const HOPPER = enemyRig('hopper', 17, 0.5, hop, hop);

export function enemiesOf(era: Era): Art {
  const folder = `enemy/l${era.id}`;
  const enemies = enemyCostumes(era).map((costume, slot): Art => {
    const name = `Enemy${idInSlot(era, slot)}`;
    const size = sizeInSlot(slot);
    const { pictures, parts } = skinOf(costume, folder, name, Math.max(1, size));
    const mark = cutOut(bodyOf(costume), `${folder}/${name}`, 1, MARK);
    const [shadow, ...rest] = parts;
    const figure: Figure = {
      name: `${folder}/${name}`,
      rig: costume.hat?.[0] === 'jiangshi' ? HOPPER : SLOT_RIGS[era.universe - 1][slot],
      skins: {
        default: parts,
        [`level${era.number}/type${costume.shoots ? 2 : 1}`]: parts,
        carrier: [shadow, ...mark.parts, ...rest],
      },
      scale: size,
    };
    return allOf({ pictures, figures: [figure] }, coarse(mark));
  });
  const bullet = picture(`${folder}/bullet`, missileOf(enemyCostumes(era)[1], '#c85af0'), 56, 32);
  return allOf({ pictures: [bullet, ...extraPictures(folder)] }, ...enemies);
}
