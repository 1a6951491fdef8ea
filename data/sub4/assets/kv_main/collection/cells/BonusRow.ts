import { Component, type Label } from '#engine';
import type { CardInfo } from '../../../QoC/rows/itemRows';
import { bonusName, wholePercent } from '../cardBonuses';

/** One bonus of a card: its name with the current value and the next level's value. */
export class BonusRow extends Component {
  cur!: Label;
  curDes!: Label;
  next!: Label;
  des!: Label;

  /** Hides the row if there is no bonus. */
  show(bonus: CardInfo | undefined, level: number): void {
    this.node.active = bonus !== undefined;
    if (!bonus) return;
    const { statsType, statsNum } = bonus;
    this.cur.text = `${wholePercent(statsNum[level - 1])}%`;
    this.next.text = statsNum[level] ? `${wholePercent(statsNum[level])}%` : '(已满)';
    this.curDes.text = this.des.text = bonusName(statsType);
  }
}
