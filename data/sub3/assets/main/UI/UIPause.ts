import { App } from '../Core/App';
import type { ButtonName } from '../Core/ButtonName';
import { ui } from '../Core/ui';
import { AdManage } from '../SDK/AdManage';
import { auto_UIPause } from '../zAuto/UI/extraScreens';
import { showFace } from './showFace';

/**
 * A pause menu with a replay for a heart. It does not pause the level itself; the pause button opens `UISet` instead.
 */
export class UIPause extends ui('UIPause', auto_UIPause) {
  override onEnable(): void {
    this.refreshSwitches();
    super.onEnable();
  }

  override onClick(name: ButtonName): void {
    switch (name) {
      case 'btn_resume':
      case 'btn_close':
        return this.doClose(resumeBombs);
      case 'btn_quit':
        this.doClose();
        return App.UIManage.showUI('UIQuit');
      case 'btn_replay':
        return App.gameData.heart >= 1 ? AdManage.showFullAd(() => this.replay()) : App.UIManage.showUI('UIAddHeart');
      case 'btn_music':
        App.AudioManage.switchMusic();
        break;
      case 'btn_sound':
        App.AudioManage.switchSound();
    }
    this.refreshSwitches();
  }

  private replay(): void {
    // During a slow interstitial the player may have pressed again, or resumed the level.
    if (!this.isOpen) return;
    App.gameData.heart--;
    this.doClose(() => App.UIManage.find('UIGame')?.replay());
  }

  private refreshSwitches(): void {
    showFace(this.ui.btn_music, App.gameData.isMusicOn);
    showFace(this.ui.btn_sound, App.gameData.isSoundOn);
  }
}

function resumeBombs(): void {
  const playScreen = App.UIManage.find('UIGame');
  if (playScreen) playScreen.isGameStart = true;
}
