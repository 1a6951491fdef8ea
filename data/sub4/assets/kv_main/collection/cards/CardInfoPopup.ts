import { ServerManager } from '../../../QoC/ServerManager';
import type { DrawCardItem } from '../cells/DrawCardItem';
import { type ItemInfoParams, ItemInfoPopup } from '../ItemInfoPopup';

interface CardInfoParams extends ItemInfoParams {
  cardId: number;
}

/** One owned card with its bonuses, and the button that spends spare copies on its next level. */
export class CardInfoPopup extends ItemInfoPopup<CardInfoParams> {
  item!: DrawCardItem;
  private _cardId = 0;

  override init(params: CardInfoParams): void {
    super.init(params);
    this._cardId = params.cardId;
    this.item.init(this._cardId);
    this.item.refresh();
    this.item.showExtraInfo();
  }

  onBtnUpgrade(): Promise<void> {
    return this.upgrade(() => ServerManager.instance.upgradeCard(this._cardId));
  }
}
