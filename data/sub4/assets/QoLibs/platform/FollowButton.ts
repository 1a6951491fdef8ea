// Not used by any screen yet: for hosts with a page about the game's developer.

import { Button, ButtonEvent } from '#engine';
import { qo } from '../host/qo';
import { basicsProxy } from '../save/basicsProxy';
import { TimeUtil } from '../time/TimeUtil';
import { ComponentBase } from '../ui/ComponentBase';

/** Opens the developer's profile page on the platform. No current host supports this. */
export class FollowButton extends ComponentBase {
  static override readonly requires = [Button];

  static isSupportFollow(): boolean {
    return false;
  }

  static addFollow(record = false): void {
    if (!this.isSupportFollow()) return;
    qo.openAwemeUserProfile();
    if (record) basicsProxy.followTime = TimeUtil.getTime();
  }

  override onLoad(): void {
    super.onLoad();
    this.node.active = FollowButton.isSupportFollow();
    this.node.on(ButtonEvent.CLICK, this.onBtnFollow, this);
  }

  onBtnFollow(): void {
    FollowButton.addFollow(true);
  }
}
