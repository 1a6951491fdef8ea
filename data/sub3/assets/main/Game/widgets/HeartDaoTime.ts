import { Button, type Label, type Node } from '#engine';
import { App } from '../../Core/App';
import { BaseUI } from '../../Core/BaseUI';

/**
 * The heart counter of a top bar. Hearts refill only while a counter is shown, which first catches up on missed time.
 */
export class HeartDaoTime extends BaseUI {
  lbHeartNum!: Label;
  lbDaoTime!: Label;
  btnAddHeart!: Node;
  readonly maxHeart = 20;
  /** Seconds to refill one heart. */
  readonly heartOnceTime = 360;
  /** Seconds until the next heart; 0 while no countdown runs. */
  heartDaoTime = 0;
  private shownHearts = 0;

  /** Uses >= because a video can raise the hearts above the maximum. */
  private get isFull(): boolean {
    return App.gameData.heart >= this.maxHeart;
  }

  override onEnable(): void {
    this.initHeart();
  }

  initHeart(): void {
    const record = App.gameData;
    if (!this.isFull) {
      const now = Date.now();
      // If the clock was set back, restart the period: a negative elapsed time would take hearts away.
      record.heartNotFullTime = Math.min(record.heartNotFullTime, now);
      const elapsed = (now - record.heartNotFullTime) / 1000;
      const due = Math.floor(elapsed / this.heartOnceTime);
      record.heart = Math.min(this.maxHeart, record.heart + due);
      record.heartNotFullTime += due * this.heartOnceTime * 1000;
      this.heartDaoTime = this.heartOnceTime - (elapsed % this.heartOnceTime);
    }
    this.refresh();
  }

  override update(dt: number): void {
    if (this.heartDaoTime <= 0) return;
    const shownSeconds = Math.ceil(this.heartDaoTime);
    this.heartDaoTime -= dt;
    if (this.heartDaoTime <= 0 && !this.isFull) {
      App.gameData.heart++;
      if (!this.isFull) this.openHeartDaoTime();
    }
    if (Math.ceil(this.heartDaoTime) !== shownSeconds || App.gameData.heart !== this.shownHearts) this.refresh();
  }

  openHeartDaoTime(): void {
    App.gameData.heartNotFullTime = Date.now();
    this.heartDaoTime = this.heartOnceTime;
  }

  /** Spends hearts. Spending from full starts the refill; its countdown appears when the counter is next enabled. */
  onUseHeart(count = 1): void {
    if (this.isFull) App.gameData.heartNotFullTime = Date.now();
    App.gameData.heart -= count;
    this.refrshHeartNum();
  }

  refreshLbHeartTime(): void {
    if (this.isFull) this.heartDaoTime = 0;
    this.lbDaoTime.text = App.GameManage.timeFormat(this.heartDaoTime);
    this.lbDaoTime.node.active = this.heartDaoTime > 0;
  }

  refrshHeartNum(): void {
    this.shownHearts = App.gameData.heart;
    this.lbHeartNum.text = `${this.shownHearts}/${this.maxHeart}`;
    this.btnAddHeart.active = this.node.requireComponent(Button).enabled = this.shownHearts === 0;
  }

  override onClick(): void {
    App.UIManage.showUI('UIAddHeart');
  }

  private refresh(): void {
    this.refreshLbHeartTime();
    this.refrshHeartNum();
  }
}
