export interface PlayRequest {
  buffer: unknown;
  /** On the audio clock; at once if left out. */
  at?: number;
  /** Where the sound starts in the buffer, and its length, in seconds; infinite if only the buffer's end ends it. */
  start: number;
  length: number;
  /** The part of the buffer that repeats. */
  loop: readonly [start: number, end: number] | null;
  speed: number;
  gain: number;
  /** True for music, which is ducked for signal sounds. */
  music: boolean;
  /** Not called after `stop`. */
  onEnded: () => void;
}

export interface Playback {
  /** Seconds played. */
  readonly elapsed: number;
  setGain(gain: number): void;
  stop(): void;
}

/** The audio device. */
export interface AudioOutput {
  /** The audio clock, in seconds. */
  readonly now: number;
  /** False until the player has touched the page, and while it is hidden. */
  readonly isAwake: boolean;
  decode(read: () => Promise<ArrayBuffer>): Promise<unknown>;
  /** Music asked for while the output sleeps begins when it wakes. */
  play(request: PlayRequest): Playback;
  /** Lowers the music by `decibels` for `seconds`. */
  duck(decibels: number, seconds: number): void;
}

/** The output in Node.js: effects end at once, music never advances. */
export const SILENCE: AudioOutput = {
  now: 0,
  isAwake: false,
  decode: () => Promise.resolve(null),
  play: () => ({ elapsed: 0, setGain() {}, stop() {} }),
  duck() {},
};
