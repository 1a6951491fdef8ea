import { App } from '../Core/App';
import type { ButtonName } from '../Core/ButtonName';
import { ui } from '../Core/ui';
import { AdManage } from '../SDK/AdManage';
import { levelEvent } from '../SDK/varn/levelEvent';
import { VarnManage } from '../SDK/varn/VarnManage';
import { auto_UISet } from '../zAuto/UI/screens';
import { showFace } from './showFace';

/** The settings popup, which also serves as a level's pause screen. */
export class UISet extends ui('UISet', auto_UISet) {
  override onEnable(): void {
    const playScreen = App.UIManage.find('UIGame');
    playScreen?.mapMgr.freeze(true);
    this.refreshSwitches();
    super.onEnable();
    const inPlay = playScreen?.node.active ?? false;
    this.ui.btn_Home.node.active = inPlay;
    this.ui.btn_Share.node.active = !inPlay;
    this.ui.btn_share.node.active = this.ui.btn_friends.node.active = AdManage.ADProxy.FB !== undefined;
    this.ui.nod_tip.active = false;
    this.ui.lab_version.text = VarnManage.version;
  }

  override onClick(name: ButtonName): void {
    const playScreen = App.UIManage.find('UIGame');
    switch (name) {
      case 'btn_close':
        return this.doClose(() => playScreen?.mapMgr.freeze(false), true);
      case 'btn_Home':
        playScreen?.mapMgr.reclyBall();
        return this.doClose(() => {
          levelEvent('设置点击退出_');
          playScreen?.leave();
        });
      case 'btn_Share':
        AdManage.ADProxy.share();
        return VarnManage.onEvent('点击按钮分享');
      case 'btn_share':
        return AdManage.ADProxy.FB?.share();
      case 'btn_friends':
        return AdManage.ADProxy.FB?.onPlayWidthFriend();
      case 'btn_music':
        App.AudioManage.switchMusic();
        break;
      case 'btn_sound':
        App.AudioManage.switchSound();
        break;
      case 'btn_vibart':
        App.AudioManage.switchVibart();
        AdManage.vibrateShort();
    }
    this.refreshSwitches();
  }

  private refreshSwitches(): void {
    showFace(this.ui.btn_music, App.gameData.isMusicOn);
    showFace(this.ui.btn_sound, App.gameData.isSoundOn);
    showFace(this.ui.btn_vibart, App.gameData.isVibart);
  }
}
