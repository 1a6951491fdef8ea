// Not used by any screen yet: for entering games within this game.

import { localError, toErrorRecord } from '../core/CustomError';
import { QoHttp } from '../net/QoHttp';
import type { AssetAddress, SceneName } from '../ui/assetPaths';
import { LayerManager, type LayerShowOptions } from '../ui/LayerManager';
import { PopupManager, type PopupShowOptions } from '../ui/PopupManager';
import { SceneManager } from '../ui/SceneManager';
import { TipUtil } from '../ui/TipUtil';
import { viewKey } from '../ui/viewRequest';

export const SubGameView = { LAYER: 0, SCENE: 1, POPUP: 2 } as const;

export interface SubGameEntry {
  gameType: string;
  uiType: (typeof SubGameView)[keyof typeof SubGameView];
  path: string;
  bundleName: string;
}

/** For games that host sub-games: enters and leaves them, one at a time. */
export class BaseSubGameUtil {
  private static _current: SubGameEntry | null = null;

  static get curGameType(): string | null {
    return this._current?.gameType ?? null;
  }

  static async enterGame(entry: SubGameEntry): Promise<void> {
    if (this._current) return TipUtil.showErrorToast(localError('正在进入游戏中'));
    this._current = entry;
    const { gameType, uiType, path, bundleName } = entry;
    const address = { path, bundleName } as AssetAddress;
    if (uiType === SubGameView.POPUP) return PopupManager.instance.show(address);
    if (uiType === SubGameView.SCENE) return SceneManager.instance.runScene(path as SceneName, address.bundleName);
    try {
      const shown = LayerManager.instance.show(address);
      QoHttp.instance.reportEventData(`game_enter_${gameType}`, 1, 1);
      await shown;
    } catch (error) {
      TipUtil.showErrorToast(toErrorRecord(error, '进入游戏失败'));
    }
    // A layer that failed to load never calls `leaveGame`, so clear `_current` here.
    if (this._current === entry && !LayerManager.instance.has(viewKey(entry) ?? '')) this._current = null;
  }

  /** A sub-game shown as a popup must close itself. */
  static leaveGame(gameType: string): void {
    if (this._current?.gameType !== gameType) return;
    const { uiType } = this._current;
    this._current = null;
    if (uiType === SubGameView.SCENE) SceneManager.instance.backScene();
    else if (uiType === SubGameView.LAYER) LayerManager.instance.back();
  }

  static showPopup(options: PopupShowOptions & Partial<AssetAddress>): boolean {
    PopupManager.instance.show(options);
    return true;
  }

  static showLayer(options: LayerShowOptions & Partial<AssetAddress>): boolean {
    void LayerManager.instance.show(options);
    return true;
  }

  // Hooks for the hosting game to replace.
  static loadComplete(_info: unknown): void {}
  static reportEvent(_gameType: unknown, _name: unknown, _data: unknown): void {}
}
