import { instantiate, Label, type Node, type Prefab } from '#engine';
import { bonusName, totalBonuses } from '../cardBonuses';
import { CollectionPopup } from '../CollectionPopup';

/** What all owned cards add together: one line for each kind of bonus. */
export class CardAttributePopup extends CollectionPopup {
  layoutVal!: Node;
  /** The prefab of a line, by `CardStatType`. Each line holds one label. */
  lines: Readonly<Partial<Record<number, Prefab>>> = {};
  noneTip!: Node;

  override init(): void {
    const bonuses = totalBonuses();
    this.noneTip.active = bonuses.length === 0;
    for (const [statsType, percent] of bonuses) {
      const line = this.lines[statsType];
      const label = line && this.layoutVal.addChild(instantiate(line)).getComponentInChildren(Label);
      if (label) label.text = `+${percent}% ${bonusName(statsType)}`;
    }
  }
}
