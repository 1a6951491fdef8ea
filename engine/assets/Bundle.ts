import { Prefab } from '../prefab/Prefab';
import { loadCode } from './loadCode';
import { PrefabAsset } from './PrefabAsset';

/** A function is called when the prefab is first loaded: use one to build a family lazily, or to split code off. */
export type PrefabEntry = Prefab | (() => Prefab | Promise<Prefab>);

/** The default export of a bundle's `index.ts`. */
export interface BundleContent {
  prefabs?: Readonly<Record<string, PrefabEntry>>;
  scenes?: Readonly<Record<string, PrefabEntry>>;
  /** Tables and texts. */
  data?: Readonly<Record<string, unknown>>;
}

/** Prefabs of one kind by path, each loaded once. A freed one is forgotten, for its tree of nodes takes memory too. */
class Shelf {
  private readonly loaded = new Map<string, PrefabAsset>();
  private readonly loading = new Map<string, Promise<PrefabAsset>>();
  /** Paths whose code has failed to come. */
  private readonly lost = new Set<string>();

  constructor(
    private readonly owner: string,
    readonly entries: Readonly<Record<string, PrefabEntry>>,
  ) {}

  get(path: string): PrefabAsset | null {
    return this.loaded.get(path) ?? null;
  }

  async load(path: string): Promise<PrefabAsset> {
    const asset = this.get(path);
    if (asset) return asset;
    if (!this.loading.has(path))
      this.loading.set(
        path,
        this.fetch(path).finally(() => this.loading.delete(path)),
      );
    return this.loading.get(path)!;
  }

  async loadAhead(path: string): Promise<PrefabAsset> {
    if (this.lost.has(path)) throw new Error(`${this.owner}'s ${path} has failed before`);
    return this.load(path);
  }

  private async fetch(path: string): Promise<PrefabAsset> {
    if (!Object.hasOwn(this.entries, path)) throw new Error(`${this.owner} has no "${path}"`);
    const entry = this.entries[path];
    const prefab = entry instanceof Prefab ? entry : await this.fetchCode(path, entry);
    const name = path.slice(path.lastIndexOf('/') + 1);
    const asset = await PrefabAsset.load(name, prefab, () => {
      if (this.loaded.get(path) === asset) this.loaded.delete(path);
    });
    this.loaded.set(path, asset);
    return asset;
  }

  private async fetchCode(path: string, entry: () => Prefab | Promise<Prefab>): Promise<Prefab> {
    try {
      const prefab = await loadCode(`${this.owner}'s ${path}`, async () => entry());
      this.lost.delete(path);
      return prefab;
    } catch (error) {
      this.lost.add(path);
      throw error;
    }
  }
}

/** The prefabs, scenes and data of one folder of a game. */
export class Bundle {
  private readonly prefabs: Shelf;
  private readonly scenes: Shelf;

  constructor(
    readonly name: string,
    private readonly contents: BundleContent,
  ) {
    this.prefabs = new Shelf(`The bundle ${name}`, contents.prefabs ?? {});
    this.scenes = new Shelf(`The bundle ${name}`, contents.scenes ?? {});
  }

  get prefabPaths(): string[] {
    return Object.keys(this.prefabs.entries);
  }

  get sceneNames(): string[] {
    return Object.keys(this.scenes.entries);
  }

  /** The asset's name is the last step of its path. */
  loadPrefab(path: string): Promise<PrefabAsset> {
    return this.prefabs.load(path);
  }

  /**
   * For a prefab that may be needed soon. Code that has failed is left to `loadPrefab`: if a new release has taken it away,
   * further failures bring the offer of a fresh page, which must not cover a game that goes on without it.
   */
  loadAhead(path: string): Promise<PrefabAsset> {
    return this.prefabs.loadAhead(path);
  }

  /** The prefab if it is in memory, else null. */
  getPrefab(path: string): PrefabAsset | null {
    return this.prefabs.get(path);
  }

  /** Loads a scene for `director.runScene`. */
  loadScene(name: string): Promise<PrefabAsset> {
    return this.scenes.load(name);
  }

  /** Null if the bundle has no such entry. */
  getData<T>(path: string): T | null {
    return (this.contents.data?.[path] as T | undefined) ?? null;
  }
}
