import { content } from '../assets/content';
import type { SoundName } from '../assets/names';
import type { Sound } from '../assets/Sound';
import { reportFault } from '../faults';
import { audio, AudioEvent } from './audio';
import type { Playback } from './AudioOutput';
import type { Voice } from './Mixer';
import { Music } from './Music';

/** Seconds. An effect that takes longer to load is dropped: it would come too late for its cause. */
const LATEST_START = 0.35;
/** Milliseconds. A browser may never finish decoding an effect: without a limit its channel would stay taken. */
const LOADING_LIMIT = 1000;

export interface PlayOptions {
  volume?: number;
  loop?: boolean;
  /** Seconds into the sound. */
  from?: number;
  /**
   * Called asynchronously at the end, but not after `stop`. Also called for a sound that is missing or that the mixer
   * refused.
   */
  onEnded?: () => void;
}

/** One playback of a sound, from the request to its end. */
export class Playing {
  private playback: Playback | null = null;
  private sound: Sound | null = null;
  private voice: Voice | null = null;
  private over = false;
  private gain: number;

  constructor(
    name: SoundName,
    private readonly options: PlayOptions,
  ) {
    this.gain = options.volume ?? 1;
    audio.emit(AudioEvent.REQUESTED, name);
    const sound = content.sound(name);
    const { output } = audio;
    if (!sound || (!output.isAwake && !options.loop)) {
      this.dropOut();
    } else if (sound.buffers) {
      this.begin(sound);
    } else {
      const askedAt = output.now;
      const patient = options.loop || sound.isMusic;
      if (!patient) setTimeout(() => !this.playback && this.dropOut(), LOADING_LIMIT);
      sound.load().then(
        () => (patient || output.now - askedAt < LATEST_START ? this.begin(sound) : this.dropOut()),
        (error: unknown) => {
          reportFault(`sound "${name}"`, error);
          this.dropOut();
        },
      );
    }
  }

  get isOver(): boolean {
    return this.over;
  }

  /** Seconds into the sound. */
  get position(): number {
    return (this.options.from ?? 0) + (this.playback?.elapsed ?? 0);
  }

  set volume(value: number) {
    this.gain = value;
    this.playback?.setGain(value * (this.voice?.gain ?? 1));
  }

  stop(): void {
    this.over = true;
    if (this.sound) this.sound.heard--;
    this.sound = null;
    this.playback?.stop();
    // Whoever started the sound may keep this object until the next one, but not what the browser made for it.
    this.playback = null;
    if (this.voice) audio.mixer.end(this.voice);
  }

  private begin(sound: Sound): void {
    if (this.over) return;
    const { name, data, buffers, isMusic } = sound;
    this.voice = data.plan ? audio.mixer.ask(name, data.plan, data.takes.length, audio.output.now) : null;
    if (!buffers || !(this.voice || isMusic)) return this.dropOut();
    if (this.voice) this.voice.giveWay = () => this.dropOut();
    this.sound = sound;
    sound.heard++;
    this.playback = isMusic && data.takes.length > 1 ? this.playPieces(sound) : this.playTake(sound, buffers);
  }

  private playPieces(music: Sound): Playback {
    const { from = 0, loop = false } = this.options;
    return new Music(music, { from, loop, gain: this.gain, onEnded: () => this.end() });
  }

  private playTake({ data, isMusic }: Sound, buffers: readonly unknown[]): Playback {
    const { from = 0 } = this.options;
    const { take: index = 0, speed = 1, gain = 1 } = this.voice ?? {};
    const { start, length } = data.takes[index];
    const loop = this.options.loop ? (data.loop ?? ([start, start + length] as const)) : null;
    if (data.plan?.duck && this.gain > 0) audio.output.duck(data.plan.duck, length);
    return audio.output.play({
      buffer: buffers[index],
      start: loop ? loop[0] + (from % (loop[1] - loop[0])) : start + from,
      length: Math.max(0, length - from),
      loop,
      speed,
      gain: this.gain * gain,
      music: isMusic,
      onEnded: () => this.end(),
    });
  }

  private dropOut(): void {
    this.playback?.stop();
    if (this.options.onEnded) queueMicrotask(() => this.end());
    else this.end();
  }

  private end(): void {
    if (this.over) return;
    this.stop();
    this.options.onEnded?.();
  }
}

/** Whether the mixer would refuse the sound now because enough like it are sounding: in a crowd that saves most requests. */
export function isCrowdedOut(name: SoundName): boolean {
  const plan = content.sound(name)?.data.plan;
  return plan ? audio.mixer.isCrowdedOut(name, plan, audio.output.now) : false;
}

/** Plays by the mixing rules; the same sound may overlap itself, a missing one is silent. */
export const playSound = (name: SoundName, options: PlayOptions = {}): Playing => new Playing(name, options);
