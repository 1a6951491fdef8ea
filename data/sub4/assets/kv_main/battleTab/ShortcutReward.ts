import type { Label } from '#engine';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { GameConfig } from '../../QoC/GameConfig';
import { ServerManager } from '../../QoC/ServerManager';
import { userData } from '../../QoC/UserData';
import { AppEvent } from '../../QoLibs/core/AppEvent';
import { SystemUtil } from '../../QoLibs/host/SystemUtil';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';

const DEFAULT_REWARD = 200;

/**
 * Shows and pays the diamonds for adding the game to the desktop. `ShortcutButton` hides the button where that is
 * unsupported.
 */
export class ShortcutReward extends ComponentBase {
  lbReward!: Label;

  override onLoad(): void {
    super.onLoad();
    this.initAddShortcut();
    this.hear(AppEvent.ADD_SHORTCUT, this.onAddShortCut);
  }

  initAddShortcut(): void {
    this.lbReward.text = `x${GameConfig.basic.desktopReward || DEFAULT_REWARD}`;
    this.lbReward.node.active = !SystemUtil.isIOS;
  }

  async onAddShortCut(): Promise<void> {
    userData.takeOver(await ServerManager.instance.shortcutReward());
    ToastMgr.instance.showToast('领取添加桌面奖励成功');
  }
}
