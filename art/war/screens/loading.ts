// The loading screen: the name of the game over a chase. It needs no other folder.
import type { Picture } from '../../core/content';
import { fill } from '../../core/markup';
import { BOSSES } from '../bosses/bosses';
import { smallCar } from '../cars/convoy';
import { flash, puff } from '../effects/sparks';
import { eraNamed } from '../eras/eras';
import { at, picture, shadow, type Markup } from '../ink/markup';
import { landscape } from '../lands/landscape';
import { jump } from '../people/actions';
import { still } from '../people/body';
import type { Costume } from '../people/costume';
import { enemyCostumes } from '../people/enemyOutfits';
import { shamble, walk, withGun } from '../people/loops';
import type { Stance } from '../people/stance';
import { ACCENTS, SURFACES } from '../ui/colours';
import { icon } from '../ui/icons/icons';
import { raised, slicedGroove, slicedLiquid } from '../ui/surfaces';
import { logo } from './logo';

/** The scene is cut in two, since no picture may be as tall as the tallest phones. The halves overlap. */
const HALF_HEIGHT = 904;

function chase(): Markup {
  const era = eraNamed('1_1');
  const [small, shooter, big] = enemyCostumes(era);
  const runner = (foe: Costume, x: number, y: number, stance: Partial<Stance>, scale: number) =>
    at(x, y, [shadow(0, 2, 38, 7), still(foe, stance, 4.4)], { scale });
  return [
    landscape(era, { x: 0, y: -334, size: 150 }),
    runner(shooter, 135, -88, withGun(walk)(0.2), 0.98),
    runner(small, 430, -76, shamble(0.6), 0.98),
    at(271, -22, [shadow(0, 1, 54, 7), still(BOSSES[2], walk(0.22), 3.6)], { scale: 1.95 }),
    at(-361, -20, puff()),
    at(-199, 0, smallCar(era, 0), { scale: 1.08 }),
    runner(big, 85, 18, walk(0.24), 1.25),
    at(19, -194, still(small, jump(0.5), 4.4), { scale: 1.1, turn: -10 }),
    at(-13, -114, flash(22, '#fff27a')),
    fill('M-500 84Q0 50 500 84V600H-500z', SURFACES.sunk, 0.92),
  ];
}

export function loadingPictures(): Picture[] {
  const scene = at(0, 317, chase());
  const half = (name: string, y: number): Picture => ({
    ...picture(name, at(0, y, scene), 1000, HALF_HEIGHT),
    coarse: true,
  });
  return [
    half('loading/top', 448),
    half('loading/bottom', -448),
    picture('loading/logo', at(0, 0, logo(), { scale: 0.94 }), 700, 480),
    slicedGroove('loading/bar', 80, 40, '#24123a'),
    slicedLiquid('loading/fill', 72, 32, ACCENTS.gold),
    picture('loading/wagon', icon('wagon', 0, 0, 0.86), 86),
    picture('loading/badge', raised(110, 97, ACCENTS.green, { radius: 20, lip: 10, glossy: true }), 110, 97),
  ];
}
