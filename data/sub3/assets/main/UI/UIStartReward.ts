import { stopTweens, tween } from '#engine';
import { App } from '../Core/App';
import type { ButtonName } from '../Core/ButtonName';
import { ui } from '../Core/ui';
import { PropEnum } from '../Game/props';
import type { RewardBox } from '../Game/widgets/RewardBox';
import { AdManage } from '../SDK/AdManage';
import { getRadomEle } from '../Tool/chance';
import { auto_UIStartReward } from '../zAuto/UI/extraScreens';

const COINS = 50;
const PROPS = [PropEnum.refresh, PropEnum.hint, PropEnum.addAiXin];

/** Offers some coins and a random prop for a video. */
export class UIStartReward extends ui('UIStartReward', auto_UIStartReward) {
  rewardBox!: RewardBox;

  override onEnable(): void {
    super.onEnable();
    this.rewardBox.initReward({ coin: COINS, props: { [getRadomEle(PROPS)]: 1 } });
    for (const button of this.ui.nod_adBtn.children) button.scale = 0;
  }

  override onOAOver(): void {
    this.rewardBox.openBox(() => this.showButtons());
  }

  override onClick(name: ButtonName): void {
    if (name === 'btn_no') this.doClose();
    else if (name === 'btn_ad') AdManage.showRewardAd('', () => this.onReward());
  }

  private showButtons(): void {
    this.ui.nod_adBtn.children.forEach((button, place) => {
      stopTweens(button);
      tween(button)
        .delay(0.1 * place)
        .to(0.35, { scale: 1 }, { easing: 'backOut' })
        .start();
    });
  }

  private onReward(): void {
    this.rewardBox.getReward();
    this.doClose(() => App.UIManage.find('UIGame')?.refreshProp());
  }
}
