import type { Label } from '#engine';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { GameConfig } from '../../QoC/GameConfig';
import { ServerManager } from '../../QoC/ServerManager';
import { userData } from '../../QoC/UserData';
import { toErrorRecord } from '../../QoLibs/core/CustomError';
import { SliderPopup } from '../../QoLibs/platform/SliderPopup';

/** Pays the day's coins for entering the game from the host's sidebar. */
export class CustomSliderPopup extends SliderPopup {
  rewardLabel!: Label;

  override init(): void {
    this.rewardLabel.text = `金币+${GameConfig.basic.sliderReward ?? 0}`;
  }

  protected override async getReward(): Promise<void> {
    try {
      userData.takeOver(await ServerManager.instance.sliderReward());
    } catch (error) {
      ToastMgr.instance.showToast(toErrorRecord(error, '领取失败'));
    }
  }
}
