import { App } from '../Core/App';
import type { ButtonName } from '../Core/ButtonName';
import { ui } from '../Core/ui';
import { PROP_COUNTERS, PropEnum } from '../Game/props';
import { AdManage } from '../SDK/AdManage';
import { auto_UIAddTool } from '../zAuto/UI/extraScreens';

export interface ToolOffer {
  toolType: PropEnum;
}

/** Offers one prop for a video. Its `args` are a `ToolOffer`. */
export class UIAddTool extends ui('UIAddTool', auto_UIAddTool) {
  argData: ToolOffer = { toolType: PropEnum.refresh };

  override onEnable(): void {
    super.onEnable();
    const { toolType } = (this.argData = this.args as ToolOffer);
    this.ui.nod_toolParent.children.forEach((offer, prop) => (offer.active = prop === toolType));
    this.ui.btn_AdGet.node.active = toolType !== PropEnum.hint || App.gameData.firstTipFree;
    this.ui.btn_ShareGet.node.active = false;
  }

  override onClick(name: ButtonName): void {
    const { toolType } = this.argData;
    if (name === 'btnClose') this.doClose();
    else if (name === 'btn_AdGet') AdManage.showRewardAd('', () => this.onReward(toolType));
  }

  private onReward(prop: PropEnum): void {
    App.gameData[PROP_COUNTERS[prop]]++;
    this.doClose(() => App.UIManage.find('UIGame')?.refreshPropOne(prop, true));
  }
}
