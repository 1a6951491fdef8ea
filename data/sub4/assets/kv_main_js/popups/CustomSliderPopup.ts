import type { Label } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import { ServerManager } from '../../QoC/ServerManager';
import { userData } from '../../QoC/UserData';
import { SliderPopup } from '../../QoLibs/platform/SliderPopup';

/** Pays the day's coins for entering the game from the host's sidebar. */
export class CustomSliderPopup extends SliderPopup {
  rewardLabel!: Label;

  override init(): void {
    this.rewardLabel.text = `金币+${GameConfig.basic.sliderReward ?? 0}`;
  }

  protected override async getReward(): Promise<void> {
    userData.coin = (await ServerManager.instance.sliderReward()).coin;
  }
}
