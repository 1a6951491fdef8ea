// Universe 3, "Nine Bends": zither and bamboo flute on five notes (D E F# A B) with big drum. 40 bars.
import type { Score } from '../score';

const A = {
  melody: 'F#5:2 A5 B5 A5:4 | F#5 E5 D5:2 A4:4 | B4:3 D5 F#5:2 E5:2',
  second: 'A4:4 D5:4 | A4:4 F#4:4 | F#4:4 B4:4',
};

export const RIVER: Score = {
  tempo: 192,
  size: 8,
  accents: [0, 4],
  loud: -23,
  bassRange: [38, 52],
  chordRange: [54, 69],
  hall: 1.5,
  players: {
    melody: { player: 'zither', level: 0, wet: 0.25 },
    second: { player: 'flute', level: -9, wet: 0.4 },
    bass: { player: 'bass', level: -5, wet: 0.08 },
    chords: { player: 'pizzicato', level: -14, wet: 0.2 },
    drums: { level: -7, wet: 0.2 },
  },
  style: {
    bass: '1...5.1.',
    comp: '--x---x-',
    drums: { bigDrum: 'x-----o-', block: '--o-x--o' },
    fill: { bigDrum: 'x--x-xxX' },
  },
  sections: {
    A: {
      chords: 'D | D | Bm | A | G | D | Em | A',
      melody: `${A.melody} | E5:3 F#5 E5:4 | B5:3 A5 D6:2 B5:2 | A5:3 B5 A5:2 F#5:2 | E5:3 F#5 B4:2 D5:2 | A4:2 B4 D5 E5:4`,
      second: `${A.second} | E4:4 A4:4 | D5:4 B4:4 | F#4:4 A4:4 | B4:4 E4:4 | E4:4 A4:4`,
    },
    A2: {
      chords: 'D | D | Bm | F#m | G | D | A | D',
      melody: `${A.melody} | A5:3 B5 A5:2 F#5:2 | D6:3 B5 D6:2 B5:2 | A5:2 F#5 E5 D5:4 | E5:2 F#5 E5 A4:2 B4:2 | D5:6 -:2`,
      second: `${A.second} | F#4:4 A4:4 | B4:4 B4:4 | D5:4 A4:4 | A4:4 E4:4 | F#4:6 -:2`,
    },
    B: {
      chords: 'Bm | Bm | G | D | Bm | F#m | G | A',
      melodyPlayer: 'flute',
      secondPlayer: 'zither',
      comp: '--------',
      drums: { bigDrum: 'x-------', shaker: '--o---o-' },
      melody:
        'B5:4 F#5:4 | D5:3 E5 F#5:4 | D6:4 B5:4 | A5:6 F#5:2 | B5:3 A5 F#5:4 | A5:4 F#5:2 E5:2 | D5:3 E5 B5:4 | A5:4 E5:4',
      second:
        'F#4 B4 D5 B4 F#4 B4 D5 B4 | F#4 B4 F#4 D4 F#4 B4 D5 B4 | D4 B4 D5 B4 D4 B4 D5 B4 | D4 F#4 A4 D5 A4 F#4 D4 F#4 | F#4 B4 D5 B4 F#4 B4 D5 B4 | F#4 A4 F#4 A4 F#4 A4 B4 A4 | B4 D4 B4 D4 D5 B4 D4 B4 | E4 A4 B4 A4 E4 A4 B4 A4',
    },
    C: {
      chords: 'D | G | D | A | Bm | G | Em | A',
      bass: '1.1.5.1.',
      drums: { bigDrum: 'X--x--x-', rim: '--x-x-ox', shaker: 'o-o-o-o-', cymbal: 'o'.padEnd(64, '-') },
      melody:
        'D5 E5 F#5 A5 F#5 E5 D5:2 | B4 D5 E5 D5 B4:2 D5:2 | F#5 A5 B5 A5 F#5:2 A5:2 | E5 F#5 A5 F#5 E5:4 | B5 A5 F#5 E5 F#5:2 D5:2 | D5 E5 B5 A5 B5:2 D6:2 | B5 A5 F#5 A5 E5:4 | A5 F#5 E5 D5 A4 B4 D5 E5',
      second: 'A4:4 A4:4 | D4:8 | D5:4 A4:4 | A4:8 | D5:4 B4:4 | B4:4 D5:4 | E5:4 B4:4 | E5:4 E4:4',
    },
  },
  form: 'A A2 B C A2',
};
