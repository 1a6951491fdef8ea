// Universe 1, "Tin Parade": a toy march with a broad trio. Written in C, sounds in D like the other battle pieces. 48 bars.
import type { Score } from '../score';

/**
 * Opens both A and A2. A test in `scores.test.ts` swaps the first `G5:3` in the melody of A, which
 * is the one that starts here, and expects the fault in bar 1, so a new opening note needs a
 * change there too. On units 0 and 4 the second part must lie below the melody, as E4 under G5 and
 * G4 under C5 do in the first bar.
 */
const A = {
  melody: 'G5:3 E5 C5:2 E5:2 | G5:2 G5 A5 G5:4 | A5:3 F5 C5:2 F5:2 | G5:2 E5 F5 E5:4',
  second: 'E4:4 G4:4 | C5:4 C5 B4 A4 G4 | F4:4 A4:4 | C5:4 G4 A4 B4 C5',
};

/**
 * `shift` raises both tunes and the chords, but the two ranges limit what sounds: the root of a
 * written C becomes D, and 50 is the only D from 41 to 55. Drum patterns count from the section's
 * start, so the 64 signs of `cymbal` give one soft stroke in eight bars. B and C bring their own
 * `drums` and lose the cymbal, while C2 keeps it. The last bar of each section takes the style's
 * `fill`, with the snare hardest on unit 6.
 */
export const PARADE: Score = {
  shift: 2,
  tempo: 232,
  size: 8,
  accents: [0, 4],
  loud: -23,
  bassRange: [41, 55],
  chordRange: [55, 71],
  players: {
    melody: { player: 'whistle', level: 0, wet: 0.25 },
    second: { player: 'clarinet', level: -7 },
    bass: { player: 'tuba', level: -5, wet: 0.08, short: 0.8 },
    chords: { player: 'accordion', level: -16, short: 0.6 },
    drums: { level: -9, wet: 0.12 },
  },
  style: {
    bass: '1.-.5.-.',
    comp: '--x.--x.',
    drums: { kick: 'x---x---', snare: '--x---x-', rim: '-------o', cymbal: 'o'.padEnd(64, '-') },
    fill: { kick: 'x---x---', snare: '--x-xxXx' },
  },
  sections: {
    A: {
      chords: 'C | C | F | C | G7 | C | D7 | G7',
      melody: `${A.melody} | D5:3 E5 F5:2 D5:2 | E5:2 F5 G5 E5:2 C5:2 | D5 E5 F#5 G5 A5:2 F#5:2 | G5:2 D5 E5 F5 E5 D5:2`,
      second: `${A.second} | B4:4 G4:4 | G4:4 C5:4 | F#4:4 C5:4 | B4:4 D5 C5 B4 G4`,
    },
    A2: {
      chords: 'C | C | F | C | F | C | G7 | C',
      melody: `${A.melody} | A5:3 G5 F5:2 A5:2 | G5:3 F5 E5:2 C5:2 | D5 E5 F5 D5 B4:2 D5:2 | C5:2 E5 G5 C6:2 -:2`,
      second: `${A.second} | C5:4 A4:4 | C5:4 G4:4 | B4:4 G4:4 | E4:2 G4 C5 E5:2 -:2`,
    },
    B: {
      chords: 'Am | E7 | Am | E7 | F | C | D7 | G7',
      melodyPlayer: 'clarinet',
      secondPlayer: 'pizzicato',
      comp: '-x-x-x-x',
      drums: { rim: 'x-x-x-xx', kick: 'x-------' },
      melody:
        'A4 C5 E5 A5 E5:2 C5:2 | B4 D5 E5 G#5 E5:2 D5:2 | C5 E5 A5 C6 A5:2 E5:2 | B5:2 A5 G#5 E5:4 | C6:3 A5 F5:2 A5:2 | G5:3 E5 C5:2 E5:2 | F#5 G5 A5 F#5 D5:2 C6:2 | B5:2 A5 G5 F5:2 D5:2',
      second: 'E4:4 A4:4 | G#4:4 B4:4 | A4:4 C5:4 | D5:4 B4:4 | A4:4 C5:4 | E5:4 G4:4 | A4:4 F#4:4 | G4:4 B4:4',
    },
    C: {
      chords: 'F | F | Bb | F | C7 | F | G7 | C7',
      secondPlayer: 'musicBox',
      bass: '1...5...',
      drums: { kick: 'x-------', rim: '--x---x-' },
      melody:
        'C6:4 A5:4 | F5:4 A5:2 C6:2 | D6:6 C6 Bb5 | A5:4 F5:4 | G5:4 E5:4 | A5:3 G5 F5:4 | G5:3 A5 B5:2 D6:2 | C6:4 Bb5:2 G5:2',
      second:
        'F4 A4 C5 A4 F4 A4 C5 A4 | A4 C5 A4 F4 A4 C5 A4 F4 | F4 Bb4 D5 Bb4 F4 Bb4 D5 Bb4 | F4 A4 C5 A4 C5 A4 F4 A4 | E4 G4 C5 G4 Bb4 G4 E4 G4 | F4 A4 C5 A4 F4 A4 C5 A4 | F4 G4 B4 G4 D5 B4 G4 B4 | E4 G4 Bb4 G4 C5 Bb4 G4 E4',
    },
    C2: {
      chords: 'F | F7 | Bb | Bbm | F | C7 | F | G7',
      secondPlayer: 'musicBox',
      bass: '1...5...',
      melody:
        'C6:4 A5:4 | F5:4 A5:2 Eb6:2 | D6:4 Bb5:4 | Db6:4 Bb5:2 F5:2 | C6:3 Bb5 A5:2 C6:2 | Bb5:2 G5:2 E5:2 G5:2 | F5:4 A5:2 C6:2 | B5:2 A5 G5 F5 E5 D5:2',
      second:
        'F4 A4 C5 A4 F4 A4 C5 A4 | A4 C5 Eb5 C5 F4 A4 C5 A4 | F4 Bb4 D5 Bb4 F4 Bb4 D5 Bb4 | F4 Bb4 Db5 Bb4 F4 Bb4 Db5 Bb4 | A4 C5 F5 C5 F4 A4 C5 A4 | E4 G4 Bb4 G4 C5 Bb4 G4 Bb4 | A4 C5 A4 F4 C5 A4 F4 A4 | G4 B4 D5 B4 G4 A4 B4 G4',
    },
  },
  form: 'A A2 B A2 C C2',
};
