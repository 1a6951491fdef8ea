import { framesIn } from './framesIn';

/** Turns a display's frames into whole ones of 1/60 s, so that a rule which goes step by step runs alike on any phone. */
export class FrameCounter {
  private rest = 0;

  /** How many frames end within the next `dt` seconds, to the nearest. */
  advance(dt: number): number {
    this.rest += framesIn(dt);
    const ended = Math.round(this.rest);
    this.rest -= ended;
    return ended;
  }
}
