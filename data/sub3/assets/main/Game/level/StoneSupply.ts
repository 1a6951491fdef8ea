import { Component, DESIGN_HEIGHT, type Node, physics, view } from '#engine';
import { App } from '../../Core/App';
import { Ball, STONE_SIZE } from './Ball';
import type { LevelRun } from './LevelRun';

const STONE_SCALE = 1.1;
const SMALL_STONE = 0.75;
const SECONDS_PER_STONE = 0.02;
const TALL_SCREEN = 1500;
const PIPE_POINT = 2;
const LOOKS_PER_FRAME = 8;

/** On the node that holds the stones: pours them in and takes them back. */
export class StoneSupply extends Component {
  /** The areas of both decide how many stones there are. The eight children of the first are the spawn points. */
  balls1!: Node;
  balls2!: Node;
  private run!: LevelRun;
  private lookedAt = 0;

  get count(): number {
    return this.node.children.length;
  }

  /** Begins the first filling. */
  init(run: LevelRun): void {
    this.run = run;
    // Stones that rain come from behind the valance, however tall the screen.
    if (!run.isPlank) this.balls1.y += view.height - DESIGN_HEIGHT;
    const factor = view.height >= TALL_SCREEN ? 2.2 : 1.9;
    const footprint = STONE_SIZE * STONE_SIZE * STONE_SCALE;
    const share = ({ width, height }: Node) => Math.floor(Math.floor((width * height) / footprint) * factor);
    const count = (share(this.balls1) + share(this.balls2)) * (run.isPlank ? 0.5 : 1);
    this.createBall(count, () => {
      if (run.isPlank) run.time_start = true;
      run.ballCount = this.count;
    });
  }

  /** Real stones arch over a gap of one tile, but to the player who has just opened it that is a fault: arches crumble. */
  override update(): void {
    if (!physics.enabled || this.count === 0) return;
    for (let look = 0; look < LOOKS_PER_FRAME; look++) {
      this.lookedAt = (this.lookedAt + 1) % this.count;
      const stone = this.node.children[this.lookedAt].requireComponent(Ball);
      if (stone.isHanging) stone.slip();
    }
  }

  override onDisable(): void {
    this.recycleAll();
  }

  createBall(count: number, done?: () => void): void {
    for (let index = 0; index < count; index++) {
      this.scheduleOnce(
        () => {
          this.spawn(index);
          if (index >= count - 1) done?.();
        },
        0.1 + SECONDS_PER_STONE * index,
      );
    }
  }

  recycle(stone: Node): void {
    App.GameManage.ballPool.put(stone);
  }

  recycleAll(): void {
    this.unscheduleAllCallbacks();
    for (const stone of this.node.children.slice()) this.recycle(stone);
  }

  private spawn(index: number): void {
    const isSmall = index % 2 === 0;
    const rainPoint = isSmall ? index + 1 : index % 3 === 0 ? index + 2 : index;
    const point = this.balls1.children[this.run.isPlank ? PIPE_POINT : rainPoint % 8];
    const stone = App.GameManage.getBall();
    stone.scale = STONE_SCALE * (isSmall ? SMALL_STONE : 1);
    stone.setPosition(this.balls1.x + point.x, this.balls1.y + point.y);
    this.node.addChild(stone).requireComponent(Ball).init(this.run.level);
  }
}
