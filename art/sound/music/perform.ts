// Plays a score as a loop without a seam. One channel: a phone has one speaker, and decoded music is large.
import { chance, hertz, mix, RATE, room, type Signal } from '../synth/dsp';
import { loudest, meanLoudness } from '../synth/loudness';
import { arrange } from './arrange';
import { DRUMS, PLAYERS } from './instruments';
import type { Part, Score } from './score';

/** One channel on both speakers measures this much louder than alone. */
const TWO_SPEAKERS_DB = 3;

const gainOf = (decibels: number) => 10 ** (decibels / 20);

/** Leaves all but the highest peaks as they are. */
const softLimit = (x: number) =>
  Math.abs(x) < 0.5 ? x : Math.sign(x) * (0.5 + 0.4 * Math.tanh((Math.abs(x) - 0.5) / 0.4));

export function perform(score: Score): Signal {
  const { parts, beats, units } = arrange(score);
  const rand = chance(score.form);
  const unit = 60 / score.tempo;
  const total = Math.round(units * unit * RATE);
  const dry = new Float32Array(total);
  const hall = new Float32Array(total);
  const made = new Map<string, Signal>();

  function play(part: Part, at: number, force: number, key: string, make: () => Signal): void {
    if (!made.has(key)) {
      // Every instrument is normalised to one loudness; the score sets the balance.
      const fresh = make();
      made.set(key, mix([fresh, gainOf(-20 - loudest(fresh))]));
    }
    const sound = made.get(key)!;
    const { level, wet = 0.2 } = score.players[part];
    const gain = force * (0.95 + 0.1 * rand()) * gainOf(level);
    let place = Math.round((at * unit + 0.006 * rand()) * RATE) % total;
    for (let i = 0; i < sound.length; i++) {
      dry[place] += gain * sound[i];
      hall[place] += wet * gain * sound[i];
      // Wrap round, so that notes that ring past the loop's end are heard at its start.
      if (++place === total) place = 0;
    }
  }

  for (const part of ['melody', 'second', 'bass', 'chords'] as const) {
    const { player: usual = 'whistle', short = 0.92 } = score.players[part];
    for (const { at, length, midi, player = usual } of parts[part]) {
      const beat = at % score.size;
      const force = beat === 0 ? 1 : score.accents.includes(beat) ? 0.92 : beat % 2 ? 0.74 : 0.82;
      const key = `${player} ${midi} ${length}`;
      play(part, at, force, key, () => PLAYERS[player](chance(key), hertz(midi), length * unit * short));
    }
  }
  for (const { at, drum, force } of beats) play('drums', at, force, drum, () => DRUMS[drum](chance(drum)));

  // Feed the reverb the loop's last seconds first, so that it already rings when the loop begins.
  const lead = 3;
  const echo = room(mix([hall.subarray(total - lead * RATE)], [hall, 1, lead]), score.hall ?? 1.1, 0.45);
  const music = mix([dry], [echo.subarray(lead * RATE)]);
  const gain = gainOf(score.loud - TWO_SPEAKERS_DB - meanLoudness(music));
  return music.map((x) => softLimit(x * gain));
}
