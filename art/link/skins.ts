// The skins of the tiles, in the order of the shop. Each has a blank tile and a picture for every kind.
import { emoji } from '../core/emoji';
import { place } from '../core/markup';
import { blank, PLATES, type Plate } from './plates';
import { icon } from './shading';
import { FACES_1, FACES_2, MIDDLE, tileFace } from './tiles';

export interface Skin {
  /** Behind the tiles on the shop's card. */
  ground: string;
  plate: Plate;
  /** Names of the icon set in the order of the kinds 1, 2, 3 ... `skins.test.ts` finds those that look alike. */
  faces: string[];
  face: (name: string) => string;
}

const large = (name: string) => icon(name, 0, -5, 73, 2.6);

/** On a dark tile an ink rim is lost, so it gets a bright one round it. */
const glowing = (name: string) => emoji(name, 0, -5, 69, 4.4, '#e9e6ff') + icon(name, 0, -5, 69, 2);

const skin = (ground: string, plate: Plate, names: string, face = large): Skin => ({
  ground,
  plate,
  faces: names.split(' '),
  face,
});

export const SKINS: Skin[] = [
  { ground: '#28124c', plate: PLATES.ivory, faces: FACES_1, face: tileFace },
  { ground: '#1868c4', plate: PLATES.toyBox, faces: FACES_2, face: large },
  skin(
    '#1e8a4c',
    PLATES.melon,
    'watermelon banana grapes cherries coconut pear eggplant hot-pepper peach blueberries butterfly ' +
      'parrot honeybee honey-pot chipmunk tropical-drink palm-tree snail lady-beetle tractor kite',
  ),
  skin(
    '#0f7fa0',
    PLATES.lagoon,
    'dolphin crab blowfish spiral-shell turtle water-wave squid sailboat shrimp oyster otter pirate-flag ' +
      'diving-mask palm-tree fishing-pole compass beach-with-umbrella sunglasses snail ship volcano',
  ),
  skin(
    '#d9488a',
    PLATES.icing,
    'doughnut cupcake lollipop ice-cream birthday-cake candy cherries popcorn croissant dango ' +
      'glass-of-milk hot-beverage wrapped-gift piata tropical-drink blueberries coconut party-popper grapes ' +
      'heart-with-ribbon confetti-ball',
  ),
  skin(
    '#a8541c',
    PLATES.plank,
    'cow-face rooster horse hatching-chick tractor honeybee goat black-cat carrot sheaf-of-rice ' +
      'glass-of-milk nest-with-eggs hut hedgehog frog paw-prints broom lady-beetle axe butterfly gloves',
  ),
  skin(
    '#4f9a2a',
    PLATES.flowerPot,
    'rose butterfly hibiscus lady-beetle cactus snail honeybee frog bouquet seedling ant bug bird rainbow ' +
      'umbrella nest-with-eggs owl droplet dove bucket peacock',
  ),
  skin(
    '#4f5f9a',
    PLATES.roadSign,
    'locomotive helicopter fire-engine sailboat rocket bus airplane tractor flying-saucer kick-scooter tram ferry ' +
      'parachute mountain-cableway railway-car metro roller-skate sled oncoming-bus balloon vertical-traffic-light',
  ),
  skin(
    '#c01848',
    PLATES.pianoKey,
    'guitar accordion trumpet musical-keyboard maracas musical-note musical-score performing-arts top-hat ' +
      'loudspeaker bellhop-bell sunglasses high-heeled-shoe star trophy bouquet party-popper balloon ' +
      'confetti-ball ribbon clapper-board',
  ),
  skin(
    '#d96b00',
    PLATES.tableCloth,
    'pizza sushi french-fries lobster taco cooking croissant spaghetti sandwich bacon cooked-rice ' +
      'bento-box meat-on-bone green-salad hot-pepper ice-cream fish carrot shrimp dango sake',
  ),
  skin(
    '#1d1a5c',
    PLATES.nightSky,
    'ringed-planet rocket alien crescent-moon astronaut flying-saucer robot telescope sun-with-face ' +
      'first-quarter-moon globe-showing-europe-africa milky-way kite shooting-star dizzy rainbow magnet ' +
      'parachute triangular-flag sunrise fire',
    glowing,
  ),
  skin(
    '#7a48c4',
    PLATES.treasure,
    'gem-stone unicorn crystal-ball dragon-face crown castle key crossed-swords trophy ghost black-cat ' +
      'phoenix-bird frog hourglass-done mirror diya-lamp pirate-flag rose butterfly trident-emblem top-hat',
  ),
];

/** A tile of a skin, in a cell with its corner at 0,0. */
export const skinTile = ({ plate, face }: Skin, name: string) => blank(plate) + place(face(name), MIDDLE, MIDDLE);
