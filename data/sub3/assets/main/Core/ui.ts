import type { Node } from '#engine';
import { BaseAnction } from './BaseAnction';

/** The base class of a screen, tied to its prefab and its view binding: `class UIMenu extends ui(path, auto_UIMenu)`. */
export function ui<Binding>(prefabPath: string, binding: (root: Node) => Binding) {
  return class extends BaseAnction {
    static readonly UIUrl = prefabPath;
    private bound: Binding | null = null;

    get ui(): Binding {
      return (this.bound ??= binding(this.node));
    }
  };
}
