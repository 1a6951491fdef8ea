import { view, Widget } from '#engine';
import { qo } from '../host/qo';
import { TimerManager } from '../time/TimerManager';
import { ComponentBase } from '../ui/ComponentBase';

/** A height-to-width ratio above `TALL` or below `WIDE` means a screen with a notch. */
const TALL = 1.8;
const WIDE = 0.5;
const POLL_MS = 100;

/**
 * Widens the margins of the node's `Widget`, once, to clear the notch and the host's menu button. An edge that the widget
 * leaves free stays free.
 */
export class CustomWidget extends ComponentBase {
  static override readonly requires = [Widget];

  /** Keep clear of the status bar or notch. */
  bar = false;
  /** The margin becomes `barMargin` plus the inset, instead of growing by the inset. */
  customBarMargin = false;
  barMargin = 0;
  /** Keep below the menu button. */
  menuTop = false;
  customMenuMargin = false;
  menuMargin = 0;
  /** Keep left of the menu button. */
  menuRight = false;
  /** Seconds to wait before aligning. */
  delay = 0;
  /** Use the larger of the bar and menu offsets instead of their sum. */
  onlyTopMax = false;

  override onLoad(): void {
    super.onLoad();
    if (!this.bar && !this.menuTop && !this.menuRight && this.delay === 0) return;
    if (this._isCollapsed) this.checkAlignment();
    else if (this.delay === 0) this.updateAlignment();
    else TimerManager.instance.scheduleOnce(() => this.updateAlignment(), this, this.delay * 1000);
  }

  /** Not idempotent: every call adds to the margins again. */
  updateAlignment(): void {
    const widget = this.node.requireComponent(Widget);
    const { screenWidth, screenHeight, statusBarHeight, safeArea } = qo.getSystemInfoSync();
    const down = view.height / screenHeight;
    const across = view.width / screenWidth;
    const ratio = screenHeight / screenWidth;
    const inset = statusBarHeight || safeArea?.top || safeArea?.left || 0;
    const top = widget.top ?? 0;

    const barOffset = this.bar && ratio > TALL ? inset * down + (this.customBarMargin ? this.barMargin - top : 0) : 0;
    if (this.bar && ratio < WIDE && widget.left !== null)
      widget.left = inset * across + (this.customBarMargin ? this.barMargin : widget.left);

    const menu = qo.getMenuButtonRect();
    const menuOffset =
      menu && this.menuTop ? (menu.top + menu.height) * down + (this.customMenuMargin ? this.menuMargin - top : 0) : 0;
    if (menu && this.menuRight && widget.right !== null) widget.right += (menu.width + menu.right) * across;

    const offset = this.onlyTopMax ? Math.max(barOffset, menuOffset) : barOffset + menuOffset;
    if (widget.top !== null) widget.top += offset;
    widget.updateAlignment();
  }

  private get _isCollapsed(): boolean {
    return this.node.scaleX === 0 || this.node.scaleY === 0;
  }

  /** Polls with a new closure each time, because `TimerManager` identifies timers by callback. */
  private checkAlignment(): void {
    if (this._isCollapsed) TimerManager.instance.scheduleOnce(() => this.checkAlignment(), this, POLL_MS);
    else this.updateAlignment();
  }
}
