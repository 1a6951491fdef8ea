// Not used by any screen yet: for the host's banner and custom ads, which share it.

import { TRANSFORM_CHANGED, TransformBit, Widget } from '#engine';
import type { PlacedAd, ScreenRect } from '../host/AdApi';
import { screenRectOf } from '../host/screenRect';
import { TimerManager } from '../time/TimerManager';
import { ComponentBase } from '../ui/ComponentBase';

/** Lays a platform ad over this node. The ad shows, hides and moves with the node, but is never resized. */
export abstract class AdComponentBase extends ComponentBase {
  /** Milliseconds from `start` to `initView`. */
  delay = 0;
  /** Index into the configured ad unit ids. */
  adId = 0;
  protected ad: PlacedAd | null = null;

  override onLoad(): void {
    super.onLoad();
    this.node.on(TRANSFORM_CHANGED, this.onTransformChanged, this);
  }

  override start(): void {
    super.start();
    // A closure per instance: `TimerManager` identifies timers by callback, so a shared method would be one timer.
    TimerManager.instance.scheduleOnce(() => this.initView(), this, this.delay);
  }

  override onEnable(): void {
    super.onEnable();
    if (this.ad) this.showAd(this.ad);
  }

  override onDisable(): void {
    super.onDisable();
    this.ad?.hide();
  }

  getStyle(updateWidget = false): ScreenRect {
    if (updateWidget) this.getComponent(Widget)?.updateAlignment();
    const { left, top, width, height } = screenRectOf(this.node);
    return { left: Math.ceil(left), top: Math.ceil(top), width: Math.ceil(width), height: Math.ceil(height) };
  }

  initView(): void {
    this.ad = this.obtainAd(this.getStyle(true));
    if (this.ad && this.node.activeInHierarchy) this.showAd(this.ad);
  }

  updateView(): void {
    if (!this.ad?.style) return;
    const { left, top } = this.getStyle();
    Object.assign(this.ad.style, { top, left });
  }

  protected abstract obtainAd(style: ScreenRect): PlacedAd | null;

  /** Called after each successful show. */
  protected onShown(): void {}

  private showAd(ad: PlacedAd): void {
    Promise.resolve(ad.show()).then(
      () => this.onShown(),
      () => {},
    );
  }

  onTransformChanged(kind: number): void {
    if (kind === TransformBit.POSITION) this.updateView();
  }
}
