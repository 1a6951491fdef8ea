export interface PlayRequest {
  buffer: unknown;
  /** Seconds of the buffer. */
  start: number;
  length: number;
  loop: readonly [start: number, end: number] | null;
  speed: number;
  gain: number;
  /** Music steps back for signals. */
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

/** The loudspeaker. */
export interface AudioOutput {
  /** Seconds. */
  readonly now: number;
  /** False until the player has touched the page, and while it is hidden. */
  readonly isAwake: boolean;
  decode(read: () => Promise<ArrayBuffer>): Promise<unknown>;
  /** Music asked for while the output sleeps begins when it wakes. */
  play(request: PlayRequest): Playback;
  /** The music steps back by so many decibels for so long. */
  duck(decibels: number, seconds: number): void;
}

/** Without a screen nothing is heard: effects end at once, music stands still. */
export const SILENCE: AudioOutput = {
  now: 0,
  isAwake: false,
  decode: () => Promise.resolve(null),
  play: () => ({ elapsed: 0, setGain() {}, stop() {} }),
  duck() {},
};
