import { guarded, instantiate, type Node, type PrefabAsset } from '#engine';
import { LoadManage } from '../zAuto/LoadManage';
import { App } from './App';
import type { BaseUI } from './BaseUI';
import { EventMsgEnum } from './EventManage';

/** The layers, back to front. */
export const ContentEnum = {
  UIContent: 'UIContent',
  UIContentTop: 'UIContentTop',
  UIEffect: 'UIEffect',
  UIPop: 'UIPop',
} as const;
export type ContentEnum = keyof typeof ContentEnum;

export type ScreenClass<T extends BaseUI = BaseUI> = (new () => T) & { readonly UIUrl: string };

/** Opens and closes screens. Each has one node, which is kept until it is destroyed. */
export class UIManage {
  private readonly mapUI = new Map<string, Node>();

  constructor(private readonly uiParent: Node) {}

  layer(name: ContentEnum): Node {
    const layer = this.uiParent.getChildByName(name);
    if (!layer) throw new Error(`缺少Node:${name}`);
    return layer;
  }

  /** Never acts inside the call. A screen that is open already only comes to the top of its layer. */
  showUI<T extends BaseUI>(
    type: ScreenClass<T>,
    onShown?: ((screen: T) => void) | null,
    args: unknown = null,
    layer: ContentEnum = ContentEnum.UIContentTop,
  ): void {
    void LoadManage.insist(() => this.preloadUI(type)).then((prefab) =>
      guarded(`showing ${type.name}`, () => {
        const node = this.mapUI.get(type.UIUrl) ?? this.create(type, prefab, layer);
        const screen = node.requireComponent(type);
        screen.args = args;
        node.active = true;
        node.siblingIndex = -1;
        onShown?.(screen);
        App.EventManage.emit(EventMsgEnum.onUIShow);
      }),
    );
  }

  /** Loads a screen's files without making it: a screen that is registered counts as being in use. */
  preloadUI(type: ScreenClass): Promise<PrefabAsset> {
    return LoadManage.loadPrefab(type.UIUrl);
  }

  /** Loads screens that may soon be wanted. Whoever then shows one deals with a failure. */
  prefetch(...types: ScreenClass[]): void {
    void Promise.allSettled(types.map((type) => this.preloadUI(type)));
  }

  hidUI(type: ScreenClass, destroy = true): void {
    const node = this.mapUI.get(type.UIUrl);
    if (node) this.hidUINode(node, destroy);
  }

  hidUINode(node: Node, destroy = false): void {
    node.active = false;
    if (destroy) {
      for (const [path, cached] of this.mapUI) if (cached === node) this.mapUI.delete(path);
      node.destroy();
    }
    App.EventManage.emit(EventMsgEnum.onUiHid);
  }

  private create(type: ScreenClass, prefab: PrefabAsset, layer: ContentEnum): Node {
    console.log(type.UIUrl + '++++');
    const node = instantiate(prefab);
    node.active = false;
    this.mapUI.set(type.UIUrl, node);
    this.layer(layer).addChild(node);
    node.requireComponent(type).onCreat();
    return node;
  }
}
