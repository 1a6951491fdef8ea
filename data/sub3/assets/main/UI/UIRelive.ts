import { App } from '../Core/App';
import type { ButtonName } from '../Core/ButtonName';
import { ui } from '../Core/ui';
import { AdManage } from '../SDK/AdManage';
import { levelEvent } from '../SDK/varn/levelEvent';
import { auto_UIRelive } from '../zAuto/UI/screens';
import type { Plight } from './Plight';

/** The revive offer, made once per level: more time for a video. The level is paused until the player answers. */
export class UIRelive extends ui('UIRelive', auto_UIRelive) {
  plight!: Plight;

  override onEnable(): void {
    super.onEnable();
    this.plight.show(App.GameManage.mapmgr!.level);
  }

  override onClick(name: ButtonName): void {
    if (name === 'btnAdRelive') {
      levelEvent('复活激励_');
      // While a video was slow to open the player may have refused: its reward must not reach a lost or a later level.
      AdManage.showRewardAd('', () => this.isOpen && this.doClose(() => this.resume(true)));
    } else if (name === 'btnClose') {
      this.doClose(() => this.resume(false));
    }
  }

  private resume(helped: boolean): void {
    const run = App.GameManage.mapmgr;
    if (!run) return;
    if (helped) run.player?.adHelp();
    run.hasPlayAD = helped;
    run.isGameOver = !helped;
    run.freeze(false);
    if (helped) App.UIManage.find('UIGame')?.showAddedTime();
  }
}
