import { GATE_HEIGHT } from '../../../data/sub4/assets/QoC/tables/boards/gateHeights';
import { allOf } from '../../core/content';
import { coarse, picture } from '../ink/markup';
import { inked } from '../ink/passes';
import { idle } from '../people/loops';
import { extraPictures } from '../people/troupe';
import { GUARD } from './pieces/folk';
import * as gates from './pieces/gates';
import { propeller } from './pieces/materials';
import { inFolder, pane, person, sliced } from './pieces/packing';
import { siege } from './pieces/scenery';
import { torch, tower, wall } from './pieces/wall';

const pictures = () => [
  pane('defense/pane', GATE_HEIGHT),
  sliced('defense/cover', gates.openCover, GATE_HEIGHT),
  ...inFolder('defense', {
    tower: inked(tower()),
    wall0: inked(wall(false)),
    wall1: inked(wall(true)),
    torch: inked(torch(), 3),
    mouth120: gates.hungryCover(120, GATE_HEIGHT),
    mouth170: gates.hungryCover(170, GATE_HEIGHT),
    postGreen: inked(gates.airPost('#9cf05a'), 4),
    postRed: inked(gates.airPost('#ff5648'), 4),
    propeller: inked(propeller(24), 4),
  }),
];

export default allOf(
  { pictures: [...pictures(), ...extraPictures('defense', false)] },
  coarse({ pictures: [{ ...picture('defenseLand/land', siege()), box: [-500, -1350, 1000, 1750] }] }),
  person('defense', 'guard', GUARD, 0.66, { daiji: [1.6, idle] }),
);
