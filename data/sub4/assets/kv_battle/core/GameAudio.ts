import { director, isCrowdedOut, soundNamed } from '#engine';
import { SOUND_BUNDLE } from '../../QoC/SoundsName';
import { AudioManager } from '../../QoLibs/audio/AudioManager';

/** The battle's sound effects. */
export class GameAudio {
  static readonly instance = new GameAudio();
  private readonly lastFrameOf = new Map<string, number>();

  /**
   * Requests each sound at most once per frame. The mixer would drop the duplicates, but only at the end of the frame:
   * until then one blast in a crowd could take every channel and silence the horde warning or a skill.
   */
  play(name: string): void {
    if (this.lastFrameOf.get(name) === director.frame) return;
    this.lastFrameOf.set(name, director.frame);
    if (!isCrowdedOut(soundNamed(name))) AudioManager.instance.playEffect({ path: name, bundleName: SOUND_BUNDLE });
  }
}
