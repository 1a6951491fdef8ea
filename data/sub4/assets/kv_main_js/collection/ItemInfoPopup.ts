import { SoundsName } from '../../QoC/SoundsName';
import { AudioManager } from '../../QoLibs/audio/AudioManager';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { CollectionPopup } from './CollectionPopup';

export interface ItemInfoParams {
  /** Runs after an upgrade. */
  callback?: () => void;
}

/** The detail popup of a card or skill. An action that succeeds closes it, so each opening acts at most once. */
export abstract class ItemInfoPopup<Params extends ItemInfoParams> extends CollectionPopup<Params> {
  private _callback?: () => void;
  private _acted = false;

  override init(params: Params): void {
    this._callback = params.callback;
  }

  /** True if the action succeeded. What it throws is shown in the toast, and the popup stays open. */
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

  /** `raise` calls the upgrade's operation, which refuses the top level and too few copies, and copies its answer. */
  protected async upgrade(raise: () => Promise<void>): Promise<void> {
    if (!(await this.act(raise))) return;
    this._callback?.();
    AudioManager.instance.playEffect({ path: SoundsName.BTN_UPGRADE });
  }
}
