// The table of eras: the car style, weapons and scenery of each. The player's era n and the enemy's land n share a row.
import type { StyleName } from '../cars/styles/carStyles';
import type { WeaponName } from '../weapons/carWeapons';
import { paletteOf, type EraId, type Palette } from './palettes';

/**
 * One finished entry of ERAS. Its weapons array is the very one in ROWS, so changing it in place
 * would change the table as well.
 */
export interface Era {
  id: EraId;
  /**
   * The first number of the id, 1 to 3.
   */
  universe: number;
  /** 1 to 6 within the universe. */
  number: number;
  /** 1 to 18: the id of the era's hero. */
  serial: number;
  style: StyleName;
  /**
   * Looked up by id, not listed in ROWS, so a new era needs a palette too.
   */
  palette: Palette;
  /** Three weapons: melee, shooter, lobber. */
  weapons: WeaponName[];
  /** The names of the land's props: far, middle, near. */
  scenery: string[][];
  /**
   * Undefined for an era whose row has no fourth item.
   */
  air?: 'stars' | 'mist';
}

/**
 * Items are read by position. In the scenery string " / " separates the layers and one space
 * separates the props.
 */
type Row = [style: StyleName, weapons: WeaponName[], scenery: string, air?: Era['air']];

/**
 * The type demands a row for every EraId, but the order is up to this table: serials are counted
 * from it, so inserting or moving a row renumbers the eras after it and the weapon ids computed
 * from them. Keys such as 1_1 aren't plain integers, so JavaScript keeps them in the order
 * written.
 */
const ROWS: Record<EraId, Row> = {
  '1_1': ['log', ['spear', 'tube', 'pot'], 'mesa volcano mesa / fern rock mesa fern / bush rock rib bush'],
  '1_2': ['plank', ['musket', 'cannon', 'keg'], 'ship fort ship / palm fort palm / barrel bush barrel rock'],
  '1_3': ['iron', ['saw', 'gatling', 'boiler'], 'factory tank factory / factory tank factory / pipe crate barrel pipe'],
  '1_4': ['armour', ['mg', 'rocket', 'howitzer'], 'block mast block / block block mast / sandbag crate rock sandbag'],
  '1_5': ['neon', ['tesla', 'laser', 'drone'], 'neon neon neon / neon neon mast / sign crate sign pipe'],
  '1_6': [
    'hull',
    ['plasma', 'missile', 'dish'],
    'crater hub crater / hub crater mast / rock crater rock crate',
    'stars',
  ],
  '2_1': [
    'scrap',
    ['chainsaw', 'nailer', 'bottle'],
    'ruin pylon ruin / pylon wreck ruin / tyres warning wreck tyres',
    'mist',
  ],
  '2_2': [
    'swamp',
    ['thorn', 'pitcher', 'spore'],
    'mangrove bigshroom mangrove / bigshroom mangrove bigshroom / reeds bubbles bush reeds',
  ],
  '2_3': [
    'ice',
    ['iciclelance', 'frostgun', 'snowball'],
    'berg berg berg / pine igloo pine / shards snowman pine shards',
  ],
  '2_4': ['magma', ['maw', 'flame', 'lavaball'], 'volcano spike spike / spike ember spike / ember ember rib ember'],
  '2_5': [
    'storm',
    ['thunderhammer', 'stormlamp', 'thunderdrum'],
    'isle airship isle / coiltower isle coiltower / cloudbank rock cloudbank crate',
  ],
  '2_6': [
    'abyss',
    ['claw', 'prism', 'rift'],
    'monolith portal monolith / tentacle monolith portal / eyestalk shards tentacle shards',
    'stars',
  ],
  '3_1': ['court', ['blade', 'bow', 'gourd'], 'peak peak peak / pagoda peak bamboo / bamboo lantern rock bamboo'],
  '3_2': [
    'caravan',
    ['scimitar', 'lamp', 'sandjar'],
    'dune beacon dune / mudtown dune mudtown / cactus tent rib cactus',
  ],
  '3_3': [
    'sword',
    ['greatsword', 'needlefan', 'bell'],
    'snowpeak snowpeak snowpeak / archgate crookpine pagoda / swords stonelamp crookpine swords',
  ],
  '3_4': [
    'junk',
    ['harpoon', 'firelance', 'puffer'],
    'peak sail peak / stilts sail stilts / reeds lotuspads crate lotuspads',
    'mist',
  ],
  '3_5': [
    'palace',
    ['polearm', 'crackers', 'firework'],
    'hall fireworks hall / pagoda hall lanterns / lanterns stonelion lantern stonelion',
    'stars',
  ],
  '3_6': [
    'jade',
    ['skysword', 'jadeflute', 'furnace'],
    'skyhall cranes skyhall / skyhall peachtree skyhall / cloudbank censer peachtree cloudbank',
    'mist',
  ],
};

/**
 * Runs once, when the module loads. The row 2_3 is at index 8, so it gets universe 2, number 3 and
 * serial 9, and idInSlot gives its weapons the ids 25 to 27.
 */
export const ERAS = (Object.keys(ROWS) as EraId[]).map((id, index): Era => {
  const [style, weapons, layers, air] = ROWS[id];
  const [universe, number] = id.split('_').map(Number);
  // Splits on the exact separators, so a doubled space would produce an empty prop name. Repeated
  // names are kept: 1_1 yields layers of 3, 4 and 4 props.
  const scenery = layers.split(' / ').map((layer) => layer.split(' '));
  return { id, universe, number, serial: index + 1, style, palette: paletteOf(id), weapons, scenery, air };
});

/**
 * The exclamation mark only quiets the compiler. An id forced in by a cast that has no row would
 * return undefined.
 */
export const eraNamed = (id: EraId) => ERAS.find((era) => era.id === id)!;

/** The id of an era's weapon, or of a land's enemy, in slot 0 to 2. */
export const idInSlot = ({ serial }: Era, slot: number) => 3 * (serial - 1) + slot + 1;
