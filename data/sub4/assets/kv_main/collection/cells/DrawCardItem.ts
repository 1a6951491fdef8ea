import type { Label, Node, Sprite } from '#engine';
import { GameConfig } from '../../../QoC/GameConfig';
import type { CardQuality } from '../../../QoC/rows/itemRows';
import type { CustomButton } from '../../../QoLibs/widgets/CustomButton';
import { CARD_QUALITIES, cardQuality, CARDS, upgradeProgress } from '../itemKinds';
import type { BonusRow } from './BonusRow';
import { ItemCell } from './ItemCell';

const GLEAMS_FROM_QUALITY = 3;

/** The tile of a card. Only the detail popup's tile has the optional parts. */
export class DrawCardItem extends ItemCell {
  /** The plate, which takes the colour of the quality, and the frame behind it. */
  di!: Sprite;
  kuangSp!: Sprite;
  gleams!: Node;
  qualityLabel: Label | null = null;
  upgradeBtn: CustomButton | null = null;
  desLabel: Label | null = null;
  extra1: BonusRow | null = null;
  extra2: BonusRow | null = null;

  readonly kind = CARDS;

  get quality(): CardQuality {
    return cardQuality(this.id);
  }

  protected get revealSprite(): Sprite {
    return this.kuangSp;
  }

  override init(cardId: number): void {
    super.init(cardId);
    const { name, color } = CARD_QUALITIES[this.quality];
    this.di.color = color;
    this.gleams.active = this.quality >= GLEAMS_FROM_QUALITY;
    if (!this.qualityLabel) return;
    this.qualityLabel.text = name;
    this.qualityLabel.color = color;
  }

  override refresh(): void {
    super.refresh();
    if (this.upgradeBtn) this.upgradeBtn.interactable = upgradeProgress(CARDS, this.id).canUpgrade;
  }

  /** Shows the flavour text and the card's first two bonuses. */
  showExtraInfo(): void {
    if (this.desLabel) this.desLabel.text = GameConfig.getCardCopywriting(this.id)?.copyWriting ?? '';
    const bonuses = GameConfig.getCardAllInfo(this.id);
    [this.extra1, this.extra2].forEach((row, index) => row?.show(bonuses.at(index), CARDS.level(this.id)));
  }
}
