import { Button, type Label, type Node } from '#engine';
import { App } from '../../Core/App';
import { BaseUI } from '../../Core/BaseUI';
import { openPopup } from '../../Core/openPopup';

/** Seconds between two looks at the clock. */
const TICK = 0.1;

/**
 * The heart counter of a top bar. Hearts refill only while a counter is shown. It goes by the clock, not by frames, so
 * that it makes up for all the time in which it was hidden or the phone slept.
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

  /** Uses >= because a video can raise the hearts above the maximum. */
  private get isFull(): boolean {
    return App.gameData.heart >= this.maxHeart;
  }

  override onEnable(): void {
    this.initHeart();
  }

  override start(): void {
    this.schedule(this.initHeart, TICK);
  }

  /** Grants the hearts that are due and shows the time until the next. */
  initHeart(): void {
    const record = App.gameData;
    if (!this.isFull) {
      const now = Date.now();
      // If the clock was set back, restart the period: a negative elapsed time would take hearts away.
      if (record.heartNotFullTime > now) record.heartNotFullTime = now;
      const elapsed = (now - record.heartNotFullTime) / 1000;
      const due = Math.floor(elapsed / this.heartOnceTime);
      // Not without need: any write, even of the same value, has the record saved again.
      if (due > 0) {
        record.heart = Math.min(this.maxHeart, record.heart + due);
        record.heartNotFullTime += due * this.heartOnceTime * 1000;
      }
      this.heartDaoTime = this.heartOnceTime - (elapsed % this.heartOnceTime);
    }
    this.refresh();
  }

  /** Starts the first countdown after full hearts. */
  openHeartDaoTime(): void {
    App.gameData.heartNotFullTime = Date.now();
    this.heartDaoTime = this.heartOnceTime;
  }

  onUseHeart(count = 1): void {
    if (this.isFull) this.openHeartDaoTime();
    App.gameData.heart -= count;
    this.refresh();
  }

  refreshLbHeartTime(): void {
    if (this.isFull) this.heartDaoTime = 0;
    this.lbDaoTime.text = App.GameManage.timeFormat(this.heartDaoTime);
    this.lbDaoTime.node.active = this.heartDaoTime > 0;
  }

  refrshHeartNum(): void {
    const { heart } = App.gameData;
    this.lbHeartNum.text = `${heart}/${this.maxHeart}`;
    this.btnAddHeart.active = this.node.requireComponent(Button).enabled = heart === 0;
  }

  override onClick(): void {
    void openPopup('UIAddHeart');
  }

  private refresh(): void {
    this.refreshLbHeartTime();
    this.refrshHeartNum();
  }
}
