import { instantiate, type Node, type Point, type Prefab, type PrefabAsset, type Tween } from '#engine';
import { AppEvent } from '../core/AppEvent';
import { appProxy } from '../core/appProxy';
import { EventManager } from '../core/EventManager';
import { Logger } from '../core/Logger';
import { UICacheMode } from '../core/UICacheMode';
import { rootNode, RootOrder } from './AppBase';
import type { AssetAddress, BundleName } from './assetPaths';
import { BlockInputManager } from './BlockInputManager';
import { fullScreenNode } from './fullScreenNode';
import { PopupBase } from './PopupBase';
import { TipUtil } from './TipUtil';
import { loadView, missedItsScene, NAMELESS, viewKey, type ViewOptions } from './viewRequest';

export interface PopupShowOptions extends ViewOptions {
  /** Popups of higher priority are shown on top. Defaults to 0. */
  priority?: number;
  /** The point that the popup moves to while it hides. */
  closePosition?: Point;
  /** Keep the popups below active. */
  keep?: boolean;
}

interface Request extends PopupShowOptions {
  readonly key: string;
  readonly priority: number;
  readonly scene: string;
  /** The request's sequence number. */
  readonly serial: number;
}

const logError = (error: unknown) => Logger.error(error);

function popupFrom(prefab: Prefab | PrefabAsset): PopupBase {
  const node = instantiate(prefab);
  const popup = node.getComponent(PopupBase);
  if (popup) return popup;
  node.destroy();
  throw new Error('请将Popup继承PopupBase');
}

/** The stack of popups, ordered by priority. Touches are blocked from `show` until the show animation ends. */
export class PopupManager {
  private static _instance: PopupManager | null = null;
  static get instance(): PopupManager {
    return (this._instance ??= new PopupManager());
  }

  /** The template of the `CUSTOM` show animation. */
  globalAnim: Tween<Node> | null = null;

  private _popupNode: Node | null = null;
  /** Bottom first. */
  private readonly _popups: Request[] = [];
  /** Pending requests: from `show` until the popup is fully shown or is waiting in the stack. */
  private readonly _showOptions = new Set<Request>();
  /** The request that is to be shown on top. */
  private _curOption: Request | null = null;
  /** The popups in the stack and those kept by `AWAY`. Removed popups are set to null, to keep the key order. */
  private readonly _cacheNodeMap = new Map<string, PopupBase | null>();
  private readonly _cachePrefabMap = new Map<string, PrefabAsset>();
  private _requests = 0;

  /** The keys of the stack, bottom first. */
  get popups(): string[] {
    return this._popups.map(({ key }) => key);
  }

  init(): void {
    this._popupNode = rootNode.addChild(fullScreenNode('PopupNode', RootOrder.POPUPS));
    EventManager.instance.on(AppEvent.SCENE_CHANGED, this._checkPopup, this);
  }

  /** With a cached node or a loaded prefab, the show animation starts synchronously. */
  show<Bundle extends BundleName>(options: PopupShowOptions & Partial<AssetAddress<Bundle>>): void {
    if (!this._popupNode) throw new Error('请先初始化PopupManager');
    const key = viewKey(options);
    if (!key) throw new Error(NAMELESS);
    if (this.has(key) || this._pendingFor(key)) return Logger.warn('弹框', key, '正在展示');

    const priority = options.priority ?? 0;
    const request = { ...options, key, priority, scene: appProxy.curScene, serial: ++this._requests };
    if ([...this._showOptions].every((other) => other.priority <= priority)) this._curOption = request;
    this._showOptions.add(request);
    BlockInputManager.instance.popupBlockInputNum = 1;
    this.dealShow(request).catch((error: unknown) => {
      // One of the popup's hooks threw: remove the half-built popup and unblock the input.
      Logger.error(error);
      if (this._popups.includes(request)) this.remove(key, UICacheMode.ONCE, false);
      this.completeOption(request);
    });
  }

  /** Removes the popup from the stack, or cancels its pending request. `mode` defaults to the popup's `cacheMode`. */
  remove(key: string, mode?: UICacheMode, anim = true): void {
    if (!this.has(key)) {
      const request = this._pendingFor(key);
      if (request) this._showOptions.delete(request);
      return;
    }
    const wasTop = key === this.getCurrentName();
    this.hidePopup(key, mode, anim);
    if (!wasTop) return;
    this.showLast();
    EventManager.instance.emit(AppEvent.POPUP_CHANGED);
  }

  has(key: string): boolean {
    return this._popups.some((request) => request.key === key);
  }

  getCurrentName(): string | null {
    return this._popups.at(-1)?.key ?? null;
  }

  getPopup(key: string | null): Node | null {
    return key === null ? null : (this._cacheNodeMap.get(key)?.node ?? null);
  }

  // Not used by any screen yet: for a screen that closes all popups, or looks into the top one.
  removeAll(mode?: UICacheMode, anim = false): void {
    this._showOptions.clear();
    const top = this.getCurrentName();
    const others = [...this._cacheNodeMap].filter(([key, popup]) => popup && key !== top);
    // Unstack the covered popups first, so that none is shown when the top one is removed.
    this._popups.splice(0, this._popups.length - 1);
    for (const [key] of others) this.hidePopup(key, mode, false);
    if (top) this.remove(top, mode, anim);
    else EventManager.instance.emit(AppEvent.POPUP_CHANGED);
    this._releaseInputIfIdle();
  }
  getCurrentPopup(): Node | null {
    return this.getPopup(this.getCurrentName());
  }

  private _pendingFor(key: string): Request | undefined {
    return [...this._showOptions].find((request) => request.key === key);
  }

  private async dealShow(request: Request): Promise<void> {
    const { key } = request;
    const kept = this._cacheNodeMap.get(key);
    if (kept) return this.dealPopup(kept, request);
    const prefab = request.prefab ?? this._cachePrefabMap.get(key);
    if (prefab) return this.dealPopup(popupFrom(prefab), request);

    const asset = await loadView(request, TipUtil.TYPE_POPUP);
    if (asset && this.has(key)) Logger.warn('弹框', key, '已被展示');
    if (!asset || !this._showOptions.has(request)) return this.completeOption(request);
    const popup = popupFrom(asset);
    if (missedItsScene(popup, request.scene)) {
      popup.node.destroy();
      return this.completeOption(request);
    }
    this._cachePrefabMap.set(key, asset.addRef());
    return this.dealPopup(popup, request);
  }

  private async dealPopup(popup: PopupBase, request: Request): Promise<void> {
    this._cacheNodeMap.set(request.key, popup);
    this._insert(popup, request);
    // The popup's `init` may have removed it.
    if (!this._popups.includes(request)) return;
    if (request === this._curOption && request === this._popups.at(-1)) return this.showPopup(popup, request);
    popup.node.active = false;
    this.completeOption(request);
  }

  private async showPopup(popup: PopupBase, request: Request): Promise<void> {
    if (!request.keep) this._coverBelow(popup);
    const shown = popup._show();
    EventManager.instance.emit(AppEvent.POPUP_CHANGED);
    await shown.catch(logError);
    this.completeOption(request);
  }

  /** Among equal priorities the later request goes on top, whichever load finishes first. */
  private _insert(popup: PopupBase, request: Request): void {
    this._popups.push(request);
    this._popups.sort((a, b) => a.priority - b.priority || a.serial - b.serial);
    const { node } = popup;
    node.zIndex = request.priority;
    node.parent = this._popupNode;
    const above = this.getPopup(this._popups[this._popups.indexOf(request) + 1]?.key ?? null);
    node.siblingIndex = above?.siblingIndex ?? -1;
    popup._init(this, request.key, request.closePosition, request.params);
  }

  private _coverBelow(top: PopupBase): void {
    for (const { key } of this._popups) {
      const popup = this._cacheNodeMap.get(key);
      if (popup && popup !== top && !popup.keepPopup) popup.node.active = false;
    }
  }

  private completeOption(request: Request): void {
    this._showOptions.delete(request);
    this._releaseInputIfIdle();
    // Also after the last pending request: `_curOption` may have failed before the others had loaded.
    if (request === this._curOption || this._showOptions.size === 0) this.showLast();
  }

  private _releaseInputIfIdle(): void {
    if (this._showOptions.size === 0) BlockInputManager.instance.popupBlockInputNum = 0;
  }

  /** Reactivates the top popup, and plays its show if it has never been shown. */
  private showLast(): void {
    const popup = this._cacheNodeMap.get(this.getCurrentName() ?? '');
    if (!popup || popup.node.active) return;
    popup.node.active = true;
    if (!popup._isShow) popup._show().catch(logError);
  }

  private hidePopup(key: string, askedMode: UICacheMode | undefined, anim: boolean): void {
    const popup = this._cacheNodeMap.get(key);
    if (this.has(key)) this._popups.splice(this.popups.indexOf(key), 1);
    if (!popup) return Logger.warn(key, '已被销毁');
    const { node } = popup;
    const mode = askedMode ?? popup.cacheMode;
    const released = mode === UICacheMode.ONCE ? this._cachePrefabMap.get(key) : undefined;
    if (mode !== UICacheMode.AWAY) this._cacheNodeMap.set(key, null);
    if (released) this._cachePrefabMap.delete(key);

    const unfinished = this._pendingFor(key);
    if (unfinished) this.completeOption(unfinished);

    const removeNode = () => {
      if (mode !== UICacheMode.AWAY) node.destroy();
      else if (!this.has(key)) node.removeFromParent();
      released?.decRef();
    };
    const hidden = node.activeInHierarchy ? popup._hide(anim).catch(logError) : null;
    if (hidden && anim) void hidden.then(removeNode);
    else removeNode();
  }

  private _checkPopup(): void {
    for (const [key, popup] of Array.from(this._cacheNodeMap)) if (popup?.onlyScene && this.has(key)) this.remove(key);
  }
}
