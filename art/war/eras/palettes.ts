// The colours of the eighteen eras and their lands.
import { mix } from '../../core/colour';
import type { CarColours } from '../cars/styles/CarStyle';

export interface Palette {
  /** Four flat tones, from the sky's edge to its centre. */
  sky: string[];
  sun: string;
  far: string;
  mid: string;
  near: string;
  accent: string;
  road: string;
  roadEdge: string;
  roadMark: string;
  ground: string;
  car: CarColours;
}

// Sky: rim, heart. Land: far, mid, near, accent. Road, ground. Car: body, frame, trim, glow.
const ROWS = {
  '1_1': '7fcfd6 e6f1cd f0c49c e3a27c 5fae98 ff9a62 f4d9a0 c98a54 d08a48 9a5c30 f6cf8a ff7a3d',
  '1_2': '86b8e8 f0ead8 a9bfe4 d8a58c 6aa886 e8604a ecd2ae a97858 c9603c 7c4530 ffc94a 4f9be8',
  '1_3': 'd8a878 fcebc4 d9a98c b9807a 8a6a78 ffcf6a d9cfc8 7a6470 e3a942 5f6684 ffb84a e8413c',
  '1_4': 'e8a07a fde6c6 d8a090 b08088 8f8a68 ffe08a e4d4b4 9a8064 8f9c5a 5d6a4e ffc22e fff1d6',
  '1_5': '4a3a96 d07ac4 7a54b4 56409a 443684 6af0ff a99ae0 3a2e78 4b4396 7a6fd0 ff5fb0 5df2ff',
  '1_6': '2f3a80 8aa6d0 7a8cc0 98a8d0 b8a8c8 ffa25a dcdcee 8a86b0 eef1fb a9b4d8 ff7a3d 5ac8ff',
  '2_1': '8a9ab0 dfe0cc a8b0b4 8c8f98 7a8a78 f2c84a d8d0bc 7a7468 d9904a 66708a ffd24a ff6a3d',
  '2_2': '4f8a8a c6e6a0 6fa890 4f8478 3f6e60 ff7ac0 cfd0a0 5a5a44 7a9a4a 6a4a38 ff9ac8 c8ff5a',
  '2_3': '6aa6e0 e6f6fa a4c8ea 86aad8 8ab8c8 ff8a7a e4eef8 8098c0 6a90d0 5a5a90 ffd86a 9af4ff',
  '2_4': '7a2c4a ff9048 93405a 6e304e 56264a ffa03a c9a294 4a2440 6a4460 8a5a68 ffc22e ff8a2e',
  '2_5': '3f4a7a a8b8d8 5a6a9a 4a5484 5a5a7a ffe04a b8bcd0 4a4a6a 5a6aa8 8a7a6a ffe04a fff06a',
  '2_6': '241a4a 8a4ab8 4a2f84 3a2570 5a3a8a 4affd0 a898c8 2a1f50 3a3a78 8a6ad0 4affd0 ff6ad8',
  '3_1': '9ed0c8 f2f2da a8cec8 7ab0a8 5a9a80 d8705a ead9c0 8a7a6a d8483c 3f8f86 ffc94a 7fd8c0',
  '3_2': 'f0b070 fff0c8 f0c088 d89a70 b08a60 4aa8b8 f6dca4 c08a50 3f98a8 8a5030 ffd86a ff7a3d',
  '3_3': '9ab8d8 f6f0f0 b8cce0 90a8c8 6a8a98 e85a5a eef0f6 8a94ac 5a78b8 8a3a48 ffd24a dff4ff',
  '3_4': '6ac0d0 e8f6e0 98d0d0 68a8b0 4f9088 ff9a5a dcd8b8 7a7a60 4a9a78 a05a38 ffd86a 6ae8ff',
  '3_5': '34306e b06a90 5a4488 4a3474 7a3a5a ffc24a c8a8b0 4a2a50 c83a48 6a4a98 ffcf4a ffe88a',
  '3_6': 'f0a8b8 fff4d8 f0c4cc d0a4c8 a890d0 ffc84a f4e6e4 a88ab8 f4eef8 c08ad8 ffc84a 7af0e0',
};

/** Universe and era: '2_4'. A land has the colours of the era with its number. */
export type EraId = keyof typeof ROWS;

export function paletteOf(id: EraId): Palette {
  const [rim, heart, far, mid, near, accent, road, ground, body, frame, trim, glow] = ROWS[id]
    .split(' ')
    .map((digits) => '#' + digits);
  return {
    sky: [rim, mix(rim, heart, 0.33), mix(rim, heart, 0.67), heart],
    sun: mix(heart, '#fffbe8', 0.75),
    far,
    mid,
    near,
    accent,
    road,
    roadEdge: mix(road, '#fffaf0', 0.55),
    roadMark: mix(road, ground, 0.24),
    ground,
    car: { body, frame, trim, glow },
  };
}
