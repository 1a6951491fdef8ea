import { ViewAdType } from '../ads/AdProxy';
import { AppEvent } from '../core/AppEvent';
import { EventManager } from '../core/EventManager';
import { UICacheMode } from '../core/UICacheMode';
import { reportToHost } from '../host/reportToHost';
import { ReportUtil } from '../report/ReportUtil';
import { ComponentBase } from './ComponentBase';
import { fullScreenNode } from './fullScreenNode';
import type { LayerManager } from './LayerManager';

/** The root component of a full-screen view. `LayerManager` shows and removes it. */
export class LayerBase<Params = unknown> extends ComponentBase {
  /** Blocks touches to everything beneath the layer. */
  blockInput = true;
  /** Remove the layer when the scene changes. */
  onlyScene = true;
  cacheMode = UICacheMode.ONCE;
  /** Not used by any screen yet: for the host's ads beside the layer. */
  viewAdType = ViewAdType.NONE;
  private manager: LayerManager | null = null;
  private _layerName = '';

  /** Not used by any screen yet: for a layer that must know its key. */
  get layerName(): string {
    return this._layerName;
  }

  override onLoad(): void {
    super.onLoad();
    this.node.addChild(fullScreenNode('BgNode', -1, { blocksInput: this.blockInput }));
  }

  /** Called with the `params` of every `LayerManager.show`. */
  init(_params: Params): void {}
  onShow(): void {}
  onHide(): void {}

  /** Not used by any screen yet: for a layer with a button that closes it. */
  remove(): void {
    this.manager?.remove(this._layerName, this.cacheMode);
  }

  _init(manager: LayerManager, key: string, params: Params): void {
    this.manager = manager;
    this._layerName = key;
    this.init(params);
  }

  _show(): void {
    reportToHost('onPageStart', this._layerName);
    ReportUtil.lastEvent('layer', this._layerName);
    EventManager.instance.emit(AppEvent.LAYER_SHOW, this._layerName);
    this.onShow();
  }

  _hide(): void {
    reportToHost('onPageEnd', this._layerName);
    this.onHide();
    EventManager.instance.emit(AppEvent.LAYER_HIDE, this._layerName);
  }
}
