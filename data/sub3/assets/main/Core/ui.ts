import type { Node } from '#engine';
import { type ScreenName, screenPath } from '../zAuto/catalogue';
import { BaseAnction } from './BaseAnction';

/** The base class of a screen, tied to its prefab and its view binding: `class UIMenu extends ui('UIMenu', auto_UIMenu)`. */
export function ui<Binding>(name: ScreenName, binding: (root: Node) => Binding) {
  return class extends BaseAnction {
    static readonly UIUrl = screenPath(name);
    private bound: Binding | null = null;

    get ui(): Binding {
      return (this.bound ??= binding(this.node));
    }
  };
}
