import { Component, type Node } from '#engine';
import { CheckBall } from './CheckBall';
import type { LevelRun } from './LevelRun';
import type { PlayerWall } from './PlayerWall';
import type { PushWall } from './PushWall';
import type { StoneSupply } from './StoneSupply';
import type { TileBlock } from './TileBlock';

/** The scenes are laid out on a board this wide, with y = 0 on top of its tiles. */
const LAID_OUT_WIDTH = 700;
const BARRIER_SECONDS_PER_TILE = 0.012 * 1.1;

/** The stones scene above the board. Each run creates a new one. */
export class TopScene extends Component {
  stones!: StoneSupply;
  player!: PlayerWall;
  pusher: PushWall | null = null;
  /** The barrier that holds the stones back until the tiles have appeared. */
  block!: Node;
  /** On a narrower board these nodes move inwards with the left or right wall. */
  leftSide: Node[] = [];
  rightSide: Node[] = [];

  /** Call before adding the scene to the tree, so that its physics bodies are created at their final positions. */
  init(run: LevelRun, board: TileBlock): void {
    const inset = (LAID_OUT_WIDTH - board.width) / 2;
    this.node.y = board.height / 2;
    for (const node of this.leftSide) node.x += inset;
    for (const node of this.rightSide) node.x -= inset;

    this.player.init(run);
    this.pusher?.init(run, (LAID_OUT_WIDTH - board.height) / 2);
    this.stones.init(run, board);
    for (const zone of this.node.getComponentsInChildren(CheckBall)) zone.init(run, this.stones);
    this.scheduleOnce(() => (this.block.active = false), BARRIER_SECONDS_PER_TILE * board.tiles);
  }
}
