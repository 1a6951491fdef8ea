import type { Clip, Figure } from '../assets/Figure';

/** One playback of an animation. */
export class TrackEntry {
  /** Seconds into the present pass. */
  time = 0;
  /** Gets the name of each of the animation's events, in every pass. */
  onEvent: ((name: string) => void) | null = null;
  /** @internal Null while the figure is still loading. */
  clip: Clip | null = null;
  /** @internal */
  nextEvent = 0;
  /** @internal True once the animation has ended and holds its last pose. */
  ended = false;
  /** @internal Called once, after the first pass. */
  done: (() => void) | null = null;
  /** @internal What plays after this pass. */
  next: TrackEntry | null = null;

  constructor(
    readonly name: string,
    readonly loop: boolean,
  ) {}

  /** @internal */
  rewind(figure: Figure | null): void {
    this.clip = figure?.animations.get(this.name) ?? null;
    this.time = this.nextEvent = 0;
    this.ended = false;
  }

  /** Whether this pass still has events to report. */
  get hasEventsAhead(): boolean {
    return this.clip !== null && this.nextEvent < this.clip.events.length;
  }

  get duration(): number {
    return this.clip?.duration ?? 0;
  }
}
