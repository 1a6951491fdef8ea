import { reportFault } from '../faults';
import type { Texture } from './ContentSource';

const RETRY_AFTER_MS = 2000;

/** One texture with many pictures on it. It may leave memory at any time and comes back when it is wanted. */
export class Page {
  texture: Texture | null = null;
  /** Set whenever it is drawn or asked for; cleared by the sweep that looks for unused pages. */
  used = false;
  /** @internal The draw call in which it was last bound, and its slot there. */
  run = -1;
  /** @internal */
  slot = 0;
  private loading: Promise<void> | null = null;
  private failedAt = -Infinity;

  constructor(
    readonly width: number,
    readonly height: number,
    private readonly read: () => Promise<Texture>,
  ) {}

  load(): Promise<void> {
    this.used = true;
    if (this.texture) return Promise.resolve();
    return (this.loading ??= this.read()
      .then((texture) => void (this.texture = texture))
      .finally(() => (this.loading = null)));
  }

  /** Loads it for somebody who doesn't wait. */
  want(): void {
    if (this.texture || this.loading || performance.now() - this.failedAt < RETRY_AFTER_MS) return;
    this.load().catch((error: unknown) => {
      this.failedAt = performance.now();
      reportFault('picture', error);
    });
  }

  unload(): void {
    this.texture?.dispose();
    this.texture = null;
  }
}
