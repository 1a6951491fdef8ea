import type { BattleSummary } from '../../kv_battle/result/BattleSummary';
import { type ModeOutcome, ModeResultPopup } from './ModeResultPopup';

export interface ModeResultVo extends ModeOutcome {
  enemySum: number;
  killEnemyNum: number;
  /** Seconds. */
  gameTime: number;
}

/** The result popup of a small mode that shows time and kills. */
export abstract class KillsResultPopup extends ModeResultPopup<ModeResultVo> {
  summary!: BattleSummary;

  protected showFigures({ gameTime, killEnemyNum, enemySum }: ModeResultVo): void {
    this.summary.show(gameTime, Math.min(killEnemyNum, enemySum), enemySum);
  }
}
