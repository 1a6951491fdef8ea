// Harmony and voice leading by rule: a wrong note in a score shows here before anybody has to hear it.
import { expect, test } from 'vitest';
import { arrange, parallel, sounding, TUNES } from './arrange';
import type { Note, Score } from './score';
import { ERRAND } from './scores/errand';
import { LANTERN } from './scores/lantern';
import { PARADE } from './scores/parade';
import { RIVER } from './scores/river';

/**
 * Notes that only touch do not overlap: one that ends at unit 2 and one that starts there share no
 * time.
 */
const overlap = (a: Note, b: Note) => a.at < b.at + b.length && b.at < a.at + a.length;

function faultsOf(score: Score): string[] {
  const { parts, plan, units } = arrange(score);
  const { size, accents } = score;
  const faults: string[] = [];
  const tell = (at: number, fault: string) => faults.push(`bar ${Math.floor(at / size) + 1}: ${fault}`);
  const strong = Array.from({ length: units }, (_, at) => at).filter((at) => accents.includes(at % size));

  for (const note of TUNES.flatMap((part) => parts[part])) {
    const chord = plan.findLast(({ at }) => at <= note.at)!;
    // Both sides already carry the score's shift, so they compare directly. A chord tone is
    // accepted before either check below.
    if (chord.tones.includes(note.midi % 12)) continue;
    if (strong.includes(note.at)) tell(note.at, `a strong beat outside ${chord.name}`);
    // Modulo 12, a minor ninth counts as a half step (1), and a major seventh (11) rubs as well.
    // Notes of one unit pass.
    const rubs = (other: Note) =>
      other.length > 1 && overlap(note, other) && [1, 11].includes(Math.abs(note.midi - other.midi) % 12);
    if (note.length > 1 && Object.values(parts).flat().some(rubs)) tell(note.at, 'rubbing half steps');
  }

  // A resting voice gives NaN, which makes each comparison below false, so a rest is not reported
  // as a fault.
  const voicesAt = (at: number) =>
    [parts.melody, parts.second, parts.bass].map((notes) => sounding(notes, at)?.midi ?? NaN);
  // The last strong beat is compared with the first, because the piece is played as a loop.
  strong.forEach((at, n) => {
    const [now, next] = [at, strong[(n + 1) % strong.length]].map(voicesAt);
    if (now[1] >= now[0]) tell(at, 'the second part crosses the melody');
    for (const [high, low] of [
      [0, 1],
      [0, 2],
      [1, 2],
    ]) {
      if (parallel(now[high], next[high], now[low], next[low])) tell(at, 'parallel fifths or octaves');
    }
  });

  parts.melody.forEach((note, n) => {
    const next = parts.melody[n + 1];
    // A leap over the bar line is allowed: `next.at % size` is 0 when the next note opens a bar.
    if (next && next.at % size && Math.abs(next.midi - note.midi) > 12) tell(note.at, 'a leap beyond the octave');
  });
  return faults;
}

test.each(Object.entries({ PARADE, LANTERN, RIVER, ERRAND }))('%s keeps the rules', (_, score) => {
  expect(faultsOf(score)).toEqual([]);
});

test('a wrong note and a short bar are found', () => {
  // `replace` changes only the first `G5:3`, the opening note. With `G5:2` the first bar adds up
  // to 2 + 1 + 2 + 2 units, and `line` throws.
  const withMelody = (change: string): Score => {
    const { A } = PARADE.sections;
    return { ...PARADE, form: 'A', sections: { A: { ...A, melody: A.melody.replace('G5:3', change) } } };
  };
  expect(faultsOf(withMelody('F#5:3'))).toContain('bar 1: a strong beat outside C');
  expect(() => arrange(withMelody('G5:2'))).toThrow('has 7 units');
});
