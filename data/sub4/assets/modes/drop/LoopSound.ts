import { AudioManager } from '../../QoLibs/audio/AudioManager';

const NO_CHANNEL = -1;

/** A looping effect. It forgets its channel when stopped, because the channel may then serve another sound. */
export class LoopSound {
  private channel = NO_CHANNEL;

  constructor(private readonly path: string) {}

  start(): void {
    this.channel = AudioManager.instance.playEffect({ path: this.path, loop: true });
  }

  stop(): void {
    AudioManager.instance.stopEffect(this.channel);
    this.channel = NO_CHANNEL;
  }
}
