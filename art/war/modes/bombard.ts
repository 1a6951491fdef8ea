import { allOf } from '../../core/content';
import { BOSSES } from '../bosses/bosses';
import { halo } from '../effects/sparks';
import { coarse, picture } from '../ink/markup';
import { inked } from '../ink/passes';
import { idle, withGun } from '../people/loops';
import { extraPictures } from '../people/troupe';
import * as guns from './pieces/cannons';
import * as folk from './pieces/folk';
import { armour, balloons, boulder, boulderMarks, ledge, pillar } from './pieces/fort';
import { beam } from './pieces/materials';
import { type Acts, DEATHS, inFolder, person, stage } from './pieces/packing';
import * as scenery from './pieces/scenery';

/** A pirate's clips. "siwang" is the death under the boulder. */
const pirate = (waiting: folk.Act): Acts => ({ daiji: [1.6, waiting], siwang: [0.8, folk.flattened], ...DEATHS });

const pictures = () =>
  inFolder('bombard', {
    longBarrel: inked(guns.longBarrel()),
    swivel: inked(guns.swivel(), 4),
    glowingShell: [halo(40), inked(guns.glowingShell(), 3.6)],
    protractor: guns.protractor(),
    boulder: inked(boulder()),
    boulderMarks: inked(boulderMarks()),
    balloons: inked(balloons(), 4),
    ledge: inked(ledge(300, 52)),
    ramp: inked(beam(540, 40, 4)),
    plate630: inked(armour(52, 630)),
    plate830: inked(armour(52, 830)),
  });

const scenes = () => [
  stage('coast/coast', scenery.coast()),
  stage('coast/surf', scenery.surf(), 490, 385),
  picture('coast/pillar', inked(pillar(220, 700))),
  stage('cave/cave', scenery.cave()),
];

export default allOf(
  { pictures: [...pictures(), ...extraPictures('bombard', true)] },
  coarse({ pictures: scenes() }),
  person('bombard', 'cannoneer', folk.CANNONEER, 1, { daiji: [1.6, idle], siwang: [0.7, folk.keeled] }),
  person('bombard', 'Enemy1', folk.PIRATES[0], 1, pirate(idle)),
  person('bombard', 'Enemy2', folk.PIRATES[2], 1.05, pirate(idle)),
  person('bombard', 'Enemy3', folk.PIRATES[1], 1, pirate(withGun(idle))),
  person('bombard', 'Enemy4', { ...folk.PIRATES[0], weapon: ['bomb'] }, 1, pirate(folk.dangle)),
  person('bombard', 'captain', BOSSES[3], 1.1, pirate(idle)),
);
