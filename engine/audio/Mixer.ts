import type { SoundPlan } from '../assets/formats';
import { seededRandom } from '../math/seededRandom';

/**
 * Sounds below `EVENT_RANK` are crowd noise. From `TUNED_RANK` on they are in tune with the music and keep their pitch.
 */
const EVENT_RANK = 5;
const TUNED_RANK = 6;
const FULL_VOLUME_RANK = 7;

export interface Voice {
  readonly plan: SoundPlan;
  readonly take: number;
  readonly gain: number;
  readonly speed: number;
  /** Set by the owner of the voice; called when the mixer needs its channel for another sound. */
  giveWay: (() => void) | null;
}

/** The mixing rules: which sound may start, how loud, and which one gives way. No audio calls in here. */
export class Mixer {
  /** The mixer has its own random source, so that sounds cannot change the course of a seeded game. */
  private readonly random = seededRandom(1);
  private readonly voices: Voice[] = [];
  private readonly lastOfPlan = new Map<string, number>();
  private readonly lastOfSound = new Map<string, { at: number; take: number }>();

  constructor(private readonly channels: number) {}

  /** Whether the sound, or another of its plan, has only just begun, or as many of a crowd's as may sound at once. */
  isCrowdedOut(name: string, plan: SoundPlan, now: number): boolean {
    return (
      now - (this.lastOfPlan.get(plan.name) ?? -9) < plan.gap ||
      now - (this.lastOfSound.get(name)?.at ?? -9) < 1.5 * plan.gap ||
      (plan.rank < EVENT_RANK && this.isFull(plan))
    );
  }

  /** Asks for a voice for a sound; null if the sound must stay silent. */
  ask(name: string, plan: SoundPlan, takes: number, now: number): Voice | null {
    if (this.isCrowdedOut(name, plan, now) || !this.makeRoom(plan)) return null;
    const last = this.lastOfSound.get(name);
    // Never the same take twice running.
    const take = ((last?.take ?? -1) + 1 + Math.floor(this.random() * (takes - 1))) % takes;
    this.lastOfPlan.set(plan.name, now);
    this.lastOfSound.set(name, { at: now, take });
    const crowd = this.voices.filter((voice) => voice.plan.rank < EVENT_RANK).length;
    const voice = {
      plan,
      take,
      // The more crowd noise there is, the quieter the next voice, so that a horde is no louder than a handful.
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

  private isFull({ name, atOnce }: SoundPlan): boolean {
    let sounding = 0;
    for (const { plan } of this.voices) if (plan.name === name) sounding++;
    return sounding >= atOnce;
  }

  /** At its plan's limit an event replaces the oldest voice. With all channels taken the higher rank wins. */
  private makeRoom(plan: SoundPlan): boolean {
    let loser: Voice;
    if (this.isFull(plan)) {
      loser = this.voices.find((voice) => voice.plan.name === plan.name)!;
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
