import { Component, type Label, type ProgressBar, tween } from '#engine';

/** 01秒, 45秒, 1分05秒. */
export function battleTimeText(gameTime: number): string {
  const total = Math.ceil(gameTime);
  const minutes = Math.floor(total / 60);
  return `${minutes > 0 ? `${minutes}分` : ''}${String(total % 60).padStart(2, '0')}秒`;
}

/** Shows how long a battle took and how many of its enemies were killed. */
export class BattleSummary extends Component {
  timeLabel!: Label;
  /** Not used by any screen yet: for a battle that counts something else than kills. */
  killTitleLabel!: Label;
  killLabel!: Label;
  killProgressBar!: ProgressBar;
  killProgressLabel!: Label;

  show(gameTime: number, kills: number, enemySum: number): void {
    this.timeLabel.text = battleTimeText(gameTime);
    this.killLabel.text = kills;
    this.killProgressLabel.text = `${enemySum > 0 ? Math.floor((kills * 100) / enemySum) : 0}%`;
    this.killProgressBar.progress = 0;
    tween(this.killProgressBar)
      .delay(0.2)
      .to(0.5, { progress: enemySum > 0 ? kills / enemySum : 0 }, { easing: 'cubicOut' })
      .start();
  }
}
