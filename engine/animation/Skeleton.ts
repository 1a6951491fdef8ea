import { content } from '../assets/content';
import type { Figure, FigurePart } from '../assets/Figure';
import type { FigureName } from '../assets/names';
import { Drawable } from '../draw/Drawable';
import type { QuadList } from '../draw/QuadList';
import { reportFault } from '../faults';
import { animations } from '../loop/animations';
import { Vec2 } from '../math/Vec2';
import type { BoneFollower } from './BoneFollower';
import { drawFigure, pointOf } from './pose';
import { TrackEntry } from './TrackEntry';

const TOLERANCE = 1e-6;

/** An animated figure: one node, however many parts. It stands still while its node is inactive. */
export class Skeleton extends Drawable {
  static override readonly copied: readonly string[] = [
    ...Drawable.copied,
    'figure',
    'skin',
    'animation',
    'loop',
    'timeScale',
  ];

  /**
   * The animation played on load, unless code has set another by then. Null shows the first pose of the first
   * animation.
   */
  animation: string | null = null;
  loop = true;
  /** The animation's speed; 0 freezes the figure. */
  timeScale = 1;
  /** @internal */
  readonly _followers: BoneFollower[] = [];
  private name: FigureName | null = null;
  private data: Figure | null = null;
  private skinName: string | null = null;
  private parts: readonly FigurePart[] = [];
  private entry: TrackEntry | null = null;
  /** The entry whose pose is shown while no animation plays. */
  private still: TrackEntry | null = null;
  private completion: ((entry: TrackEntry) => void) | null = null;

  get figure(): FigureName | null {
    return this.name;
  }
  /** Loads the figure if it is not in memory. The running animation and the skin stay if the new figure has them. */
  set figure(name: FigureName | null) {
    if (name === this.name) return;
    this.name = name;
    this.adopt(name === null ? null : content.figure(name));
    if (name === null || this.data || !content.isOpen) return;
    content.readFigure(name).then(
      (figure) => this.name === name && this.adopt(figure),
      (error: unknown) => {
        reportFault('Skeleton', error);
        if (this.name === name) this.figure = null;
      },
    );
  }

  get isLoaded(): boolean {
    return this.data !== null;
  }

  /** The default skin first. */
  get skins(): string[] {
    return [...(this.data?.skins.keys() ?? [])];
  }

  get skin(): string | null {
    return this.skinName;
  }
  /** A skin that the figure lacks is ignored. */
  set skin(name: string | null) {
    if (this.data && name !== null && !this.data.skins.has(name)) return;
    this.skinName = name;
    this.parts = this.data?.skins.get(name ?? '') ?? this.data?.skins.values().next().value ?? [];
  }

  /** The name of the animation that plays, or that has ended and holds its last pose. */
  get current(): string | null {
    return this.entry?.name ?? null;
  }

  get currentEntry(): TrackEntry | null {
    return this.entry;
  }

  has(name: string): boolean {
    return this.data?.animations.has(name) ?? false;
  }

  /** Seconds; 0 for a missing animation. */
  duration(name: string): number {
    return this.data?.animations.get(name)?.duration ?? 0;
  }

  /**
   * Replaces the running animation, whose completion is never reported. A missing name gives null and changes nothing.
   */
  set(name: string, loop = false): TrackEntry | null {
    const entry = this.entryFor(name, loop);
    if (entry) this.entry = entry;
    return entry;
  }

  /** Plays an animation after the current one's pass has ended. */
  queue(name: string, loop = false): TrackEntry | null {
    if (!this.entry || this.entry.ended) return this.set(name, loop);
    let last = this.entry;
    while (last.next) last = last.next;
    return (last.next = this.entryFor(name, loop));
  }

  /**
   * Plays an entry and those queued after it once more, from the beginning: a gun that never rests needs no new entries
   * for each shot.
   */
  replay(first: TrackEntry): void {
    for (let it: TrackEntry | null = first; it; it = it.next) it.rewind(this.data);
    this.entry = first;
  }

  /** For flows that wait: plays once and calls `done` at the end, or at once if the animation is missing. */
  playThen(name: string, done: () => void): void {
    const entry = this.set(name);
    if (entry) entry.done = done;
    else done();
  }

  /** Freezes the present pose without reporting a completion. */
  clear(): void {
    this.still = this.entry ?? this.still;
    this.entry = null;
  }

  /** The one listener for the end of every pass, of loops too; null removes it. */
  onComplete(listener: ((entry: TrackEntry) => void) | null): void {
    this.completion = listener;
  }

  /** Where a bone is now, in the node's space; null if there is none of that name. */
  bonePosition(name: string, out = new Vec2()): Vec2 | null {
    const point = this.data?.points.get(name);
    const shown = this.entry ?? this.still;
    return point && shown?.clip ? pointOf(this.data!, shown, point, out) : null;
  }

  override _load(): void {
    if (this.animation !== null && !this.entry) this.set(this.animation, this.loop);
  }

  override _enable(): void {
    super._enable();
    animations.add(this);
  }

  override _disable(): void {
    super._disable();
    animations.delete(this);
  }

  _advance(dt: number): void {
    const { entry } = this;
    if (entry?.clip && !entry.ended && this.timeScale > 0) {
      entry.time += dt * this.timeScale;
      this.tellProgress(entry);
    }
    for (let i = 0; i < this._followers.length; i++) this._followers[i].follow();
  }

  _draw(out: QuadList, at: number): void {
    const shown = this.entry ?? this.still;
    if (this.data && shown?.clip) drawFigure(out, at, this, this.data, this.parts, shown);
  }

  /**
   * Fires the entry's events and completion. A listener may replace the animation, which ends the old entry's reports.
   */
  private tellProgress(entry: TrackEntry): void {
    while (this.entry === entry && entry.clip) {
      const { events, duration } = entry.clip;
      if (entry.nextEvent < events.length && events[entry.nextEvent].time <= entry.time + TOLERANCE) {
        const { name } = events[entry.nextEvent++];
        entry.onEvent?.(name);
        continue;
      }
      if (entry.ended || entry.time < duration - TOLERANCE) return;
      entry.ended = !entry.loop;
      entry.time = entry.loop ? Math.max(0, entry.time - duration) : duration;
      if (entry.loop) entry.nextEvent = 0;
      this.entry = entry.next ?? entry;
      this.completion?.(entry);
      this.finish(entry);
    }
  }

  private finish(entry: TrackEntry): void {
    const { done } = entry;
    entry.done = null;
    done?.();
  }

  /** While the figure is loading any name is accepted; it is checked when the figure has arrived. */
  private entryFor(name: string, loop: boolean): TrackEntry | null {
    if (this.data ? !this.has(name) : this.name === null || !content.isOpen) return null;
    const entry = new TrackEntry(name, loop);
    entry.clip = this.data?.animations.get(name) ?? null;
    return entry;
  }

  private adopt(figure: Figure | null): void {
    this.data = figure;
    this.skin = figure && !figure.skins.has(this.skinName ?? '') ? null : this.skinName;
    this.still = figure && this.entryFor(figure.animations.keys().next().value ?? '', false);
    const { entry } = this;
    for (let it = entry; it; it = it.next) it.clip = figure?.animations.get(it.name) ?? null;
    if (!entry) return;
    if (entry.clip || (!figure && this.name !== null)) return;
    this.entry = null;
    this.finish(entry);
  }
}
