import type { Label } from '#engine';
import { GameConfig } from '../../../QoC/GameConfig';
import { CARD_QUALITY_ORDER } from '../../../QoC/rows/itemRows';
import { userData } from '../../../QoC/UserData';
import { CollectionPopup } from '../CollectionPopup';

/** The chance of each quality at the player's draw level. */
export class CallProbabilityPopup extends CollectionPopup {
  level!: Label;
  /** The odds' labels, from the commonest quality to the rarest. */
  rates: Label[] = [];

  override init(): void {
    const odds = GameConfig.getDrawOdds(userData.drawCardLevel);
    this.level.text = String(odds.level);
    CARD_QUALITY_ORDER.forEach((quality, index) => {
      this.rates[index].text = `${odds[`level${quality}Rate`].toFixed(1)}%`;
    });
  }
}
