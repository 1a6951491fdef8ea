// Works out bass, chords and drums of a score from its harmony and patterns.
import { harmony, line, type Chord, type Drum, type Note, type Part, type Score } from './score';

type Parts = Record<Exclude<Part, 'drums'>, Note[]>;
type Beat = { at: number; drum: Drum; force: number };

/** The parts that are written out. */
export const TUNES = ['melody', 'second'] as const;

/** The three notes nearest to the ones before that spell the chord: third and seventh first, fifth may go. */
function voicing({ tones }: Chord, before: number[], [low, high]: number[]) {
  const needed = tones.length > 3 ? [tones[1], tones[3]] : tones;
  let best = before;
  let least = Infinity;
  for (let a = low; a <= high - 5; a++)
    for (let b = a + 2; b < a + 10 && b <= high; b++)
      for (let c = b + 2; c < b + 10 && c <= high; c++) {
        const set = [a, b, c];
        const kinds = set.map((midi) => midi % 12);
        if (!kinds.every((k) => tones.includes(k)) || !needed.every((k) => kinds.includes(k))) continue;
        const way =
          set.reduce((sum, midi, i) => sum + Math.abs(midi - before[i]) ** 1.5, 0) +
          0.1 * Math.abs(b - (low + high) / 2);
        if (way < least) {
          least = way;
          best = set;
        }
      }
  return best;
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

/** All notes of a score by part, in units from the start. */
export function arrange(score: Score) {
  const { size, sections, form } = score;
  const parts: Parts = { melody: [], second: [], bass: [], chords: [] };
  const beats: Beat[] = [];
  const plan: Chord[] = [];
  const range = score.chordRange;
  let start = 0;
  let before = [range[0] + 3, range[0] + 8, range[0] + 12];
  let low = score.bassRange[0] + 6;
  for (const name of form.split(' ')) {
    const section = { ...score.style, ...sections[name] };
    const changes = harmony(section, score);
    const length = section.chords.split('|').length * size;
    for (const part of TUNES)
      for (const note of line(section[part], size))
        parts[part].push({
          ...note,
          midi: note.midi + (score.shift || 0),
          at: note.at + start,
          player: section[`${part}Player`],
        });
    for (const change of changes) {
      plan.push({ ...change, at: change.at + start });
      before = voicing(change, before, range);
      for (let unit = 0; unit < change.length; unit++) {
        const place = (change.at + unit) % size;
        const rest = (pattern: string) => {
          let n = 1;
          while (unit + n < change.length && pattern[place + n] === '.') n++;
          return n;
        };
        const step = section.bass[place];
        const hit = section.comp[place];
        if (step > '0') {
          const at = start + change.at + unit;
          low = bassNote(change, +step, at, parts, score, low);
          parts.bass.push({ at, length: rest(section.bass), midi: low });
        }
        if (hit === 'x')
          for (const midi of before)
            parts.chords.push({ at: start + change.at + unit, length: rest(section.comp), midi });
      }
    }
    for (let unit = 0; unit < length; unit++) {
      const last = unit >= length - size;
      const beat = last && section.fill ? section.fill : section.drums;
      for (const [drum, pattern] of Object.entries(beat)) {
        const mark = pattern[unit % pattern.length];
        if (mark !== '-')
          beats.push({ at: start + unit, drum: drum as Drum, force: mark === 'X' ? 1 : mark === 'x' ? 0.6 : 0.3 });
      }
    }
    start += length;
  }
  return { parts, beats, plan, units: start };
}
