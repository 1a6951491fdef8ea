import { inTime } from '#engine';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { Logger } from '../../QoLibs/core/Logger';
import type { AssetAddress, BundleName } from '../../QoLibs/ui/assetPaths';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { gameMgr } from '../core/GameManager';

/**
 * Pauses the battle and shows a popup, which must resume it however it closes: by `PAUSE_UI_CLOSE`, or by a callback
 * that calls `resumeGame`. If the popup fails to load, the battle resumes at once.
 */
export async function pauseForPopup<Bundle extends BundleName>(
  popup: AssetAddress<Bundle> & { params?: unknown },
): Promise<void> {
  const battle = gameMgr;
  // Giving up after the end would turn a win into a loss. With two popups open, closing one would resume the battle.
  if (battle.isEnd || battle.pause) return;
  battle.pauseGame();
  try {
    await inTime(ResUtil.loadAsset(popup));
    // An attack that was already under way may have ended the battle: the popup would cover its result.
    if (battle.isValid && !battle.isEnd) PopupManager.instance.show(popup);
  } catch (error) {
    Logger.error(popup.path, error);
    ToastMgr.instance.showToast(ResUtil.LOAD_FAILED);
    if (battle.isValid) battle.resumeGame();
  }
}
