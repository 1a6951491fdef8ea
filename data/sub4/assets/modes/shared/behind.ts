import type { BundleContent, PrefabEntry } from '#engine';

interface Names<Path> {
  readonly scenes?: readonly Path[];
  readonly prefabs?: readonly Path[];
}

/**
 * Lazy bundle entries: the module is fetched when the first of its names is requested, so a mode costs nothing until it
 * is entered. A name that the module's default export lacks does not compile.
 */
export function behind<Path extends string>(
  load: () => Promise<{ default: Record<Path, PrefabEntry> }>,
  { scenes = [], prefabs = [] }: Names<NoInfer<Path>>,
): BundleContent {
  const fetch = async (path: Path) => {
    const entry: PrefabEntry = (await load()).default[path];
    return typeof entry === 'function' ? entry() : entry;
  };
  const entries = (paths: readonly Path[]) => Object.fromEntries(paths.map((path) => [path, () => fetch(path)]));
  return { scenes: entries(scenes), prefabs: entries(prefabs) };
}
