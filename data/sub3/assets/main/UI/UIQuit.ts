import { App } from '../Core/App';
import type { ButtonName } from '../Core/ButtonName';
import { ui } from '../Core/ui';
import { AdManage } from '../SDK/AdManage';
import { auto_UIQuit } from '../zAuto/UI/extraScreens';

/** Asks for confirmation before the player gives up a level. */
export class UIQuit extends ui('UIQuit', auto_UIQuit) {
  override onEnable(): void {
    super.onEnable();
    const playScreen = App.UIManage.find('UIGame');
    const [word, value] = playScreen?.isChallenge ? ['DATE', playScreen.dateStr] : ['LEVEL', App.gameData.curLevel];
    this.ui.lab_level.text = `${App.LanguageManage.getValue(word)} ${value}`;
  }

  override onClick(name: ButtonName): void {
    if (name === 'btn_yes') return AdManage.showFullAd(() => this.giveUp());
    this.doClose();
    if (name === 'btn_close') App.UIManage.showUI('UIPause');
  }

  private giveUp(): void {
    if (this.isOpen) this.doClose(() => App.UIManage.find('UIGame')?.leave());
  }
}
