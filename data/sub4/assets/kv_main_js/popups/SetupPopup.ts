import type { Label, Node, Toggle } from '#engine';
import { userData } from '../../QoC/UserData';
import { AudioManager } from '../../QoLibs/audio/AudioManager';
import { appProxy } from '../../QoLibs/core/appProxy';
import { qo } from '../../QoLibs/host/qo';
import { loginProxy } from '../../QoLibs/net/loginProxy';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import { PausingPopup } from './PausingPopup';

const BUILT_FOR_CHAT_PLATFORM = import.meta.env.VITE_WAR_PLATFORM === 'wx';

/** The settings. Every change is written at once. */
export class SetupPopup extends PausingPopup {
  music!: Toggle;
  effect!: Toggle;
  /** The bombard mode's protractor and aim line. */
  angel!: Toggle;
  uidLabel!: Label;
  btnAd!: Node;

  override init(): void {
    // Silently, so that a stored volume between 0 and 1 stays as it is.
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

  onBtnAd(): void {
    PopupManager.instance.show({ bundleName: 'kv_main', path: 'popup/AdvertisePopup' });
  }
}
