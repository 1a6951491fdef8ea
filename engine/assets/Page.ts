import { reportFault } from '../faults';
import type { Texture } from './ContentSource';
import { loadNow } from './loadOrder';

/** The pause after a failure. It doubles, or all open games together would keep down a host that is in trouble. */
const [FIRST_PAUSE_MS, LONGEST_PAUSE_MS] = [2000, 8000];

/** One texture with many pictures on it. It may leave memory at any time and comes back when it is wanted. */
export class Page {
  texture: Texture | null = null;
  /** Set whenever the page is drawn or loaded; cleared by the sweep that looks for unused pages. */
  used = false;
  /** @internal The draw call in which the page was last bound; `slot` is its texture slot there. */
  run = -1;
  /** @internal */
  slot = 0;
  private loading: Promise<void> | null = null;
  private failedAt = 0;
  private pause = 0;

  constructor(
    readonly width: number,
    readonly height: number,
    private readonly read: () => Promise<Texture>,
  ) {}

  load(): Promise<void> {
    this.used = true;
    if (this.texture) return Promise.resolve();
    return (this.loading ??= this.read()
      .then((texture) => {
        this.texture = texture;
        this.pause = 0;
      })
      .finally(() => (this.loading = null)));
  }

  get isLoading(): boolean {
    return this.loading !== null;
  }

  /** Starts loading a page that is being drawn, without waiting. A failure is reported, and retried after a pause. */
  want(): void {
    if (this.texture || this.loading || performance.now() - this.failedAt < this.pause) return;
    loadNow(() => this.load()).catch((error: unknown) => {
      this.failedAt = performance.now();
      this.pause = Math.min(2 * this.pause || FIRST_PAUSE_MS, LONGEST_PAUSE_MS);
      reportFault('picture', error);
    });
  }

  unload(): void {
    this.texture?.dispose();
    this.texture = null;
  }
}
