// Not used by any screen yet: for hosts with a list of favourites.

import { Call } from '#engine';
import { qo } from '../host/qo';
import { basicsProxy } from '../save/basicsProxy';
import { TimeUtil } from '../time/TimeUtil';
import { ComponentBase } from '../ui/ComponentBase';
import { CustomButton } from '../widgets/CustomButton';

export enum FavoriteGuideType {
  BAR,
  TIP,
  CUSTOMIZE,
}

/** Shows the host's "add to favourites" guide. Starts hidden: the owning screen shows the node. */
export class FavoriteGuide extends ComponentBase {
  /** The text of a `TIP`. */
  content = '';
  /** `CUSTOMIZE` only: called with whether the game became a favourite. */
  handlers: Call[] = [];
  private _type = FavoriteGuideType.CUSTOMIZE;

  get type(): FavoriteGuideType {
    return this._type;
  }
  set type(type: FavoriteGuideType) {
    this._type = type;
    if (type === FavoriteGuideType.CUSTOMIZE && !this.getComponent(CustomButton)) this.node.addComponent(CustomButton);
  }

  override onLoad(): void {
    super.onLoad();
    this.node.active = false;
  }

  showFavoriteGuide(): void {
    if (this._type === FavoriteGuideType.BAR) return qo.showFavoriteGuide({ type: 'bar', position: 'bottom' });
    if (this._type === FavoriteGuideType.TIP) {
      return qo.showFavoriteGuide({ type: 'tip', content: (this.content ||= '一键添加到我的小程序') });
    }
    qo.showFavoriteGuide({
      type: 'customize',
      success: ({ isFavorited }) => {
        if (isFavorited) basicsProxy.favoriteGuideTime = TimeUtil.getTime();
        Call.fireAll(this.handlers, isFavorited);
      },
      fail: () => Call.fireAll(this.handlers, false),
    });
  }
}
