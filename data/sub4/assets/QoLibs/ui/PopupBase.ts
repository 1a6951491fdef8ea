import { Color, FILL, type Node, type Point, Sprite, stopTweens, type Tween, tween, Widget } from '#engine';
import { ViewAdType } from '../ads/AdProxy';
import { AppEvent } from '../core/AppEvent';
import { EventManager } from '../core/EventManager';
import { UICacheMode } from '../core/UICacheMode';
import { reportToHost } from '../host/reportToHost';
import { ReportUtil } from '../report/ReportUtil';
import { rootNode, RootOrder } from './AppBase';
import { ComponentBase } from './ComponentBase';
import { fullScreenNode } from './fullScreenNode';
import type { PopupManager } from './PopupManager';

export enum AnimType {
  NONE,
  SCALE,
  FADE,
  /** `PopupManager.globalAnim`, or the popup's own `customShowAnim`. */
  CUSTOM,
  SCALE_EASING,
}

const SEED_SCALE = 0.01;
/** The second tap of a double tap comes within this time. */
export const DOUBLE_TAP_SECONDS = 0.3;

const finish = (steps: Tween<Node>) => new Promise<void>((resolve) => steps.call(() => resolve()).start());

/** Where a popup is closed, a button that costs something or starts a battle may lie beneath. */
function ignoreDoubleTap(): void {
  const lid = rootNode.addChild(fullScreenNode('Lid', RootOrder.POPUPS, { blocksInput: true }));
  const lift = tween(lid)
    .delay(DOUBLE_TAP_SECONDS)
    .call(() => lid.destroy());
  // Starts counting a frame later, because the tap's own frame also counts the time before the tap.
  tween(lid)
    .call(() => lift.start())
    .start();
}

/** The root component of a popup: mask, animations and reports. `PopupManager` shows and hides it. */
export class PopupBase<Params = unknown> extends ComponentBase {
  /** Whether the mask swallows touches. */
  blockInput = true;
  bgColor = new Color(0, 0, 0, 200);
  hideAnim = true;
  animType = AnimType.SCALE_EASING;
  closeTime = 0.1;
  /** Not used by any screen yet: for the host's ads beside the popup. */
  viewAdType = ViewAdType.NONE;
  /** Stay active when another popup opens on top. */
  keepPopup = false;
  /** Remove the popup when the scene changes. */
  onlyScene = true;
  cacheMode = UICacheMode.ONCE;

  /** Whether the show has started, and finished, since the popup was put on the stack. */
  _isShow = false;
  _showComplete = false;
  private manager: PopupManager | null = null;
  private _popupName = '';
  private _closePosition: Point | null = null;
  private _mask!: Sprite;
  private _closing = false;

  /** Not used by any screen yet: for a popup that must know its key. */
  get popupName(): string {
    return this._popupName;
  }

  get closing(): boolean {
    return this._closing;
  }

  override onLoad(): void {
    super.onLoad();
    if (!this.getComponent(Widget)) this.node.addComponent(Widget, FILL);
    const mask = this.node.addChild(fullScreenNode('BgNode', -1, { blocksInput: this.blockInput }));
    this._mask = mask.addComponent(Sprite, { fit: 'stretch', frame: 'white', color: this.bgColor });
  }

  /** Called with the request's `params`, before the popup shows. */
  init(_params: Params): void {}
  /** Called after the show animation. */
  onShow(): void {}
  /** Called before the hide animation. */
  onHide(): void {}

  removeUI(): void {
    // A closing popup's key may already belong to a new popup, which must not be removed.
    if (!this.closing) this.manager?.remove(this._popupName, this.cacheMode);
  }

  /** Restores the mask's scale once the show animation has ended. */
  protected updateAlignment(): void {
    this.getComponent(Widget)?.updateAlignment();
    this._mask.node.scale = 1;
  }

  protected customShowAnim(): Promise<void> | null {
    const steps = this.manager?.globalAnim;
    return steps ? finish(steps.clone(this.node)) : null;
  }

  /** Also resets a popup that is reused from the cache. */
  _init(manager: PopupManager, key: string, closePosition: Point | undefined, params: Params): void {
    this.manager = manager;
    this._popupName = key;
    this._closePosition = closePosition ?? null;
    this._isShow = this._showComplete = this._closing = false;
    this._mask.enabled = true;
    stopTweens(this.node);
    this.node.scale = 1;
    this.node.opacity = 255;
    this.init(params);
  }

  /** Never resolves if `_hide` interrupts the animation. */
  async _show(): Promise<void> {
    this._isShow = true;
    reportToHost('onPageStart', this._popupName);
    ReportUtil.lastEvent('ui', this._popupName);
    EventManager.instance.emit(AppEvent.POPUP_SHOW, this._popupName);
    this.node.active = true;
    stopTweens(this.node);
    this.node.setPosition(0, 0);
    // Enlarge the mask so that it covers the screen while the popup is still at `SEED_SCALE`.
    this._mask.node.scale = 2 / SEED_SCALE;
    const animation = this._startShowAnimation();
    if (animation) await animation;
    this._showComplete = true;
    this.updateAlignment();
    this.onShow();
  }

  async _hide(anim = true): Promise<void> {
    this._closing = true;
    if (anim) ignoreDoubleTap();
    reportToHost('onPageEnd', this._popupName);
    EventManager.instance.emit(AppEvent.POPUP_HIDE, this._popupName);
    this.onHide();
    stopTweens(this.node);
    if (!anim || !this.hideAnim || this.animType === AnimType.NONE) {
      this.node.active = false;
      return;
    }
    if (this._closePosition) tween(this.node).to(this.closeTime, { position: this._closePosition }).start();
    const fades = this.animType === AnimType.FADE;
    this._mask.enabled = fades;
    await finish(
      tween(this.node)
        .to(this.closeTime, fades ? { opacity: 0 } : { scale: 0 })
        .set({ active: false }),
    );
  }

  private _startShowAnimation(): Promise<void> | null {
    const { node } = this;
    switch (this.animType) {
      case AnimType.NONE:
        return null;
      case AnimType.CUSTOM:
        return this.customShowAnim();
      case AnimType.FADE:
        node.opacity = 0;
        return finish(tween(node).to(0.25, { opacity: 255 }));
      case AnimType.SCALE:
        node.scale = SEED_SCALE;
        return finish(tween(node).to(0.2, { scale: 1.1 }).to(0.05, { scale: 1 }));
      case AnimType.SCALE_EASING:
        node.scale = SEED_SCALE;
        return finish(tween(node).to(0.35, { scale: 1 }, { easing: 'backOut' }));
    }
  }
}
