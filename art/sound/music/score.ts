// How a piece is written down.
//
// Bars are parted by "|". In a melody "F#5:3" is a note three units long, "F#5" one of a single unit, "-" a rest.
//
// Patterns (of bass, chords and drums) have one sign a unit: "." lets the note before sound on, "-" is silent.
// In the bass 1, 3 and 5 are the steps of the chord; elsewhere "x" strikes, "X" hard and "o" softly.
import type { DRUMS, PLAYERS } from './instruments';

export type Player = keyof typeof PLAYERS;
export type Drum = keyof typeof DRUMS;
export type Part = 'melody' | 'second' | 'bass' | 'chords' | 'drums';

export interface Style {
  bass: string;
  /** When the chords are struck. */
  comp: string;
  drums: Partial<Record<Drum, string>>;
  /** The drums of a section's last bar. */
  fill: Partial<Record<Drum, string>>;
}

export interface Section extends Partial<Style> {
  chords: string;
  melody: string;
  second: string;
  melodyPlayer?: Player;
  secondPlayer?: Player;
}

export interface Score {
  /** Half steps by which it sounds above what is written. */
  shift?: number;
  /** Units a minute. */
  tempo: number;
  /** Units a bar, and the strong ones among them. */
  size: number;
  accents: number[];
  /** LUFS on two speakers. The war-car game plays its music at full volume, the puzzle 3 dB below. */
  loud: number;
  bassRange: [number, number];
  chordRange: [number, number];
  /** Seconds of echo. */
  hall?: number;
  /** `level`: dB below the melody; `wet`: share of echo; `short`: share of its length for which a note is held. */
  players: Record<Part, { player?: Player; level: number; wet?: number; short?: number }>;
  style: Style;
  sections: Record<string, Section>;
  /** The sections in their order. */
  form: string;
}

export interface Note {
  at: number;
  length: number;
  midi: number;
  player?: Player;
}

/** Tones are 0 to 11, from C. */
export interface Chord {
  name: string;
  root: number;
  tones: number[];
  at: number;
  length: number;
}

const STEPS: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };
const KINDS: Record<string, number[]> = {
  '': [0, 4, 7],
  m: [0, 3, 7],
  7: [0, 4, 7, 10],
  m7: [0, 3, 7, 10],
  dim: [0, 3, 6],
  5: [0, 7],
};
const pitchOf = (name: string) => STEPS[name[0]] + (name[1] === '#' ? 1 : name[1] === 'b' ? -1 : 0);

function chord(name: string, shift = 0) {
  const [, root, kind] = /^([A-G][#b]?)(.*)$/.exec(name)!;
  if (!KINDS[kind]) throw new Error(`unknown chord ${name}`);
  return {
    name,
    root: (pitchOf(root) + shift + 12) % 12,
    tones: KINDS[kind].map((step) => (pitchOf(root) + shift + step + 12) % 12),
  };
}

const bars = (text: string) =>
  text
    .trim()
    .split('|')
    .map((bar) => bar.trim().split(/\s+/));

/** A line of notes: times in units from the section's start. */
export function line(text: string, size: number): Note[] {
  return bars(text).flatMap((bar, n) => {
    let at = n * size;
    const notes = [];
    for (const token of bar) {
      const [name, units = '1'] = token.split(':');
      if (name !== '-') notes.push({ at, length: +units, midi: pitchOf(name) + 12 * (+name.slice(-1) + 1) });
      at += +units;
    }
    if (at !== (n + 1) * size)
      throw new Error(`bar ${n + 1} of "${bar.join(' ')}" has ${at - n * size} units, not ${size}`);
    return notes;
  });
}

/** A section's chords; two in a bar share it at the score's second accent. */
export function harmony(section: Section, score: Score): Chord[] {
  const { size, accents } = score;
  return bars(section.chords).flatMap((names, n) =>
    names.map((name, k) => ({
      ...chord(name, score.shift),
      at: n * size + (k ? accents[1] : 0),
      length: names.length === 1 ? size : k ? size - accents[1] : accents[1],
    })),
  );
}
