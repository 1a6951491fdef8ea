// Link puzzle, "Late Again": xylophone and clarinet hurry along with a ticking clock in G. 56 bars.
import type { Score } from '../score';

/**
 * The first four bars of both A and A2, which each add four of their own. The sum must match the
 * bars of the section's chords, here eight, since `arrange` moves on by the chords alone and extra
 * bars would sound over the next section.
 */
const A = {
  melody: 'D5 G5 B5 G5 D5:2 B4:2 | E5 G5 B5 G5 E5:2 B4:2 | C5 E5 A5 E5 C5:2 A4:2 | F#5 - F#5 G5 A5:2 D5:2',
  second: 'B4:4 G4:4 | B4:4 G4:4 | A4:4 E4:4 | D5:4 C5:4',
};

/**
 * One unit lasts 60 / 288 s, about 0.21, so the 448 units run for about 93 s. Bass and chord
 * patterns are read by place in the piece, not from a chord's start: in `Am D7` the second chord
 * begins on the sign 5, so its bass first tries A, the fifth of D7. When B hands the melody to the
 * clarinet, `level` and `short` stay those of the melody part.
 */
export const ERRAND: Score = {
  tempo: 288,
  size: 8,
  accents: [0, 4],
  loud: -21,
  bassRange: [43, 57],
  chordRange: [55, 70],
  hall: 0.8,
  players: {
    melody: { player: 'xylophone', level: 0, wet: 0.2 },
    second: { player: 'clarinet', level: -9, short: 0.6 },
    bass: { player: 'pizzicato', level: -6, wet: 0.08 },
    chords: { player: 'pizzicato', level: -15 },
    drums: { level: -12, wet: 0.08 },
  },
  style: {
    bass: '1.-.5.-.',
    comp: '--x---x-',
    drums: { tick: 'x---x---', tock: '--x---x-', shaker: '-o-o-o-o' },
    fill: { tick: 'x-x-x-x-', tock: '-x-x-x-x' },
  },
  sections: {
    A: {
      chords: 'G | Em | Am | D7 | G | E7 | Am D7 | G',
      melody: `${A.melody} | B5 A5 G5 D5 B4:2 D5:2 | E5 G#5 B5 G#5 E5:2 D5:2 | C5 E5 A5 G5 F#5 A5 D5 C5 | B4:2 D5:2 G5:2 -:2`,
      second: `${A.second} | D5:4 G4:4 | B4:4 G#4:4 | A4:4 C5:4 | G4:4 B4:2 -:2`,
    },
    A2: {
      chords: 'G | Em | Am | D7 | Bm | Em | Am D7 | G',
      melody: `${A.melody} | D6:2 B5 F#5 B5:2 F#5:2 | E5 G5 B5 E6 B5:2 G5:2 | A5 C6 A5 E5 F#5 D5 E5 F#5 | G5:2 D5:2 G5:2 -:2`,
      second: `${A.second} | F#4:4 D5:4 | G4:4 E5:4 | E5:4 C5:4 | B4:4 B4:2 -:2`,
    },
    B: {
      chords: 'Em | B7 | Em | B7 | C | G | A7 | D7',
      melodyPlayer: 'clarinet',
      secondPlayer: 'marimba',
      melody:
        'E5:3 F#5 G5:2 E5:2 | F#5:3 E5 D#5:2 B4:2 | E5:3 G5 B5:2 G5:2 | A5:3 G5 F#5:4 | G5:3 A5 C6:2 G5:2 | B5:3 A5 G5:2 D5:2 | C#5 E5 G5 E5 A5:2 G5:2 | F#5 E5 D5 E5 F#5 G5 A5 C6',
      second:
        'B4:2 G4:2 B4:2 G4:2 | A4:2 F#4:2 F#4:2 A4:2 | G4:2 B4:2 E5:2 B4:2 | D#5:2 B4:2 A4:2 B4:2 | E5:2 C5:2 E5:2 C5:2 | D5:2 B4:2 B4:2 G4:2 | G4:2 A4:2 C#5:2 A4:2 | A4:2 F#4:2 C5:2 A4:2',
    },
    C: {
      chords: 'C | Cm | G | E7 | A7 | D7 | G | D7',
      comp: '-x-x-x-x',
      melody:
        'E5 G5 C6 G5 E5 G5 C6 G5 | Eb5 G5 C6 G5 Eb5 G5 C6 G5 | D5 G5 B5 G5 D5 G5 B5 D6 | D6 B5 G#5 E5 D5:2 E5:2 | C#5 E5 A5 E5 G5:2 E5:2 | C5 D5 F#5 A5 C6:2 A5:2 | B5:2 G5:2 D5:2 B4:2 | A4 D5 F#5 A5 C6:2 -:2',
      second: 'C5:4 C5:4 | C5:4 C5:4 | B4:4 B4:4 | G#4:4 B4:4 | G4:4 C#5:4 | A4:4 D5:4 | G4:4 G4:4 | F#4:4 D5:4',
    },
  },
  form: 'A A2 B A C A2 B',
};
