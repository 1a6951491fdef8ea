import { assign, Button, type Label, type Node, type Sprite, tween } from '#engine';
import { App } from '../Core/App';
import { Mp3Enum } from '../Core/AudioManage';
import { BaseAnction } from '../Core/BaseAnction';

export const isCompleted = (year: number, month: number, date: number): boolean =>
  App.gameData.dailyChallengeMap[year]?.[month]?.includes(date) ?? false;

/** One day of the calendar's month page. */
export class DateBtnNode extends BaseAnction {
  /** The number's colour on a future day, and on any other. */
  arrColor: string[] = [];
  dateBtn!: Node;
  tile!: Sprite;
  showChoose!: Node;
  isComplete!: Node;
  dateLabel!: Label;
  /** The number on the highlight. */
  dateLabel2!: Label;
  year = 0;
  /** The month, from 1. */
  month = 0;
  date = 0;

  init(year: number, month: number, date: number, isBlank: boolean, isFuture: boolean): void {
    this.year = year;
    this.month = month;
    this.date = date;
    this.dateBtn.active = !isBlank;
    if (isBlank) return;
    const isDone = isCompleted(year, month, date);
    this.dateLabel.text = this.dateLabel2.text = date;
    this.dateLabel.color = this.arrColor[isFuture ? 0 : 1];
    this.tile.frame = isFuture ? 'panels/tile_lost' : 'panels/tile_plain';
    this.isComplete.active = isDone;
    this.dateBtn.requireComponent(Button).interactable = !isFuture && !isDone;
    this.highlight(false);
    if (!isDone && new Date(year, month - 1, date).toDateString() === new Date().toDateString()) this.onClick();
  }

  override onClick(): void {
    App.UIManage.find('UIDailyChallenge')?.dateBtnClick(this.year, this.month, this.date, this.node);
  }

  highlight(isChosen: boolean): void {
    this.showChoose.active = isChosen;
    // The highlight is larger than the cell, so draw it above the neighbours.
    this.node.zIndex = isChosen ? 1 : 0;
    this.dateLabelSow();
  }

  dateLabelSow(): void {
    this.dateLabel.node.active = !this.showChoose.active && !this.isComplete.active;
    this.dateLabel2.node.active = !this.isComplete.active;
  }

  /** Stamps the completion mark on the day. */
  completeAction(delayed: boolean, onEnd?: () => void): void {
    this.dateBtn.requireComponent(Button).interactable = false;
    assign(this.isComplete, { active: true, scale: 0 });
    tween(this.isComplete)
      .delay(delayed ? 0.3 : 0)
      .call(() => {
        App.AudioManage.playSound(Mp3Enum.xiaochu);
        this.dateLabelSow();
      })
      .to(0.2, { scale: 1.2 })
      .to(0.1, { scale: 0.9 })
      .to(0.1, { scale: 1 })
      .call(() => {
        this.highlight(false);
        onEnd?.();
      })
      .start();
  }
}
