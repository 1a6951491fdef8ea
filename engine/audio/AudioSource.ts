import type { SoundName } from '../assets/names';
import { Component } from '../tree/Component';
import { AudioEvent } from './audio';
import { Playing } from './Playing';

/** Plays one sound at a time and can pause it. Music asked for before the first touch begins with that touch. */
export class AudioSource extends Component {
  loop = false;
  playOnLoad = false;
  private name: SoundName | null = null;
  private gain = 1;
  private now: Playing | null = null;
  private pausedAt = 0;

  get clip(): SoundName | null {
    return this.name;
  }
  /** Setting another clip stops the old one. */
  set clip(name: SoundName | null) {
    if (name === this.name) return;
    this.stop();
    this.name = name;
  }

  get volume(): number {
    return this.gain;
  }
  set volume(value: number) {
    this.gain = value;
    if (this.now) this.now.volume = value;
  }

  get playing(): boolean {
    return this.now !== null && !this.now.isOver;
  }

  /** Resumes after a pause, else starts from the beginning. */
  play(): void {
    const from = this.pausedAt;
    this.stop();
    if (this.name === null) return;
    const onEnded = () => this.node.emit(AudioEvent.ENDED, this);
    this.now = new Playing(this.name, { volume: this.gain, loop: this.loop, from, onEnded });
  }

  pause(): void {
    if (!this.playing) return;
    const { position } = this.now!;
    this.stop();
    this.pausedAt = position;
  }

  stop(): void {
    this.now?.stop();
    this.now = null;
    this.pausedAt = 0;
  }

  override _load(): void {
    if (this.playOnLoad) this.play();
  }

  override _disable(): void {
    this.pause();
  }

  override _destroy(): void {
    this.stop();
  }
}
