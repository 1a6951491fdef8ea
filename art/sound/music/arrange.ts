// Works out bass, chords and drums of a score from its harmony and patterns.
import { harmony, line, type Chord, type Drum, type Note, type Part, type Score, type Style } from './score';

type Parts = Record<Exclude<Part, 'drums'>, Note[]>;
interface Beat {
  at: number;
  drum: Drum;
  force: number;
}

const HOLD = '.';
const REST = '-';
const FORCES: Record<string, number | undefined> = { X: 1, x: 0.6, o: 0.3 };

/** The parts that are written out. */
export const TUNES = ['melody', 'second'] as const;

function* threeNotes([low, high]: number[]) {
  for (let a = low; a <= high; a++)
    for (let b = a + 2; b < a + 10; b++) for (let c = b + 2; c < b + 10 && c <= high; c++) yield [a, b, c];
}

/** The three notes nearest to the ones before that spell the chord: third and seventh first, fifth may go. */
function voicing({ tones }: Chord, before: number[], range: number[]) {
  const needed = tones.length > 3 ? [tones[1], tones[3]] : tones;
  const middle = (range[0] + range[1]) / 2;
  const way = (notes: number[]) =>
    notes.reduce((sum, midi, i) => sum + Math.abs(midi - before[i]) ** 1.5, 0) + 0.1 * Math.abs(notes[1] - middle);
  const spelling = [...threeNotes(range)].filter((notes) => {
    const kinds = notes.map((midi) => midi % 12);
    return kinds.every((kind) => tones.includes(kind)) && needed.every((kind) => kinds.includes(kind));
  });
  return spelling.sort((a, b) => way(a) - way(b))[0] ?? before;
}

export const sounding = (notes: Note[], at: number) =>
  notes.findLast((note) => note.at <= at && note.at + note.length > at);

/** Two voices that step from one fifth or octave to the next in the same direction lose their independence. */
export function parallel(high: number, highNext: number, low: number, lowNext: number) {
  const gap = (high - low) % 12;
  return gap === (highNext - lowNext) % 12 && (gap === 0 || gap === 7) && (highNext - high) * (lowNext - low) > 0;
}

/** Bass note for a step of the chord: the asked one, or another one if that would run parallel to the upper voices. */
function bassNote(
  { root, tones }: Chord,
  step: number,
  at: number,
  parts: Parts,
  { size, accents, bassRange: [floor, top] }: Score,
  low: number,
) {
  const degrees: Record<number, number> = { 1: root, 3: tones[1], 5: tones[2] ?? tones[1] };
  const place = accents.indexOf(at % size);
  const before = place > 0 ? at - accents[place] + accents[place - 1] : at - size + accents.at(-1)!;
  const bass = sounding(parts.bass, before);
  const notes = [step, 3, 5, 1].map((degree) => {
    let midi = degrees[degree];
    while (midi < floor) midi += 12;
    return midi + 12 <= top && Math.abs(midi + 12 - low) < Math.abs(midi - low) ? midi + 12 : midi;
  });
  if (place < 0 || !bass) return notes[0];
  return (
    notes.find((midi) =>
      TUNES.every((part) => {
        const old = sounding(parts[part], before);
        const now = sounding(parts[part], at);
        return !old || !now || !parallel(old.midi, now.midi, bass.midi, midi);
      }),
    ) ?? notes[0]
  );
}

/** What a pattern strikes while the chord lasts. */
function strokes(pattern: string, { at: start, length }: Chord) {
  const signs = Array.from({ length }, (_, unit) => pattern[(start + unit) % pattern.length]);
  return signs.flatMap((sign, unit) => {
    if (sign === HOLD || sign === REST) return [];
    const next = signs.findIndex((later, n) => n > unit && later !== HOLD);
    return { sign, at: start + unit, length: (next < 0 ? length : next) - unit };
  });
}

function drumming({ drums, fill }: Style, start: number, length: number, size: number) {
  return Array.from({ length }, (_, unit): Beat[] =>
    Object.entries(unit < length - size ? drums : fill).flatMap(([drum, pattern]) => {
      const force = FORCES[pattern[unit % pattern.length]];
      return force ? { at: start + unit, drum: drum as Drum, force } : [];
    }),
  ).flat();
}

/** All notes of a score by part, in units from the start. */
export function arrange(score: Score) {
  const { size, chordRange, bassRange } = score;
  const parts: Parts = { melody: [], second: [], bass: [], chords: [] };
  const beats: Beat[] = [];
  const plan: Chord[] = [];
  let start = 0;
  let voices = [3, 8, 12].map((step) => chordRange[0] + step);
  let low = bassRange[0] + 6;
  for (const name of score.form.split(' ')) {
    const section = { ...score.style, ...score.sections[name] };
    for (const part of TUNES) {
      const player = section[`${part}Player`];
      for (const { at, length, midi } of line(section[part], size))
        parts[part].push({ at: start + at, length, midi: midi + (score.shift ?? 0), player });
    }
    for (const change of harmony(section, score)) {
      const chord = { ...change, at: start + change.at };
      plan.push(chord);
      voices = voicing(chord, voices, chordRange);
      for (const { at, length } of strokes(section.comp, chord))
        parts.chords.push(...voices.map((midi) => ({ at, length, midi })));
      for (const { sign, at, length } of strokes(section.bass, chord)) {
        low = bassNote(chord, +sign, at, parts, score, low);
        parts.bass.push({ at, length, midi: low });
      }
    }
    const length = section.chords.split('|').length * size;
    beats.push(...drumming(section, start, length, size));
    start += length;
  }
  return { parts, beats, plan, units: start };
}
