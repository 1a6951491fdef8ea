import type { SoundPlan } from '../assets/formats';
import { seededRandom } from '../math/seededRandom';

/** Below this rank a sound is one of a crowd; from the next on it is in tune with the music and keeps its pitch. */
const EVENT_RANK = 5;
const TUNED_RANK = 6;
const FULL_VOLUME_RANK = 7;

export interface Voice {
  readonly plan: SoundPlan;
  readonly take: number;
  readonly gain: number;
  readonly speed: number;
  /** Set by whoever plays it: called when it must give way to another. */
  giveWay: (() => void) | null;
}

/** The mixing rules: which sound may start, how loud, and which one gives way. No audio calls in here. */
export class Mixer {
  /** Its own dice: what is heard must not change the course of a seeded game. */
  private readonly random = seededRandom(1);
  private readonly voices: Voice[] = [];
  private readonly lastOfPlan = new Map<string, number>();
  private readonly lastOfSound = new Map<string, { at: number; take: number }>();

  constructor(private readonly channels: number) {}

  /** Null: stay silent. */
  ask(name: string, plan: SoundPlan, takes: number, now: number): Voice | null {
    const last = this.lastOfSound.get(name);
    if (now - (this.lastOfPlan.get(plan.name) ?? -9) < plan.gap || now - (last?.at ?? -9) < 1.5 * plan.gap) return null;
    if (!this.makeRoom(plan)) return null;
    // Never the same take twice running.
    const take = ((last?.take ?? -1) + 1 + Math.floor(this.random() * (takes - 1))) % takes;
    this.lastOfPlan.set(plan.name, now);
    this.lastOfSound.set(name, { at: now, take });
    const crowd = this.voices.filter((voice) => voice.plan.rank < EVENT_RANK).length;
    const voice = {
      plan,
      take,
      // A horde stays as loud as a handful.
      gain: plan.rank < FULL_VOLUME_RANK ? 1 / Math.sqrt(1 + 0.6 * crowd) : 1,
      speed: plan.rank < TUNED_RANK ? 0.96 + 0.08 * this.random() : 1,
      giveWay: null,
    };
    this.voices.push(voice);
    return voice;
  }

  end(voice: Voice): void {
    if (this.voices.includes(voice)) this.voices.splice(this.voices.indexOf(voice), 1);
  }

  /** A full crowd drops the newcomer, events replace their oldest; when all channels are taken the higher rank wins. */
  private makeRoom(plan: SoundPlan): boolean {
    const family = this.voices.filter((voice) => voice.plan.name === plan.name);
    let loser: Voice;
    if (family.length >= plan.atOnce) {
      if (plan.rank < EVENT_RANK) return false;
      loser = family[0];
    } else if (this.voices.length >= this.channels) {
      loser = this.voices.reduce((a, b) => (b.plan.rank < a.plan.rank ? b : a));
      if (loser.plan.rank >= plan.rank) return false;
    } else {
      return true;
    }
    this.end(loser);
    loser.giveWay?.();
    return true;
  }
}
