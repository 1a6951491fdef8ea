import { App } from '../Core/App';
import type { ButtonName } from '../Core/ButtonName';
import { ui } from '../Core/ui';
import { AdManage } from '../SDK/AdManage';
import { auto_UISideBar } from '../zAuto/UI/extraScreens';

/** The short-video platform's one-time reward, a shuffle, for starting the game from the side bar. */
export class UISideBar extends ui('UISideBar', auto_UISideBar) {
  override onEnable(): void {
    super.onEnable();
    this.refresh();
  }

  /** The platform's adapter calls this too, whenever the player comes back to the game. */
  refresh(): void {
    const { TT } = AdManage.ADProxy;
    this.offerClaim(false);
    this.ui.nod_HasGet.active = App.gameData.hasClaimSideBar;
    if (App.gameData.hasClaimSideBar) return;
    // Test `hasClaimSideBar` again: the platform may answer after the player has claimed.
    TT?.checkScene(() => this.offerClaim(TT.isLaunchFromSideBar() && !App.gameData.hasClaimSideBar));
  }

  override onClick(name: ButtonName): void {
    if (name === 'btn_close') this.doClose();
    else if (name === 'btn_Go') AdManage.ADProxy.TT?.navigateToScene();
    else if (name === 'btn_Get') this.claim();
  }

  private offerClaim(canClaim: boolean): void {
    this.ui.btn_Get.node.active = canClaim;
    this.ui.btn_Go.node.active = !canClaim;
  }

  private claim(): void {
    App.gameData.hasClaimSideBar = true;
    App.gameData.refreshCount++;
    App.LocaloManage.savaData();
    this.refresh();
  }
}
