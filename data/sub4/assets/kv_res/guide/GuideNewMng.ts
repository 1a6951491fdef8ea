import { isValid, type Node } from '#engine';
import { ServerManager } from '../../QoC/ServerManager';
import { userData } from '../../QoC/UserData';
import { GuideConfig } from './GuideConfig';
import { GuideUI } from './GuideUI';

/** Shows the guides that the first touch dismisses. They share one overlay, so only one shows at a time. */
export class GuideNewMng {
  static readonly instance = new GuideNewMng();

  private _guideUI: GuideUI | null = null;
  private _guideID = 0;

  /** Shows the guide on top of `parent`'s children. Returns false if the guide is finished or unknown. */
  checkGuide(id: number, parent: Node): boolean {
    const info = GuideConfig.getGuideInfo(id);
    if (!info || userData.isWeakGuide(id)) return false;
    const overlay = isValid(this._guideUI) ? this._guideUI : GuideUI.createNow(parent);
    if (!overlay) return false;
    this._guideUI = overlay;
    this._guideID = id;
    overlay.node.active = true;
    parent.insertChild(overlay.node, -1);
    void ServerManager.instance.showWeakGuide(id);
    overlay.refresh(info);
    overlay.setClickCb(() => this.onClickCallback());
    return true;
  }

  onClickCallback(): void {
    const overlay = isValid(this._guideUI) ? this._guideUI.node : null;
    // Hiding the overlay cancels its touch, which calls this method again.
    if (!overlay?.active) return;
    overlay.active = false;
    ServerManager.instance.addWeakGuide(this._guideID).then(
      (reply) => userData.takeOver(reply),
      // `addWeakGuide` refuses a guide that is already finished; nothing to do.
      () => {},
    );
  }
}
