import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import type { RecordChange } from '../../QoC/record/GameRecord';
import { SoundsName } from '../../QoC/SoundsName';
import { userData } from '../../QoC/UserData';
import { AudioManager } from '../../QoLibs/audio/AudioManager';
import { CollectionPopup } from './CollectionPopup';

export interface ItemInfoParams {
  /** Runs after an upgrade. */
  callback?: () => void;
}

/** The detail popup of a card or skill. A successful action closes the popup, so each opening acts at most once. */
export abstract class ItemInfoPopup<Params extends ItemInfoParams> extends CollectionPopup<Params> {
  private _callback?: () => void;
  private _acted = false;

  override init(params: Params): void {
    this._callback = params.callback;
  }

  /**
   * Runs `action` and closes the popup. If `action` throws, toasts the error, keeps the popup open and returns false.
   */
  protected async act(action: () => Promise<void>): Promise<boolean> {
    if (this._acted) return false;
    this._acted = true;
    try {
      await action();
    } catch (error) {
      ToastMgr.instance.showToast(error);
      return (this._acted = false);
    }
    this.removeUI();
    return true;
  }

  /** `raise` calls the upgrade operation, which refuses the top level or too few copies. */
  protected async upgrade(raise: () => Promise<RecordChange>): Promise<void> {
    const upgraded = await this.act(async () => {
      userData.takeOver(await raise());
      this._callback?.();
    });
    if (upgraded) AudioManager.instance.playEffect({ path: SoundsName.BTN_UPGRADE });
  }
}
