import { Asset } from './Asset';
import type { PictureData } from './formats';
import type { Page } from './Page';
import { Picture } from './Picture';

/** The pictures of one folder. */
export class Atlas extends Asset {
  private readonly made = new Map<string, Picture>();
  /** True from a call of `load` until the atlas is freed. */
  private kept = false;

  constructor(
    folder: string,
    readonly pages: readonly Page[],
    private readonly data: Readonly<Record<string, PictureData>>,
  ) {
    super(folder);
  }

  get isLoaded(): boolean {
    return this.pages.every((page) => page.texture);
  }

  get pictures(): Picture[] {
    return Object.keys(this.data).map((name) => this.picture(name)!);
  }

  /** Finds a picture by its name within the folder. */
  picture(name: string): Picture | null {
    if (!this.made.has(name) && Object.hasOwn(this.data, name)) {
      const data = this.data[name];
      this.made.set(name, new Picture(this.name ? `${this.name}/${name}` : name, this.pages[data[0]], data, this));
    }
    return this.made.get(name) ?? null;
  }

  async load(pages = this.pages): Promise<this> {
    this.kept = true;
    await Promise.all(pages.map((page) => page.load()));
    return this;
  }

  /**
   * Unloads pages without a reference, but only after a whole sweep period undrawn, so that nothing on screen flickers.
   */
  sweep(): void {
    for (const page of this.pages) {
      if (!page.used && !this.kept && this.refCount === 0) page.unload();
      page.used = false;
    }
  }

  protected free(): void {
    this.kept = false;
  }
}
