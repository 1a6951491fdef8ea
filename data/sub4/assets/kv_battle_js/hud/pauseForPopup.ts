import { ToastMgr } from '../../kv_main_js/ToastMgr';
import { Logger } from '../../QoLibs/core/Logger';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { gameMgr } from '../core/GameManager';

/** Halts the battle behind a popup, whose closing resumes it. If the popup can't be had, the battle goes on. */
export async function pauseForPopup(popup: { bundleName: string; path: string; params?: unknown }): Promise<void> {
  const battle = gameMgr;
  battle.pauseGame();
  try {
    await ResUtil.loadAsset(popup);
    if (battle.isValid) PopupManager.instance.show(popup);
  } catch (error) {
    Logger.error(popup.path, error);
    ToastMgr.instance.showToast('加载失败，请检查网络');
    if (battle.isValid) battle.resumeGame();
  }
}
