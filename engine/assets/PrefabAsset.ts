import { type ComponentClass, Prefab } from '../prefab/Prefab';
import { type Asset, CompoundAsset } from './Asset';
import { content } from './content';

/** A loaded prefab. It keeps the pictures and figures that it names in memory until it is freed. */
export class PrefabAsset extends CompoundAsset {
  private constructor(
    name: string,
    readonly prefab: Prefab,
    parts: readonly Asset[],
    private readonly onFreed?: () => void,
  ) {
    super(name, parts);
    this.hold();
  }

  /** Waits for the pictures and figures that the prefab names, and for what its components need (physics). */
  static async load(name: string, prefab: Prefab, onFreed?: () => void): Promise<PrefabAsset> {
    const { pictures, figures, types } = needsOf(prefab);
    const [parts] = await Promise.all([
      Promise.all([...pictures.map((it) => content.loadPicture(it)), ...figures.map((it) => content.loadFigure(it))]),
      ...types.flatMap((type) => type.preload?.() ?? []),
    ]);
    return new PrefabAsset(name, prefab, parts, onFreed);
  }

  protected override free(): void {
    super.free();
    this.onFreed?.();
  }
}

/**
 * What a prefab needs loaded. Any string among its values that names a picture or figure counts, also in lists and
 * records.
 */
function needsOf(prefab: Prefab): { pictures: string[]; figures: string[]; types: ComponentClass[] } {
  const texts = new Set<string>();
  const types = new Set<ComponentClass>();
  const visit = (value: unknown): void => {
    if (typeof value === 'string') {
      texts.add(value);
    } else if (value instanceof Prefab) {
      if (typeof value.type !== 'string') types.add(value.type);
      if (value.type !== 'node') visit(value.values);
      value.children.forEach(visit);
    } else if (Array.isArray(value) || (value && Object.getPrototypeOf(value) === Object.prototype)) {
      Object.values(value).forEach(visit);
    }
  };
  visit(prefab);
  return {
    pictures: [...texts].filter((text) => content.hasPicture(text)),
    figures: [...texts].filter((text) => content.hasFigure(text)),
    types: [...types],
  };
}
