import { AudioManager } from '../../QoLibs/audio/AudioManager';

const NO_CHANNEL = -1;

/** A looping sound effect. `stop` forgets the channel, because another sound may then reuse it. */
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
