import { Emitter } from '../events/Emitter';
import { type AudioOutput, SILENCE } from './AudioOutput';
import { Mixer } from './Mixer';

export const AudioEvent = {
  /** Emitted on `audio` with the sound's name whenever a sound is requested, played or not. */
  REQUESTED: 'requested',
  /** Emitted on an `AudioSource`'s node, with the source, when its sound has ended or the mixer refused it. */
  ENDED: 'audio-ended',
} as const;

const CHANNELS = 24;

class Audio extends Emitter {
  /** The number of channels, the music's included. */
  readonly maxChannels = CHANNELS;
  readonly mixer = new Mixer(CHANNELS - 1);
  output: AudioOutput = SILENCE;
}

export const audio = new Audio();
