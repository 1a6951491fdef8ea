import { ORGAN_HEIGHT } from '../../../data/sub4/assets/QoC/tables/boards/gateHeights';
import { allOf, type Art, type Rig } from '../../core/content';
import { fill } from '../../core/markup';
import { limb } from '../../core/paths';
import { at, coarse, picture } from '../ink/markup';
import { inked } from '../ink/passes';
import { cutOut } from '../ink/puppet';
import * as guns from './pieces/cannons';
import { FARM, jetty } from './pieces/farm';
import * as gates from './pieces/gates';
import { arrow } from './pieces/hints';
import { inFolder, pane, sliced, stage } from './pieces/packing';
import { oasis } from './pieces/scenery';
import { drown, GIANT_SIZE, numberPlate, swim, SWIMMER_BONES, SWIMMERS, WATER_EFFECTS } from './pieces/swimmers';

const pictures = () => [
  pane('water/pane', ORGAN_HEIGHT),
  sliced('water/open', gates.openCover, ORGAN_HEIGHT),
  sliced('water/solid', gates.solidCover, ORGAN_HEIGHT),
  ...inFolder('water', {
    ...Object.fromEntries(Object.entries(gates.ORGAN_ENDS).map(([kind, end]) => [`end_${kind}`, inked(end, 3.6)])),
    ...Object.fromEntries(Object.entries(FARM).map(([name, draw]) => [`farm_${name}`, inked(draw(), 4)])),
    mouth: gates.hungryCover(96, ORGAN_HEIGHT),
    gun0: inked(guns.waterGun()),
    gun1: inked(guns.tripleGun()),
    trolley: inked(guns.trolley(), 4),
    ball: inked(guns.waterBall(), 3.4),
    bubble: inked(guns.gunBubble(), 0),
    trail: fill(limb(-46, 0, 0, 0, 2, 18), '#fffbe6', 0.6),
    plate: numberPlate(),
    plateGiant: at(0, 0, numberPlate(78), { scale: 1.6 }),
    arrow: inked(arrow(), 3.4),
  }),
];

const SWIMMER_RIG: Rig = {
  name: 'swimmer',
  bones: SWIMMER_BONES,
  clips: { youyong: { seconds: 1.8, pose: swim }, yansi: { seconds: 0.9, pose: drown } },
};

const swimmers = () => [
  { pictures: Object.entries(WATER_EFFECTS).map(([name, markup]) => picture(`water/${name}`, markup)) },
  ...Object.entries(SWIMMERS).map(([name, puppet]): Art => {
    const scale = name === 'giant' ? GIANT_SIZE : 1;
    const { pictures, parts } = cutOut(puppet, `water/${name}`, scale);
    const [wake, ...spray] = Object.keys(WATER_EFFECTS).map((bone) => ({ bone, pictures: [`water/${bone}`] }));
    const skins = { default: [wake, ...parts, ...spray] };
    return { pictures, figures: [{ name: `water/${name}`, rig: SWIMMER_RIG, skins, scale }] };
  }),
];

export default allOf(
  { pictures: pictures() },
  coarse({ pictures: [stage('waterLand/oasis', oasis(), -1083), picture('waterLand/jetty', inked(jetty(), 4.5))] }),
  ...swimmers(),
);
