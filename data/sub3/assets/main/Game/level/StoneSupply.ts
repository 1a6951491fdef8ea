import { Component, DESIGN_HEIGHT, type Node, physics, view } from '#engine';
import { App } from '../../Core/App';
import { Ball, STONE_SIZE } from './Ball';
import type { LevelRun } from './LevelRun';
import type { TileBlock } from './TileBlock';

const STONE_SCALE = 1.1;
const SMALL_STONE = 0.75;
const FIRST_STONE_AFTER = 0.1;
const SECONDS_PER_STONE = 0.02;
const TALL_SCREEN = 1500;
const PIPE_POINT = 2;
const LOOKS_PER_SECOND = 480;

/** A `createBall` request in progress. */
interface Pour {
  count: number;
  made: number;
  seconds: number;
  done?: () => void;
}

/** Spawns and recycles the stones, which are the children of its node. */
export class StoneSupply extends Component {
  /** The sizes of these two nodes decide the number of stones. The eight children of `balls1` are the spawn points. */
  balls1!: Node;
  balls2!: Node;
  private run!: LevelRun;
  private board!: TileBlock;
  private readonly pours: Pour[] = [];
  private lookedAt = 0;

  get count(): number {
    return this.node.children.length;
  }

  /** Begins the first filling. */
  init(run: LevelRun, board: TileBlock): void {
    this.run = run;
    this.board = board;
    // Move the spawn points up on tall screens, so that falling stones always come from behind the valance.
    if (!run.isPlank) this.balls1.y += view.height - DESIGN_HEIGHT;
    const factor = view.height >= TALL_SCREEN ? 2.2 : 1.9;
    const footprint = STONE_SIZE * STONE_SIZE * STONE_SCALE;
    const share = ({ width, height }: Node) => Math.floor(Math.floor((width * height) / footprint) * factor);
    const count = (share(this.balls1) + share(this.balls2)) * (run.isPlank ? 0.5 : 1);
    run.ballsDue = Math.ceil(count);
    this.createBall(count, () => {
      if (run.isPlank) run.time_start = true;
      run.ballCount = this.count;
    });
  }

  /** No stones spawn while physics is off: they would pile up on one point and burst apart afterwards. */
  override update(dt: number): void {
    if (!physics.enabled) return;
    for (let index = this.pours.length - 1; index >= 0; index--) {
      if (this.pour(this.pours[index], dt)) this.pours.splice(index, 1)[0].done?.();
    }
    for (let looks = Math.round(LOOKS_PER_SECOND * dt); looks > 0 && this.count > 0; looks--) this.freeNextStone();
  }

  override onDisable(): void {
    this.recycleAll();
  }

  createBall(count: number, done?: () => void): void {
    if (count > 0) this.pours.push({ count, made: 0, seconds: 0, done });
  }

  recycle(stone: Node): void {
    App.GameManage.ballPool.put(stone);
  }

  recycleAll(): void {
    this.pours.length = 0;
    for (const stone of this.node.children.slice()) this.recycle(stone);
  }

  /** Spawns the stones that are due. Returns true once all have been spawned. */
  private pour(pour: Pour, dt: number): boolean {
    pour.seconds += dt;
    while (pour.made < pour.count && pour.seconds >= FIRST_STONE_AFTER + SECONDS_PER_STONE * pour.made) {
      this.spawn(pour.made++);
    }
    return pour.made >= pour.count;
  }

  /**
   * Checks the next stone and frees it if it is stuck for no visible reason: inside a tile that has drifted over it, or
   * in an arch over a gap that the player has opened.
   */
  private freeNextStone(): void {
    this.lookedAt = (this.lookedAt + 1) % this.count;
    const stone = this.node.children[this.lookedAt];
    const ball = stone.requireComponent(Ball);
    if (stone.y < 0) ball.enterPit();
    if (this.board.encloses(stone)) this.board.release(stone);
    else if (ball.isHanging) ball.slip();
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
