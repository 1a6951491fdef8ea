import { director } from '#engine';
import { SOUND_BUNDLE } from '../../QoC/SoundsName';
import { AudioManager } from '../../QoLibs/audio/AudioManager';

/** The battle's sound effects. */
export class GameAudio {
  static readonly instance = new GameAudio();
  private readonly lastFrameOf = new Map<string, number>();

  /**
   * A sound is asked for once a frame at most. The mixer would drop its twins anyway, but until the frame is over they
   * would hold every channel: one blast in a crowd could silence the horde's warning or a skill.
   */
  play(name: string): void {
    if (this.lastFrameOf.get(name) === director.frame) return;
    this.lastFrameOf.set(name, director.frame);
    AudioManager.instance.playEffect({ path: name, bundleName: SOUND_BUNDLE });
  }
}
