import { director, type Node } from '#engine';
import { fullScreenNode } from './fullScreenNode';

/** The zIndex of each child of `rootNode`. */
export const RootOrder = { LAYERS: 1, POPUPS: 2, INPUT_BLOCKER: 9, TIPS: 10 } as const;

/** Persists across scenes. Set by `AppBase.init`. */
export let rootNode: Node;
let tipContainer: Node;

export class AppBase {
  static init(): void {
    if (rootNode?.isValid) return;
    rootNode = fullScreenNode('AppBase', 0);
    tipContainer = rootNode.addChild(fullScreenNode('TipNode', RootOrder.TIPS));
    director.addPersistent(rootNode);
  }

  /** Holds the loading overlays, tips and toasts, above everything else. */
  static getTipContainer(): Node {
    this.init();
    return tipContainer;
  }
}
