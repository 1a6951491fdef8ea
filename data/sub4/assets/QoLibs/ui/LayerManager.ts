import { guarded, instantiate, type Node, type Prefab, type PrefabAsset } from '#engine';
import { AppEvent } from '../core/AppEvent';
import { appProxy } from '../core/appProxy';
import { EventManager } from '../core/EventManager';
import { Logger } from '../core/Logger';
import { UICacheMode } from '../core/UICacheMode';
import { rootNode, RootOrder } from './AppBase';
import type { AssetAddress, BundleName } from './assetPaths';
import { fullScreenNode } from './fullScreenNode';
import { LayerBase } from './LayerBase';
import { TipUtil } from './TipUtil';
import { loadView, missedItsScene, NAMELESS, viewKey, type ViewOptions } from './viewRequest';

export type LayerShowOptions = ViewOptions;

function layerFrom(prefab: Prefab | PrefabAsset): LayerBase | null {
  const node = instantiate(prefab);
  const layer = node.getComponent(LayerBase);
  if (layer) return layer;
  node.destroy();
  Logger.error('请将Layer继承LayerBase');
  return null;
}

/**
 * The stack of full-screen views. Only the top layer is active. Layers are drawn above the scene and can outlive it.
 */
export class LayerManager {
  private static _instance: LayerManager | null = null;
  static get instance(): LayerManager {
    return (this._instance ??= new LayerManager());
  }

  private _layerNode: Node | null = null;
  /** Keys, bottom first. */
  private readonly _layers: string[] = [];
  /** The layers in the stack and those kept by `AWAY`. Removed layers are set to null, to keep the key order. */
  private readonly _cacheNodeMap = new Map<string, LayerBase | null>();
  private readonly _cachePrefabMap = new Map<string, PrefabAsset>();
  /** The pending request for each key that is loading. */
  private readonly _waitLayers = new Map<string, object>();

  init(): void {
    this._layerNode = rootNode.addChild(fullScreenNode('LayerNode', RootOrder.LAYERS));
    EventManager.instance.on(AppEvent.SCENE_CHANGED, this._checkLayer, this);
  }

  /** With a cached node or a loaded prefab, the layer is shown synchronously. */
  async show<Bundle extends BundleName>(options: LayerShowOptions & Partial<AssetAddress<Bundle>>): Promise<void> {
    if (!this._layerNode) throw new Error('请先初始化LayerManager');
    const key = viewKey(options);
    if (!key) return Logger.error(NAMELESS);
    if (key === this.getCurrentName()) return Logger.warn('该全屏层已经在最上层');
    if (this._waitLayers.has(key)) return Logger.warn('该层等待展示中...');

    const prefab = options.prefab ?? this._cachePrefabMap.get(key);
    const layer = this._cacheNodeMap.get(key) ?? (prefab ? layerFrom(prefab) : await this._load(key, options));
    if (!layer) return;
    this._cacheNodeMap.set(key, layer);
    this._push(key, layer);
    layer._init(this, key, options.params);
    layer._show();
    EventManager.instance.emit(AppEvent.LAYER_CHANGED);
  }

  /** `mode` defaults to the layer's `cacheMode`. Also cancels a pending load of `key`. */
  remove(key: string | null, mode?: UICacheMode): void {
    if (key === null) return;
    this._waitLayers.delete(key);
    if (key === this.getCurrentName()) {
      EventManager.instance.emit(AppEvent.LAYER_CHANGED);
      const below = this.getLayer(this._layers.at(-2) ?? null);
      if (below) below.active = true;
    }
    this._unstack(key);

    const layer = this._cacheNodeMap.get(key);
    mode ??= layer?.cacheMode ?? UICacheMode.ONCE;
    // Clear the cache before any hook runs, so that a `show` of the same key cannot reuse the dying node.
    if (layer && mode !== UICacheMode.AWAY) this._cacheNodeMap.set(key, null);
    if (layer?.isValid) {
      guarded(`hiding ${key}`, () => layer._hide());
      if (mode === UICacheMode.AWAY) layer.node.removeFromParent();
      else layer.node.destroy();
    }
    if (mode === UICacheMode.ONCE) {
      this._cachePrefabMap.get(key)?.decRef();
      this._cachePrefabMap.delete(key);
    }
  }

  back(): void {
    if (this._layers.length === 0) Logger.warn('已经没有层UI了');
    else this.remove(this.getCurrentName());
  }

  has(key: string): boolean {
    return this._layers.includes(key);
  }

  getCurrentName(): string | null {
    return this._layers.at(-1) ?? null;
  }

  getLayer(key: string | null): Node | null {
    return key === null ? null : (this._cacheNodeMap.get(key)?.node ?? null);
  }

  getCurrentLayer(): Node | null {
    return this.getLayer(this.getCurrentName());
  }

  /** Loads and caches the prefab and returns a new layer; null if the load failed or was cancelled. */
  private async _load(key: string, options: LayerShowOptions): Promise<LayerBase | null> {
    const request = { scene: appProxy.curScene };
    this._waitLayers.set(key, request);
    const asset = await loadView(options, TipUtil.TYPE_LAYER);
    if (this._waitLayers.get(key) !== request) return null;
    this._waitLayers.delete(key);
    const layer = asset && layerFrom(asset);
    if (!layer) return null;
    if (missedItsScene(layer, request.scene)) {
      layer.node.destroy();
      return null;
    }
    this._cachePrefabMap.set(key, asset.addRef());
    return layer;
  }

  private _push(key: string, { node }: LayerBase): void {
    this._unstack(key);
    const covered = this.getCurrentLayer();
    if (covered) covered.active = false;
    node.removeFromParent();
    node.active = true;
    this._layers.push(key);
    this._layerNode!.addChild(node);
  }

  private _unstack(key: string): void {
    if (this.has(key)) this._layers.splice(this._layers.indexOf(key), 1);
  }

  private _checkLayer(): void {
    for (const [key, layer] of Array.from(this._cacheNodeMap)) if (layer?.onlyScene) this.remove(key);
  }
}
