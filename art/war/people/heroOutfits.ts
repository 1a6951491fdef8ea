// The hero is the same man in every era: red hair, red scarf.
import type { Era } from '../eras/eras';
import type { EraId } from '../eras/palettes';
import { dress, type Costume, type Outfit } from './costume';

const ROWS: Record<EraId, Outfit> = {
  '1_1': ['tuft e8581e', 'fur ffb52e b0581a', 'spear', '- 9a5a30'],
  '1_2': ['tricorne c23a3a ffc94a', 'coat e8683a ffd24a', '> musket', 'fff1d6 6a3a28 e8683a'],
  '1_3': ['goggles a85a30 8fe8f8', 'overall d9803a fff1d6', '> rifle - c87a4a', 'd9803a 6a3a28'],
  '1_4': ['army a8a04a', 'vest c98a3a e8d8a0', 'cutlass', 'e8c88a 6a3a28 e8d8a0'],
  '1_5': ['visor ff6a2a 5df2ff', 'neon e8683a ffe04a', '> smg', '3f3a78 ffb52e e8683a'],
  '1_6': ['dome ffb52e bff0ff', 'space ff9a3a ffffff', 'sabre', 'ff9a3a fff1d6 ff9a3a'],
  '2_1': ['pot a8b4c8 e8723a', 'patched e8723a ffe0a0', 'pipe', '8a5a48 6a3a28'],
  '2_2': ['sprout 7ac04a ffd24a', 'leaves e8a03a 7ab04a', '> blowpipe', '- 9a5a30'],
  '2_3': ['ushanka e8683a fff1e0', 'parka e8683a fff1e0', '> staff 9af4ff 5a5a90', '8a4a38 6a3a28 e8683a'],
  '2_4': ['flame ff4a2a ffd84a', 'magma b83a3a ffd24a', 'axe ffc22e', '7a3040 ffc22e'],
  '2_5': ['winged ffc83a ffffff', 'straps e8683a 7a3a28', '> staff fff06a 8a7a6a', '7a4a48 6a3a28'],
  '2_6': ['shards ffc83a ff7a3d', 'scales e8583a ffd24a', '> staff ffe04a 8a3a48', '7a3048 ffc22e'],
  '3_1': ['topknot d8501e ff4a3d', 'robe fff1d6 ff8a2e', 'sword', 'e8583a 6a3a28 fff1d6'],
  '3_2': ['turban fff1d6 ff7a3d', 'sash ff8a2e e8413c', '> crossbow', 'ffe0a0 8a4a28'],
  '3_3': ['plume e8a03a ff5a3a', 'scales e8683a ffd24a', 'sword', '8a3a38 6a2a28'],
  '3_4': ['lotus 7ac86a ff9a5a', 'net ff9a3a fff1d6', '> blowpipe e8d08a ff7a4a', 'e8c88a 8a4a28'],
  '3_5': ['general ffcf4a ff5a3a', 'scales e8483a ffcf4a', 'halberd', '8a2a38 6a2028'],
  '3_6': ['immortal e8581e ffd86a', 'robe fff6e8 ff8a3a', 'sword 7af0e0', 'ffb86a b85a3a fff6e8'],
};

/** The eras in which the hero's "hat" is his own hair. */
const OWN_HAIR: EraId[] = ['1_1', '1_5', '2_4', '3_1', '3_6'];

export const heroCostume = ({ id }: Era, outfit = ROWS[id]): Costume => ({
  ...dress(outfit),
  hero: true,
  looks: 1,
  skin: '#ffc48f',
  width: 19,
  hair: OWN_HAIR.includes(id) ? undefined : '#e8581e',
});
