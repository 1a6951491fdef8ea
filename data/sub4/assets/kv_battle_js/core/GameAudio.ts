import { AudioManager } from '../../QoLibs/audio/AudioManager';

/** The battle's sound effects. The audio service keeps a crowd of them in bounds. */
export class GameAudio {
  static readonly instance = new GameAudio();

  play(name: string): void {
    AudioManager.instance.playEffect({ path: name });
  }
}
