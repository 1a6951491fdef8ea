import type { Label, Node, Toggle } from '#engine';
import { BattleEvent } from '../../kv_res/BattleEvent';
import { HomeEvent } from '../../kv_res/HomeConst';
import { userData } from '../../QoC/UserData';
import { AudioManager } from '../../QoLibs/audio/AudioManager';
import { appProxy } from '../../QoLibs/core/appProxy';
import { EventManager } from '../../QoLibs/core/EventManager';
import { qo } from '../../QoLibs/host/qo';
import { loginProxy } from '../../QoLibs/net/loginProxy';
import { PopupBase } from '../../QoLibs/ui/PopupBase';
import { PopupManager } from '../../QoLibs/ui/PopupManager';

const BUILT_FOR_CHAT_PLATFORM = import.meta.env.VITE_WAR_PLATFORM === 'wx';

/** The settings. Every change is saved at once. */
export class SetupPopup extends PopupBase {
  music!: Toggle;
  effect!: Toggle;
  /** The bombard mode's protractor and aim line. */
  angel!: Toggle;
  uidLabel!: Label;
  btnAd!: Node;

  override init(): void {
    // Set the toggles without notifying, or a stored volume between 0 and 1 would be overwritten with 1.
    this.music.setIsCheckedWithoutNotify(AudioManager.instance.getBgmVolume() > 0);
    this.effect.setIsCheckedWithoutNotify(AudioManager.instance.getEffectVolume() > 0);
    this.angel.setIsCheckedWithoutNotify(userData.getAngelOpen() === 1);
    this.uidLabel.text = `版本:${appProxy.clientVersion}(${appProxy.clientCode})  UID:${loginProxy.userId}`;
    this.btnAd.active = BUILT_FOR_CHAT_PLATFORM;
  }

  onCheckMusic(): void {
    AudioManager.instance.setBgmVolume(Number(this.music.isChecked));
  }

  onCheckEffect(): void {
    AudioManager.instance.setEffectVolume(Number(this.effect.isChecked));
  }

  onCheckAngel(): void {
    userData.setAngelOpen(Number(this.angel.isChecked));
  }

  onBtnCopy(): void {
    qo.setClipboardData({ data: String(loginProxy.userId) });
  }

  onBtnClose(): void {
    EventManager.instance.emit(HomeEvent.PAUSE_UI_CLOSE);
    EventManager.instance.emit(BattleEvent.GAME_PAUSE_CLOSE);
    this.removeUI();
  }

  onBtnAd(): void {
    PopupManager.instance.show({ bundleName: 'kv_main', path: 'popup/AdvertisePopup' });
  }
}
