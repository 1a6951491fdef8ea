import { Component, type Node, type Skeleton, type Sprite, tween } from '#engine';
import { App } from '../Core/App';
import { BoardEvent } from './BoardEvent';
import type { LevelRun } from './level/LevelRun';

/** A bomb that counts down on a tile. The explosion has no penalty beyond a short input lock. */
export class Bomb extends Component {
  barSprite!: Sprite;
  spBoom!: Skeleton;
  boomPic!: Node;
  private run!: LevelRun;
  private time = 0;

  init(run: LevelRun): void {
    this.run = run;
    this.barSprite.fill = 0;
    tween(this.boomPic).to(0.3, { scale: 1.3 }).delay(0.05).to(0.3, { scale: 0.9 }).delay(0.2).repeatForever().start();
  }

  override update(dt: number): void {
    const { bombTime } = this.run.level;
    if (!this.run.isGameStart || this.time >= bombTime) return;
    this.time += dt;
    this.barSprite.fill = Math.min(1, this.time / bombTime);
    if (this.time >= bombTime) this.explode();
  }

  private explode(): void {
    this.run.isGameStart = false;
    App.buttonAnction = 0.4;
    this.boomPic.active = false;
    this.spBoom.node.active = true;
    this.spBoom.playThen('animation', () => {
      this.run.node.emit(BoardEvent.WRONG);
      this.node.destroy();
    });
  }
}
