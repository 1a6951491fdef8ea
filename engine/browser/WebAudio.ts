import type { AudioOutput, Playback, PlayRequest } from '../audio/AudioOutput';
import { game, GameLifeEvent } from '../loop/game';

/** Time constants in seconds: a third of the time that the glide seems to take. */
const DUCK_DOWN = 0.017;
const DUCK_UP = 0.13;
const FADE = 0.006;
/** Seconds: an alert that the host answers at once must not be heard as a gap. */
const HUSH_AFTER = 0.25;

class Desk {
  readonly context = new AudioContext({ latencyHint: 'interactive' });
  /** Prevents clipping at the rare moment when everything sounds at once. */
  readonly limiter = new DynamicsCompressorNode(this.context, { threshold: -2, knee: 0, ratio: 20, attack: 0.002 });
  readonly music = new GainNode(this.context);
  readonly master = new GainNode(this.context);

  constructor() {
    this.music.connect(this.limiter).connect(this.master).connect(this.context.destination);
  }
}

interface Channel {
  readonly source: AudioBufferSourceNode;
  readonly volume: GainNode;
}

/** Browsers keep sound asleep until the first touch; music that was started before begins then. */
export class WebAudio implements AudioOutput {
  /** Made for the first sound or touch, because it takes a cheap phone longer than a game's start can spare. */
  private made: Desk | null = null;
  /**
   * Channels that have played an effect and are ready for the next. A source can be started only once, and making one
   * takes longer than all the rest of a start: so that is done when the last sound has ended, between two frames.
   */
  private readonly idle: Channel[] = [];
  private touched = false;

  constructor() {
    // Every touch tries to resume the context: a phone call or the lock screen suspends it again.
    for (const type of ['pointerup', 'touchend', 'mousedown']) {
      const wake = () => {
        this.touched = true;
        this.made ??= new Desk();
        this.follow();
      };
      addEventListener(type, wake, { capture: true });
    }
    game.on(GameLifeEvent.HIDE, this.follow, this);
    game.on(GameLifeEvent.SHOW, this.follow, this);
  }

  get now(): number {
    return this.made?.context.currentTime ?? 0;
  }

  get isAwake(): boolean {
    return !game.hidden && (this.touched || this.made?.context.state === 'running');
  }

  async decode(read: () => Promise<ArrayBuffer>): Promise<AudioBuffer> {
    const bytes = await read();
    return this.desk.context.decodeAudioData(bytes);
  }

  play({ buffer, at = 0, start, length, loop, speed, gain, music, onEnded }: PlayRequest): Playback {
    const { context } = this.desk;
    const { source, volume } = (!music && this.idle.pop()) || this.newChannel(music);
    source.buffer = buffer as AudioBuffer;
    source.playbackRate.value = speed;
    // 0 stands for the buffer's own end; an infinite number is an error.
    if (loop) Object.assign(source, { loop: true, loopStart: loop[0], loopEnd: loop[1] === Infinity ? 0 : loop[1] });
    volume.gain.cancelScheduledValues(0);
    volume.gain.setValueAtTime(gain, 0);
    source.start(at, start, loop || length === Infinity ? undefined : length);
    const startedAt = Math.max(at, context.currentTime);
    let stopped = false;
    source.onended = () => {
      source.disconnect();
      if (music) volume.disconnect();
      else this.idle.push({ volume, source: this.newSource(volume) });
      if (!stopped) onEnded();
    };
    return {
      get elapsed() {
        return (context.currentTime - startedAt) * speed;
      },
      setGain(value) {
        // Once the sound is over, its volume node may belong to another sound.
        if (!stopped) volume.gain.setTargetAtTime(value, context.currentTime, FADE);
      },
      stop() {
        if (stopped) return;
        stopped = true;
        // Fade out first: a sound cut off at once would click.
        volume.gain.setTargetAtTime(0, context.currentTime, FADE);
        source.stop(context.currentTime + 5 * FADE);
      },
    };
  }

  duck(decibels: number, seconds: number): void {
    const { gain } = this.desk.music;
    gain.cancelScheduledValues(this.now);
    gain.setTargetAtTime(Math.min(gain.value, 10 ** (-decibels / 20)), this.now, DUCK_DOWN);
    gain.setTargetAtTime(1, this.now + seconds, DUCK_UP);
  }

  /**
   * Mutes the output. Audio has its own thread, and would play on under the host's video while an alert blocks the
   * page.
   */
  hush(hushed: boolean): void {
    const { gain } = this.desk.master;
    gain.cancelScheduledValues(this.now);
    gain.setTargetAtTime(hushed ? 0 : 1, this.now + (hushed ? HUSH_AFTER : 0), hushed ? DUCK_DOWN : DUCK_UP);
    // The host's video may have suspended the context.
    if (!hushed) this.follow();
  }

  private get desk(): Desk {
    if (!this.made) {
      this.made = new Desk();
      // The page may have been hidden while its first sound was loading.
      if (game.hidden) this.follow();
    }
    return this.made;
  }

  private newChannel(music: boolean): Channel {
    const { desk } = this;
    const volume = desk.context.createGain();
    volume.connect(music ? desk.music : desk.limiter);
    return { volume, source: this.newSource(volume) };
  }

  private newSource(volume: GainNode): AudioBufferSourceNode {
    const source = this.desk.context.createBufferSource();
    source.connect(volume);
    return source;
  }

  private follow(): void {
    if (!this.made) return;
    const { context } = this.made;
    // A refusal is harmless: the next touch tries again. `context.state` is not checked, because it still reads
    // "running" while a suspension is under way.
    (game.hidden ? context.suspend() : context.resume()).catch(() => {});
  }
}
