import {
  DESIGN_HEIGHT,
  DESIGN_WIDTH,
  guarded,
  instantiate,
  type Node,
  type PrefabAsset,
  view,
  ViewEvent,
} from '#engine';
import { type PrefabPath, type ScreenName, screenPath, type Screens } from '../zAuto/catalogue';
import { LoadManage } from '../zAuto/LoadManage';
import { App } from './App';
import { BaseUI } from './BaseUI';
import { EventMsgEnum } from './EventManage';

/** The layers, back to front. `UIContent` is not used by any screen yet. */
export const ContentEnum = {
  UIContent: 'UIContent',
  UIContentTop: 'UIContentTop',
  UIEffect: 'UIEffect',
  UIPop: 'UIPop',
} as const;
export type ContentEnum = keyof typeof ContentEnum;

declare module './App' {
  interface App {
    UIManage: UIManage;
  }
}

/** Opens and closes screens. Each screen has one node, which is cached until the screen is destroyed. */
export class UIManage {
  /** The design area fitted to the screen: tall screens keep the design width, wide screens the design height. */
  finalW = DESIGN_WIDTH;
  finalH = DESIGN_HEIGHT;
  /** The fitted area's width and height as multiples of the design's. */
  quanPingXRat = 1;
  quanPingYRat = 1;
  private readonly mapUI = new Map<PrefabPath, Node>();

  constructor(readonly uiParent: Node) {
    this.shiPei();
    view.on(ViewEvent.RESIZE, this.shiPei, this);
  }

  /** Copies the size of the design area, which the engine has fitted to the screen. */
  shiPei(): void {
    this.finalW = view.width;
    this.finalH = view.height;
    this.quanPingXRat = view.width / DESIGN_WIDTH;
    this.quanPingYRat = view.height / DESIGN_HEIGHT;
  }

  layer(name: ContentEnum): Node {
    const layer = this.uiParent.getChildByName(name);
    if (!layer) throw new Error(`缺少Node:${name}`);
    return layer;
  }

  /** The screen if it exists, shown or hidden; null if it was never created or has been destroyed. */
  find<Name extends ScreenName>(name: Name): Screens[Name] | null {
    return (this.mapUI.get(screenPath(name))?.getComponent(BaseUI) as Screens[Name] | undefined) ?? null;
  }

  /** Shows a screen, always asynchronously. A screen that is open already only comes to the top of its layer. */
  showUI<Name extends ScreenName>(
    name: Name,
    onShown?: ((screen: Screens[Name]) => void) | null,
    args: unknown = null,
    layer: ContentEnum = ContentEnum.UIContentTop,
  ): void {
    const show = (screen: Screens[Name]) => {
      screen.args = args;
      screen.node.active = true;
      screen.node.siblingIndex = -1;
      onShown?.(screen);
      App.EventManage.emit(EventMsgEnum.onUIShow);
    };
    this.preloadUI(name, show, layer);
  }

  /** Creates a screen without showing it. From then on `find` returns it, which other screens may read as "in use". */
  preloadUI<Name extends ScreenName>(
    name: Name,
    onMade?: ((screen: Screens[Name]) => void) | null,
    layer: ContentEnum = ContentEnum.UIContentTop,
  ): void {
    this.getUIPrefab(screenPath(name), layer, () => onMade?.(this.find(name)!));
  }

  /**
   * Calls back, asynchronously, with the screen's node. A new node is inactive; a cached one stays in its first layer.
   */
  getUIPrefab(path: PrefabPath, layer: ContentEnum, onReady: (node: Node) => void): void {
    void LoadManage.insist(() => LoadManage.loadPrefab(path)).then((prefab) =>
      guarded(`the screen ${path}`, () => onReady(this.mapUI.get(path) ?? this.create(path, prefab, layer))),
    );
  }

  /** Loads a screen's files without creating the screen. */
  loadFiles(name: ScreenName): Promise<PrefabAsset> {
    return LoadManage.loadPrefab(screenPath(name));
  }

  /** Loads the files of screens that may soon be needed. A failure is handled when the screen is shown. */
  prefetch(...names: ScreenName[]): void {
    void Promise.allSettled(names.map((name) => this.loadFiles(name)));
  }

  hidUI(name: ScreenName, destroy = true): void {
    const node = this.mapUI.get(screenPath(name));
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

  // Not used by any screen yet: for a background without `FillWidth`, and for a screen that waits until it is on top.
  /** Sizes a background, keeping its aspect ratio, so that it just covers the design area. */
  setQuanPing(node: Node): void {
    const factor = Math.max(this.finalW / node.width, this.finalH / node.height);
    node.setSize(node.width * factor, node.height * factor);
  }
  getUrlByClass(type: { readonly UIUrl: string }): string {
    return type.UIUrl;
  }
  /** True if nothing covers the screen. Any open screen of the default layer counts as cover, including this one. */
  getUiIsTop(name: ScreenName): boolean {
    const node = this.mapUI.get(screenPath(name));
    if (!node?.parent || this.layer(ContentEnum.UIContentTop).children.some((screen) => screen.active)) return false;
    return !node.parent.children.slice(node.siblingIndex + 1).some((screen) => screen.active);
  }

  private create(path: PrefabPath, prefab: PrefabAsset, layer: ContentEnum): Node {
    console.log(path + '++++');
    const node = instantiate(prefab);
    node.active = false;
    this.mapUI.set(path, node);
    this.layer(layer).addChild(node);
    node.requireComponent(BaseUI).onCreat();
    return node;
  }
}
