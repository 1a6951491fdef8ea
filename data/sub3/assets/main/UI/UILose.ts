import { Label, type Skeleton, tween } from '#engine';
import { App } from '../Core/App';
import { Mp3Enum } from '../Core/AudioManage';
import type { ButtonName } from '../Core/ButtonName';
import { openPopup } from '../Core/openPopup';
import { ui } from '../Core/ui';
import { figureOf } from '../Game/level/figures';
import { AdManage } from '../SDK/AdManage';
import { showChatBanner, showChatInterstitial } from '../SDK/screenAds';
import { levelEvent } from '../SDK/varn/levelEvent';
import { auto_UILose } from '../zAuto/UI/screens';

export class UILose extends ui('UILose', auto_UILose) {
  /** The title banner. */
  sp!: Skeleton;
  figure!: Skeleton;

  override onEnable(): void {
    super.onEnable();
    AdManage.ADProxy.FB?.SubscribeBotAsync();
    this.ui.lab_today.text = `已挑战${App.gameData.levelRetry}次`;
    const sign = this.ui.lab_today.node.parent!;
    sign.scale = 0;
    tween(sign).delay(0.35).to(0.25, { scale: 1 }, { easing: 'backOut' }).start();
    const isChallenge = App.UIManage.find('UIGame')?.isChallenge;
    this.ui.btn_ok.getComponentInChildren(Label)!.text = isChallenge ? '返回日历' : '返回主页';
    this.sp.set('kong');
    this.scheduleOnce(() => {
      this.sp.set('shibai1');
      this.sp.queue('shibai2', true);
    }, 0.2);
    if (App.gameData.curLevel > 1) showChatInterstitial('失败插屏显示_');
    showChatBanner('失败页显示Banner_');
    this.figure.figure = figureOf(App.GameManage.mapmgr!.level.bottomPlayer);
    this.figure.timeScale = 0;
    this.figure.set('die_jiesuan', true);
  }

  override onOAOver(): void {
    App.AudioManage.playSound(Mp3Enum.lose);
    this.figure.timeScale = 1;
    App.UIManage.find('UIGame')?.clear();
  }

  override onClick(name: ButtonName): void {
    if (this.isClosing) return;
    if (name === 'btn_ok') {
      levelEvent('失败点击退出_');
      // Stays until the next screen has faded in over it, and is then destroyed: the lost board must not show again.
      this.isClosing = true;
      const playScreen = App.UIManage.find('UIGame');
      playScreen?.leave(playScreen.isChallenge ? 'UIDailyChallenge' : 'UIMenu');
    } else if (name === 'btn_replay') {
      this.tryAgain();
    } else if (name === 'btn_share') {
      AdManage.ADProxy.share();
      levelEvent('失败分享_');
    }
  }

  private tryAgain(): void {
    if (!App.GameManage.spendLife()) return void openPopup('UILife');
    levelEvent('失败界面点击重新开始_');
    App.gameData.levelRetry++;
    this.doClose(() => App.UIManage.find('UIGame')?.replay());
  }
}
