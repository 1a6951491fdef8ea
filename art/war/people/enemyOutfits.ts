// The three enemies of each land: a small fighter, one who shoots, and a big fighter.
import type { Era } from '../eras/eras';
import type { EraId } from '../eras/palettes';
import { dress, type Costume, type Outfit } from './costume';

const ROWS: Record<EraId, [small: Outfit, shooter: Outfit, big: Outfit]> = {
  '1_1': [
    ['bone 6a4a9a', 'fur 8d63c8 4f2f86', 'club'],
    ['skullcap', 'fur 5f7ad8 33408e', '> blowpipe d8a860 e8413c'],
    ['tuft 4a3a78', 'fur d9568a 8a2450', 'axe'],
  ],
  '1_2': [
    ['bandana e0485a', 'coat 8d63c8 ffd24a', 'cutlass', 'e8dcc8 4a3050'],
    ['tricorne 3f5fb8 ffc94a', 'coat 4f74d6 ffd24a', '> musket', 'f0e4d0 4a3050 4f74d6'],
    ['shako 5a4a8a ffc94a', 'coat d95a7a ffd24a', 'bomb', 'e8dcc8 4a3050'],
  ],
  '1_3': [
    ['goggles 7a5a8a 7fe0f0', 'overall 4f74d6 e8d8c0', 'wrench', '4f74d6 4a3050'],
    ['miner ffb52e', 'overall 7a5aaa e08a7a', '> rifle - c87a4a', '7a5aaa 4a3050'],
    ['tophat 4a3a68 e0485a', 'coat 5f4a98 ffd24a', 'pick', '5a5068 3a2848'],
  ],
  '1_4': [
    ['beret e0485a ffc94a', 'vest 5a5f8a b8aac8', 'cutlass', '5a5f8a 3a2848'],
    ['army 6a7a9a', 'vest 4f5f8a 8a9ac0', '> rifle - 7a6a9a', '8a9ac0 3a2848 8a9ac0'],
    ['riot 4a5a9a bfe8ff', 'vest 4a5a9a 6a7ac0', 'club 5a5480', '6a7ac0 3a2848'],
  ],
  '1_5': [
    ['visor ff5fb0 5df2ff', 'neon 5a4aa8 5df2ff', 'sabre', '5a4aa8 ff5fb0'],
    ['bucket a8b2dc ff5f8a', 'neon 7a6fc0 ff9ad0', '> smg', '7a6fc0 3f3a78'],
    ['crest 5a4aa8 ffe04a', 'neon a04ac0 ffe04a', 'sabre ff5fb0', '4a3f98 ffe04a'],
  ],
  '1_6': [
    ['alien c58af0 ff5fb0', 'space a88af0 ffd24a', 'trident 5df2ff', 'a88af0 5a4a9a'],
    ['dome ffffff 9ae8ff', 'space f0f2fc 5a8cff', '> ray', 'f0f2fc 5a8cff f0f2fc'],
    ['bucket ff9a5a 5df2ff', 'space ff9a5a 5a4a9a', 'wrench', '8a94b8 5a4a9a'],
  ],
  '2_1': [
    ['cone ff6a4a fff1d6', 'patched 7a5ac0 ffc94a', 'pipe', '5a5480 3a2848'],
    ['gasmask 5a6a8a ffd24a', 'straps 5f6fb8 3a3560', '> crossbow', '4a4a78 3a2848 5f6fb8'],
    ['sawblade 8a3a5a ffc94a', 'patched c0508a ffe0a0', 'axe', '5a4a68 3a2848'],
  ],
  '2_2': [
    ['toadstool e8485a fff1d6', 'leaves 5a6ab0 ff9ac8', 'club 7a5a8a'],
    ['frog 4a8ac0 ffe04a', 'leaves 9a4a9a ffd24a', '> blowpipe', '- - 4a8ac0'],
    ['sprout 3f8a8a ff7ac0', 'leaves d0508a 3f8a8a', 'staff c8ff5a 6a4a38'],
  ],
  '2_3': [
    ['ushanka 8a4a9a fff1e0', 'parka c04a88 fff1e0', 'icicle', '6a3a6a 4a2a50 c04a88'],
    ['hood 4a5ac0 ffffff', 'parka 4a5ac0 ffffff', '> staff 9af4ff 5a5a90', '3a3a88 3a2a60 4a5ac0'],
    ['icicles 9ae4ff 8a3a78', 'fur f4ecff b0a0d8', 'hammer 7ac0f0 ffffff', 'd8ccf0 6a4a9a'],
  ],
  '2_4': [
    ['horns 4a2f58 ffe0b0', 'magma 5a3a68 ff8a2e', 'trident ffb52e', '5a3a68 3a2048'],
    ['flame ff7a1e ffe04a', 'magma 5a3a68 ffb52e', '> staff ff8a2e 4a3048', '5a3a68 3a2048'],
    ['skullcap', 'magma 7a3a5a ff8a2e', 'axe ff8a2e', '5a3a68 3a2048'],
  ],
  '2_5': [
    ['propeller a8486a ffe04a', 'straps d0608a 5a2a4a', 'cutlass', '5a3a5a 3a2040'],
    ['stormcloud ffe04a d4d8f0', 'straps 4a5ac0 ffe04a', '> staff fff06a 8a7a6a', '3a3a78 2f2858 4a5ac0'],
    ['winged 7a6ad0 ffffff', 'scales 7a5ac0 ffe04a', 'hammer', '4a3a88 3a2868'],
  ],
  '2_6': [
    ['squid e86a9a ffd8ec', 'shroud e08a4a 4affd0', 'trident 4affd0', '8a4a68 5a2a58'],
    ['cultist 5a5ac8 ff6ad8', 'shroud 5a5ac8 ff6ad8', '> staff ff6ad8 3a3a78', '3a3a88 2a2060 5a5ac8'],
    ['shards 4affd0 c8fff0', 'scales c0508a 4affd0', 'scythe', '6a2a68 4affd0'],
  ],
  '3_1': [
    ['jiangshi 3f5aa8 2f3a78', 'robe 4a68c0 ffc94a', '', '2f3a78 2f3a78 4a68c0'],
    ['straw f0c878', 'robe 6a5f9a e0485a', '> crossbow', '4a4070 3a3058 6a5f9a'],
    ['topknot 3a3058 e8413c', 'robe f0ecf8 8a5ac8', 'fan 8a5ac8', '8a5ac8 3a3058 f0ecf8'],
  ],
  '3_2': [
    ['turban c04a7a 4ae0d0', 'sash 9a4aa0 ffd24a', 'cutlass', 'e8d8f0 6a3a78'],
    ['wrap 4a5ab8 ffd24a', 'sash 4a5ab8 e8566a', '> crossbow', 'd8dcf4 3a3a78 4a5ab8'],
    ['wolf 8a7aa8 ffd24a', 'fur b8486a 6a1c46', 'club', '6a4a68 4a2a48'],
  ],
  '3_3': [
    ['fox fffaf4 e8485a', 'robe a04a88 ffd24a', 'sword', '6a2a68 4a2048 a04a88'],
    ['plume 5a6ac0 e8486a', 'scales 5a6ac0 ffffff', '> crossbow', '3a3a78 2f2858 5a6ac0'],
    ['monk b9e0cc 8a3a5a', 'robe 8a5ac8 ffd24a', 'staff ffd24a 8a4a38', '5a3a88 3a2858'],
  ],
  '3_4': [
    ['lotus 3f9a88 ff9ac0', 'net c8507a ffe0c0', 'paddle e8b06a c8507a', '7a3a68 5a2a48'],
    ['shell 5a6ac8 e8c88a', 'net 5a6ac8 c8e0ff', '> blowpipe e8d08a ff7a4a', '3a3a88 2f2858'],
    ['carp ff7a9a ffd0c0', 'net 8a5ac8 ffd0e8', 'trident dfe8f4 8a5a40', '5a3a88 3a2858'],
  ],
  '3_5': [
    ['official 3a3058 7af0e0', 'robe 3a8a9a ffcf4a', 'fan 3a8a9a', '2a5a78 3a2858 3a8a9a'],
    ['opera e8486a 5a9af0', 'robe c8508a ffcf4a', '> flute', '8a3068 5a2048 c8508a'],
    ['general 6a5ac0 ff5a7a', 'scales 6a5ac0 ffcf4a', 'halberd', '3f3a88 2f2858'],
  ],
  '3_6': [
    ['immortal 4a4080 7ad0ff', 'robe f0ecf8 5a6ad0', 'sword c8e8ff 5a6ad0', '5a6ad0 3a3a78 f0ecf8'],
    ['antlers 8a5ac8 ffe0b0', 'robe 5a6ad0 ffc84a', '> flute', '3f3f98 2f2868 5a6ad0'],
    ['peach ff9ab0 5ac88a', 'robe c8609a ffe0f0', 'staff ff9ab0 a8703a', '8a3a78 5a2858 c8609a'],
  ],
};

/** The enemies' skin colour, by universe. */
export const ENEMY_SKINS = ['#a4d64e', '#c58af0', '#b9e0cc'];

export const enemyCostumes = (era: Era): Costume[] =>
  ROWS[era.id].map((outfit, slot) => ({
    ...dress(outfit),
    skin: ENEMY_SKINS[era.universe - 1],
    eyes: era.id === '2_4' ? '#fff06a' : undefined,
    looks: -1,
    width: slot === 2 ? 22 : 17,
  }));
