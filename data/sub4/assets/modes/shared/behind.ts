import type { PrefabEntry } from '#engine';

/**
 * Lazy bundle entries: the module is fetched when the first of its paths is requested, so a mode costs nothing until it
 * is entered. A path that the module's default export lacks does not compile.
 */
export function behind<Path extends string>(
  load: () => Promise<{ default: Record<Path, PrefabEntry> }>,
  paths: readonly NoInfer<Path>[],
): Record<string, PrefabEntry> {
  const fetch = async (path: Path) => {
    const entry: PrefabEntry = (await load()).default[path];
    return typeof entry === 'function' ? entry() : entry;
  };
  return Object.fromEntries(paths.map((path) => [path, () => fetch(path)]));
}
