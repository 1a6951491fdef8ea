import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { Logger } from '../../QoLibs/core/Logger';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { gameMgr } from '../core/GameManager';

/** Halts the battle behind a popup, whose closing resumes it. If the popup can't be had, the battle goes on. */
export async function pauseForPopup(popup: { bundleName: string; path: string; params?: unknown }): Promise<void> {
  const battle = gameMgr;
  // Giving up after the end would turn a victory into a loss; and of two popups the first to close would resume the battle.
  if (battle.isEnd || battle.pause) return;
  battle.pauseGame();
  try {
    await ResUtil.loadAsset(popup);
    if (battle.isValid) PopupManager.instance.show(popup);
  } catch (error) {
    Logger.error(popup.path, error);
    ToastMgr.instance.showToast(ResUtil.LOAD_FAILED);
    if (battle.isValid) battle.resumeGame();
  }
}
