// Universe 2, "Crooked Lantern": seven beats (4 + 3) in D minor with a flat second, marimba over a low choir. 64 bars.
import type { Score } from '../score';

/**
 * Opens both A and A2. Each bar must add up to seven units or `line` throws and names the bar: `F5
 * E5 D5:2 A4:3` gives 1 + 1 + 2 + 3. Its E5 is outside Dm, which the tests accept because it is
 * short and falls on unit 1, not on an accent.
 */
const A = {
  melody: 'D5:2 A5:2 F5:3 | F5 E5 D5:2 A4:3 | Bb4:2 Eb5:2 G5:3 | F5 Eb5 D5:2 A4:3',
  second: 'F4:4 A4:3 | A4:4 F4:3 | G4:4 Bb4:3 | A4:4 F4:3',
};

/**
 * Patterns have seven signs to fit the bar; one of eight would slip by a unit each bar. `x......`
 * strikes the choir once and holds it for the whole bar, about 1.6 s, and `short: 1` leaves no gap
 * before the next chord. The `drums` of B replace the style's as a whole, so the block is silent
 * there until the last bar, which still plays the style's `fill`.
 */
export const LANTERN: Score = {
  tempo: 260,
  size: 7,
  accents: [0, 4],
  loud: -23,
  bassRange: [38, 52],
  chordRange: [50, 65],
  hall: 1.6,
  players: {
    melody: { player: 'marimba', level: 0, wet: 0.3 },
    second: { player: 'clarinet', level: -9, wet: 0.35 },
    bass: { player: 'bass', level: -5, wet: 0.1 },
    chords: { player: 'choir', level: -15, wet: 0.4, short: 1 },
    drums: { level: -9, wet: 0.2 },
  },
  style: {
    bass: '1.-.5.-',
    comp: 'x......',
    drums: { tom: 'x---o--', block: '--x---x', shaker: 'ooooooo' },
    fill: { tom: 'x---xxx', block: '--x----' },
  },
  sections: {
    A: {
      chords: 'Dm | Dm | Eb | Dm | Gm | Dm | A7 | Dm',
      melody: `${A.melody} | G5:2 Bb5:2 G5 A5 Bb5 | A5:2 F5:2 D5:3 | E5 F5 E5 C#5 A4 C#5 E5 | D5:2 A4:2 D5:3`,
      second: `${A.second} | Bb4:4 D5:3 | D5:4 A4:3 | G4:4 E4:3 | F4:4 F4:3`,
    },
    A2: {
      chords: 'Dm | Dm | Eb | Dm | Bb | Gm | A7 | Dm',
      melody: `${A.melody} | F5:2 Bb5:2 D6 C6 Bb5 | G5:2 Bb5:2 D5:3 | A5 G5 E5 C#5 E5:3 | D5:4 -:3`,
      second: `${A.second} | F4:4 F4:3 | Bb4:4 G4:3 | E4:4 G4:3 | F4:4 A4:3`,
    },
    B: {
      chords: 'Bb | Bb | C | C | Dm | Dm | Eb | A7',
      melodyPlayer: 'flute',
      secondPlayer: 'musicBox',
      bass: '1...1.5',
      drums: { tom: 'x------', shaker: 'o-o-o-o' },
      melody:
        'F5:4 D5:3 | D5:2 F5:2 Bb5:3 | G5:4 E5:3 | E5:2 G5:2 C6:3 | A5:4 F5:3 | F5:2 A5:2 D6:3 | Bb5:4 G5:3 | A5:2 G5:2 E5 C#5 E5',
      second:
        'D4 F4 Bb4 F4 F4 Bb4 F4 | Bb4 F4 D4 F4 D5 Bb4 F4 | E4 G4 C5 G4 G4 C5 G4 | C5 G4 E4 G4 E5 C5 G4 | F4 A4 D5 A4 A4 D5 A4 | D5 A4 F4 A4 F5 D5 A4 | G4 Bb4 Eb5 Bb4 Bb4 Eb5 Bb4 | C#5 A4 E4 A4 G4 A4 G4',
    },
    C: {
      chords: 'Dm | Bbm | Dm | Bbm | Gm | Eb | A7 | A7',
      secondPlayer: 'flute',
      bass: '1.1.5.-',
      melody:
        'D5 E5 F5 A5 F5:3 | Db5 Eb5 F5 Bb5 F5:3 | D5 E5 F5 A5 D6:3 | Db6:2 Bb5:2 F5:3 | G5 A5 Bb5:2 D5:3 | G5 F5 G5:2 Eb5:3 | C#5:2 E5:2 G5:3 | A5 G5 F5 E5 C#5:3',
      second: 'A4:7 | Bb4:7 | A4:4 F4:3 | F4:4 Db5:3 | D5:4 Bb4:3 | Bb4:4 G4:3 | A4:4 C#5:3 | E5:4 G4:3',
    },
  },
  form: 'A A2 B A C A2 B C',
};
