// "A toy box that fights back": everything is struck, plucked or blown by something small; nothing booms for long.
// A new sound is a `Maker` in effects/ and a line in war.ts or link.ts. Never set its loudness by hand: its plan does.
import type { Maker } from './effects/phrases';
import type { Score } from './music/score';
import { PLANS, type Plan } from './plans';
import { chance, drive, filter, level, peak, RATE, type Signal } from './synth/dsp';
import { loudest } from './synth/loudness';

export interface Effect {
  name: string;
  make: Maker;
  plan: Plan;
  /** How many variants there are, so that a repeated sound doesn't tire. */
  takes: number;
}

/** The default export of a game's module in this folder. */
export interface Sounds {
  effects: Effect[];
  music: Record<string, Score>;
}

const HIGHEST_PEAK = 0.89;

export const effect = (name: string, make: Maker, plan: Plan, takes = 3): Effect => ({ name, make, plan, takes });

/** No rumble, no silent tail, clean edges. */
function tidy(raw: Signal, plan: Plan): Signal {
  let sound = level(filter(filter(raw, 'high', 180), 'high', 90));
  // Soft clipping rounds off lone spikes; it would distort the chords of the other plans.
  if (PLANS[plan].rank < PLANS.money.rank || plan === 'button') sound = drive(sound, 1.8);
  const floor = peak(sound) * 0.0015;
  const end = sound.findLastIndex((x) => Math.abs(x) >= floor) + 1;
  const rise = Math.round(0.0005 * RATE);
  const fade = Math.min(Math.round(0.012 * RATE), end >> 2);
  return sound.slice(0, end).map((x, i) => x * Math.min(1, i / rise, (end - 1 - i) / fade));
}

/** All takes of an effect, ready to play at their planned loudness. */
export const renderTakes = ({ name, make, plan, takes }: Effect): Signal[] =>
  Array.from({ length: takes }, (_, i) => {
    const raw = make(chance(`${name} ${i + 1}`), i + 1);
    const sound = plan === 'air' ? raw : tidy(raw, plan);
    const gain = Math.min(10 ** ((PLANS[plan].loud - loudest(sound)) / 20), HIGHEST_PEAK / peak(sound));
    return sound.map((x) => x * gain);
  });
