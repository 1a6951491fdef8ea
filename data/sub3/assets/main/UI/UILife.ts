import type { Skeleton } from '#engine';
import { App } from '../Core/App';
import { Mp3Enum } from '../Core/AudioManage';
import type { ButtonName } from '../Core/ButtonName';
import { grantVideoLives } from '../Core/lives';
import { ui } from '../Core/ui';
import { figureOf } from '../Game/level/figures';
import { AdManage } from '../SDK/AdManage';
import { levelEvent } from '../SDK/varn/levelEvent';
import { auto_UILife } from '../zAuto/UI/screens';

/** The out-of-lives popup: a video gives three lives. */
export class UILife extends ui('UILife', auto_UILife) {
  figure!: Skeleton;

  override onEnable(): void {
    super.onEnable();
    const { configData, playLevel } = App.GameManage;
    this.figure.figure = figureOf(configData.level[playLevel].bottomPlayer);
    this.figure.set('die_jiesuan', true);
  }

  override onClick(name: ButtonName): void {
    if (name === 'btn_Ad') {
      AdManage.showRewardAd(
        '',
        () => this.onReward(),
        () => levelEvent('获取体力激励显示_'),
      );
    } else if (name === 'close') {
      this.doClose(() => App.UIManage.find('UIGame')?.leave(), true);
    }
  }

  private onReward(): void {
    grantVideoLives(App.gameData);
    App.AudioManage.playSound(Mp3Enum.xiaochu);
    this.doClose(null, true);
  }
}
