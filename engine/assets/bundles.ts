import { Bundle, type BundleContent } from './Bundle';
import { loadCode } from './loadCode';

/** `() => import('./kv_main')`. A folder of code alone needs no default export. */
export type BundleLoader = () => Promise<object>;

/** The game's bundles by name, each loaded once. */
class Bundles {
  private readonly loaders = new Map<string, BundleLoader>();
  private readonly loaded = new Map<string, Bundle>();

  /** Registers bundles; a loader of the same name is replaced. */
  register(loaders: Readonly<Record<string, BundleLoader>>): void {
    for (const [name, loader] of Object.entries(loaders)) {
      this.loaders.set(name, loader);
      this.loaded.delete(name);
    }
  }

  get names(): string[] {
    return [...this.loaders.keys()];
  }

  /** The bundle if it is in memory, else null. */
  get(name: string): Bundle | null {
    return this.loaded.get(name) ?? null;
  }

  async load(name: string): Promise<Bundle> {
    if (!this.loaded.has(name)) {
      const loader = this.loaders.get(name);
      if (!loader) throw new Error(`There is no bundle "${name}"`);
      const module: { default?: BundleContent } = await loadCode(`The bundle ${name}`, loader);
      if (!this.loaded.has(name)) this.loaded.set(name, new Bundle(name, module.default ?? {}));
    }
    return this.loaded.get(name)!;
  }
}

export const bundles = new Bundles();
