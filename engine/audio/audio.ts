import { Emitter } from '../events/Emitter';
import { type AudioOutput, SILENCE } from './AudioOutput';
import { Mixer } from './Mixer';

export const AudioEvent = {
  /** On `audio`, with the sound's name, whenever one is asked for, heard or not. */
  REQUESTED: 'requested',
  /** On a source's node, with the source, when its sound has ended or was not let in. */
  ENDED: 'audio-ended',
} as const;

const CHANNELS = 24;

class Audio extends Emitter {
  /** The music's included. */
  readonly maxChannels = CHANNELS;
  readonly mixer = new Mixer(CHANNELS - 1);
  output: AudioOutput = SILENCE;
}

export const audio = new Audio();
