// The four titans, on one rig.
import { OWN_LIGHTNING } from '../../../data/sub4/assets/QoC/rows/ids';
import type { Art } from '../../core/content';
import { ball, line, points } from '../../core/paths';
import { flash, halo, zigzag } from '../effects/sparks';
import { INK } from '../ink/light';
import { at, picture, shadow } from '../ink/markup';
import { inked } from '../ink/passes';
import { cutOut, posed, type Puppet } from '../ink/puppet';
import { group, solid, stroke } from '../ink/shapes';
import { dragonKing } from './dragonKing';
import { BONES, RIG, titanPose, type TitanStance } from './rig';
import { stoneGiant } from './stoneGiant';
import { stormGiant } from './stormGiant';
import { templeLion } from './templeLion';

/**
 * The position sets the id: the first is 1. Reordering would give titans each other's folders and
 * figure names, so add new ones at the end.
 */
const BUILDS = [stormGiant, stoneGiant, templeLion, dragonKing];
const SIZE = 1.5;

/**
 * The disc must be big enough to hide the open eye beneath it.
 */
const crossedOut = (eyes: string) =>
  points(eyes).map(([x, y]) =>
    group([solid(ball(0, 0, 15), '#ffffff', 'plain'), stroke(line('-7,-7 7,7') + line('7,-7 -7,7'), INK, 5)], x, y),
  );

/**
 * Ids start at 1; one without a build throws here.
 */
function puppetOf(id: number, rim: number): Puppet {
  const parts = BUILDS[id - 1]();
  // From back to front: the far arm passes behind the body, the near arm in front of the head.
  const order = ['farLeg', 'nearLeg', 'farArm', 'body', 'head', 'nearArm'] as const;
  // Only the head has a second look, which titanPose picks by index 1 once the titan is beaten.
  const looksOf = (bone: (typeof order)[number]) =>
    bone === 'head' ? [parts.head, [parts.head, crossedOut(parts.eyes)]] : [parts[bone]];
  // Keeps thin lines at 3/7 of the rim: a rim of 7 gives 3.
  return { limbs: order.map((bone) => ({ bone, looks: looksOf(bone) })), rim, thin: (3 * rim) / 7 };
}

/**
 * The puppet has no limb for shadow or charge, so those parts of the pose show nothing here.
 */
export const stillTitan = (id: number, stance: TitanStance) => posed(puppetOf(id, 7), BONES, titanPose(stance));

const charge = () => [
  halo(52),
  zigzag('-58,-14 -34,-4 -40,10 -16,8', '#5df2ff', 7),
  zigzag('56,20 36,6 44,-8 18,-10', '#5df2ff', 7),
  flash(30, '#ffe04a'),
];

/** The head alone, in an icon's square. */
const face = (id: number) => at(0, 7, inked(BUILDS[id - 1]().head, 11, 5), { scale: 0.45 });

function titanArt(id: number): Art {
  const folder = `titan/t${id}`;
  // The figure is enlarged by SIZE later, so a rim of 8 / 1.5, about 5.3, ends up 8 wide.
  const { pictures, parts } = cutOut(puppetOf(id, 8 / SIZE), `${folder}/titan`, SIZE);
  pictures.push(picture(`${folder}/face`, face(id), 100), picture(`${folder}/shadow`, shadow(0, 2, 140, 20)), {
    ...picture(`${folder}/charge`, charge()),
    density: 2,
  });
  // The bone's name doubles as the picture's name, so both must match the pictures pushed above.
  const extra = (bone: string) => ({ bone, pictures: [`${folder}/${bone}`] });
  // Maps the names that the figure offers to the rig's clips; a new clip needs an entry here. Hurl
  // carries its own bolts event, point has none.
  const animations = {
    ...Object.fromEntries(['idle', 'zou', 'crouch', 'tiao', 'rear', 'cai', 'reachUp'].map((clip) => [clip, clip])),
    gongji: OWN_LIGHTNING.includes(id) ? 'hurl' : 'point',
    zhanchedaota: 'fall',
  };
  // The shadow lies under everything, the charge over everything, even the near arm.
  const skins = { default: [extra('shadow'), ...parts, extra('charge')] };
  return { pictures, figures: [{ name: `${folder}/titan${id}`, rig: RIG, animations, skins, scale: SIZE }] };
}

export const titans = (): Art[] => BUILDS.map((_, i) => titanArt(i + 1));
