import { type Label, type Node, type ProgressBar, stopTweens, tween } from '#engine';
import { DailyTaskType } from '../../QoC/GameConfig';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { FrameCounter } from '../core/FrameCounter';
import { FRAME } from '../core/framesIn';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { reportTask } from './reportTask';

const MOST_SHOWN = 999;

/** Produces food at regular ticks and shows the amount. */
export class FoodMeter extends ComponentBase {
  /** Shows the progress to the next tick. */
  foodBar!: ProgressBar;
  foodNumLabel!: Label;
  /** Bounces when the food grows. */
  icon!: Node;
  private _dt = 0;
  private readonly frames = new FrameCounter();
  private shown = Infinity;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.GAME_INIT, this.showFood);
    this.hear(GameEvent.FOOD_NUM, this.showFood);
  }

  override update(dt: number): void {
    if (!gameMgr.gameInit || gameMgr.isEnd || gameMgr.pause) return;
    for (let frames = this.frames.advance(dt * gameMgr.gameSpeed); frames > 0; frames--) this.produce();
    this._setFoodProgress();
  }

  /** Each tick drops what is left of its frame. With a slow phone's frames, that would cost up to a tenth of the food. */
  private produce(): void {
    this._dt += FRAME;
    if (this._dt < gameMgr.foodSpeed) return;
    this._dt = 0;
    gameMgr.foodNum += gameMgr.foodQuantum;
    reportTask(DailyTaskType.FOOD, gameMgr.foodQuantum);
  }

  private _setFoodProgress(): void {
    this.foodBar.progress = this._dt / gameMgr.foodSpeed;
  }

  private showFood(): void {
    const food = Math.floor(gameMgr.foodNum);
    this.foodNumLabel.text = Math.min(food, MOST_SHOWN);
    if (food > this.shown) {
      stopTweens(this.icon);
      tween(this.icon).to(0.06, { scale: 1.25 }).to(0.16, { scale: 1 }).start();
    }
    this.shown = food;
  }
}
