import { Component } from '#engine';
import { DateBtnNode } from './DateBtnNode';

/** A month as six weeks of day cells, Sunday first. */
export class CalendarPageNode extends Component {
  /** Today's date at the last `initDateBtn`; `curMonth` counts from 0. */
  curYear = 0;
  curMonth = 0;
  curDate = 0;

  private get cells(): DateBtnNode[] {
    return this.node.getComponentsInChildren(DateBtnNode);
  }

  /** `month` counts from 1. */
  initDateBtn(year: number, month: number, firstWeekday: number): void {
    const today = new Date();
    this.curYear = today.getFullYear();
    this.curMonth = today.getMonth();
    this.curDate = today.getDate();
    // Day 0 of the next month is the last of this one.
    const days = new Date(year, month, 0).getDate();
    const isThisMonth = year === this.curYear && month === this.curMonth + 1;
    this.cells.forEach((cell, place) => {
      const date = place - firstWeekday + 1;
      cell.init(year, month, date, date < 1 || date > days, isThisMonth && date > this.curDate);
    });
  }

  /** Not used by any screen yet: for a page that shows its days later than its cells. */
  showOrHideStringNode(isShown: boolean): void {
    for (const { dateLabel } of this.cells) dateLabel.node.active = isShown;
  }
}
