// All pictures and figures of the war-car game.
import { allOf, type Art } from '../core/content';
import { bossArt } from './bosses/bosses';
import { carPictures } from './cars/convoy';
import { battleEffects } from './effects/battle';
import { skillEffects } from './effects/skills';
import { ERAS } from './eras/eras';
import { coarse } from './ink/markup';
import { landPictures } from './lands/lands';
import { enemiesOf } from './people/enemies';
import { heroesOf } from './people/heroes';
import { curtain } from './screens/curtain';
import { loadingPictures } from './screens/loading';
import { modeCardPictures } from './screens/modeCards';
import { portholeOf, unknownPorthole } from './screens/portholes';
import { revealPictures } from './screens/reveal';
import { silverRain, warp } from './screens/warp';
import { collectionPictures } from './ui/collection';
import { controlPictures } from './ui/controls';
import { withHomePage } from './ui/homePage';
import { markPictures } from './ui/marks';
import { weaponsOf } from './weapons/pieces';

/** Each file in `modes/` exports one mode's art as its default. */
const modes = import.meta.glob<Partial<Art>>('./modes/*.ts', { eager: true, import: 'default' });

export default allOf(
  { pictures: withHomePage([...controlPictures(), ...markPictures(), ...collectionPictures()]) },
  { pictures: loadingPictures() },
  { pictures: ERAS.flatMap(carPictures) },
  ...ERAS.map(weaponsOf),
  ...ERAS.map(enemiesOf),
  ...[1, 2, 3].map(heroesOf),
  battleEffects(),
  skillEffects(),
  silverRain(),
  coarse({ pictures: revealPictures() }),
  { pictures: [unknownPorthole()] },
  coarse({ pictures: [...ERAS.flatMap(landPictures), ...ERAS.map(portholeOf), ...modeCardPictures()] }),
  ...bossArt(),
  ...[curtain(), warp()].map(coarse),
  ...Object.values(modes),
);
