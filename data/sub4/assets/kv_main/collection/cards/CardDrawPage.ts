import type { Label, Node, ProgressBar, TouchEvent } from '#engine';
import { bounce } from '../../../kv_res/kit/bounce';
import { GameConfig } from '../../../QoC/GameConfig';
import { ServerManager } from '../../../QoC/ServerManager';
import { userData, UserEvent } from '../../../QoC/UserData';
import { PopupManager } from '../../../QoLibs/ui/PopupManager';
import { DrawPage, type Drawn } from '../DrawPage';
import { CARDS } from '../itemKinds';

/** The click data that marks the free draw button. */
export const FREE_DRAW = '0';

/** The card tab's first page: the owned cards, the draw level, and draws for diamonds. */
export class CardDrawPage extends DrawPage {
  bar!: ProgressBar;
  barLabel!: Label;
  level!: Label;
  levelBadge!: Node;
  oneCost!: Label;
  tenCost!: Label;
  /** Shown instead of `oneNode` for the first draw. */
  freeNode!: Node;

  protected readonly kind = CARDS;

  override start(): void {
    super.start();
    this.hear(UserEvent.DIAMOND_CHANGE, this.updateDrawBtn);
  }

  override onEnable(): void {
    super.onEnable();
    this.updateDrawBtn();
    // `TAG_REF_CARDIDS` lists the cards that the time shop sold while this page was hidden.
    if (userData.TAG_REF_CARDIDS.length > 0) this.scheduleOnce(this.refreshList);
    userData.TAG_REF_CARDIDS = [];
  }

  onBtnOne(_event: TouchEvent, data: string): Promise<void> {
    return this._drawCards(async () => {
      const { cardId, changed } = await ServerManager.instance.drawCardOne(data === FREE_DRAW);
      return { changed, ids: [cardId] };
    });
  }

  onBtnTen(): Promise<void> {
    return this._drawCards(async () => {
      const { cardIds, changed } = await ServerManager.instance.drawCardTen();
      return { changed, ids: cardIds };
    });
  }

  onBtnCallProbability(): void {
    PopupManager.instance.show({ bundleName: 'kv_main', path: 'popup/CallProbabilityPopup' });
  }

  onAttribute(): void {
    PopupManager.instance.show({ bundleName: 'kv_main', path: 'popup/CardAttributePopup' });
  }

  protected override refresh(): void {
    super.refresh();
    this.oneCost.text = String(GameConfig.basic.drawCardDiamond);
    this.tenCost.text = String(GameConfig.basic.drawCardTenDiamond);
    this.updateDrawBtn();
    this.updateData();
  }

  private _drawCards(pay: () => Promise<Drawn>): Promise<void> {
    const levelBefore = userData.drawCardLevel;
    return this.draw(pay, () => {
      this.updateData();
      if (userData.drawCardLevel > levelBefore) bounce(this.levelBadge, 1.8);
    });
  }

  private updateDrawBtn(): void {
    this.freeNode.active = userData.drawCardSum === 0;
    this.oneNode.active = userData.drawCardSum > 0;
    const { drawCardDiamond, drawCardTenDiamond } = GameConfig.basic;
    this.greyDraws(userData.diamond, drawCardDiamond, drawCardTenDiamond);
  }

  private updateData(): void {
    const { drawCardLevel, drawCardNum } = userData;
    const topLevel = GameConfig.drawCardRate.length;
    const needed = drawCardLevel < topLevel ? GameConfig.getDrawCardRateInfo(drawCardLevel)?.nextLevelNum : undefined;
    this.level.text = String(Math.min(drawCardLevel, topLevel));
    this.bar.progress = needed ? drawCardNum / needed : 1;
    this.barLabel.text = needed ? `${drawCardNum}/${needed}` : '已满级';
  }
}
