import { Component, instantiate, type Node, physics, type Prefab } from '#engine';
import { App } from '../../Core/App';
import { type Level, type LevelType, PLANK_LEVEL } from '../../zAuto/MyJson1';
import { BoardEvent } from '../BoardEvent';
import type { PlayerWall } from './PlayerWall';
import type { TileBlock } from './TileBlock';
import { TopScene } from './TopScene';

/** `checkWin` needs more than this share of the stones to have fallen. */
const STRICT_SHARE = 0.9;

/** One run of a level: its clock, its flags and its stones scene. */
export class LevelRun extends Component {
  topContent!: Node;
  /** The scene prefabs of the pushing levels and of the plank levels. */
  type1: Prefab | null = null;
  type3: Prefab | null = null;

  level!: Level;
  /** The player's level when this run began. Kept here because a win raises the saved `curLevel` at once. */
  levelNumber = 0;
  totalTime = 0;
  leftTime = 0;
  /** The number of stones in the first filling; 0 until the filling is complete. */
  ballCount = 0;
  /** The same number, known as soon as the filling begins. */
  ballsDue = 0;
  downBall = 0;
  /** How often a stone has entered the zone in the middle of the board. */
  midBall = 0;
  time_start = false;
  /** Seconds for which a prop still holds the clock, the figure and the pusher. The stones go on falling. */
  frozenTime = 0;
  /** True once a tile has been touched. Bombs count down only while it is true. */
  isGameStart = false;
  isPause = false;
  isWin = false;
  /** True once the revive was refused, or a plank level's time is up. */
  isGameOver = false;
  hasDie = false;
  /** True once the revive video has been watched. */
  hasPlayAD = false;
  private readonly heldBy = { screen: false, video: false };
  private scene: TopScene | null = null;

  get player(): PlayerWall | null {
    return this.scene?.player ?? null;
  }

  /** Not used by any screen yet: for effects in the stones scene, whose root node it is. */
  get tNode(): Node | null {
    return this.scene?.node ?? null;
  }

  get leveltp(): LevelType {
    return this.level.levelType;
  }

  get isPlank(): boolean {
    return this.leveltp === PLANK_LEVEL;
  }

  /** True while the level is neither paused, won nor lost. */
  get isUndecided(): boolean {
    return !this.isPause && !this.isWin && !this.isGameOver;
  }

  /** True from the clock's start to the end of the level, but for pauses. */
  get isUnderWay(): boolean {
    return this.time_start && this.leftTime > 0 && this.isUndecided;
  }

  get isClockRunning(): boolean {
    return this.isUnderWay && this.frozenTime <= 0;
  }

  /** Pauses or resumes the clock and the physics. Screens and videos pause separately: both must release the level. */
  freeze(frozen: boolean, by: keyof LevelRun['heldBy'] = 'screen'): void {
    this.heldBy[by] = frozen;
    this.isPause = this.heldBy.screen || this.heldBy.video;
    // A slow video may end after the player has left this level: by then the physics serve the next one.
    if (this.isValid) physics.enabled = !this.isPause;
  }

  override update(dt: number): void {
    if (!this.isUnderWay) return;
    if (this.frozenTime > 0) this.frozenTime -= dt;
    else this.leftTime -= dt;
    if (this.leftTime <= 0 && this.isPlank) this.isGameOver = true;
  }

  /** Not used by any screen yet: for a prop or rule that adds stones. Pours them in, fifty a second. */
  createBall(count: number, done?: () => void): void {
    this.scene?.stones.createBall(count, done);
  }

  /** Not used by any screen yet: for a stricter win test than the play screen's, in the pushing levels alone. */
  checkWin(): void {
    if (this.isPlank || !this.isUndecided || this.ballCount === 0) return;
    if (this.downBall > Math.floor(STRICT_SHARE * this.ballCount)) this.win();
  }

  win(): void {
    this.isWin = this.isPause = true;
    this.node.emit(BoardEvent.WON);
  }

  reclyBall(): void {
    this.scene?.stones.recycleAll();
  }

  /** Empties the stage and sets the clock and the count back. */
  clear(): void {
    this.time_start = false;
    this.leftTime = this.totalTime;
    this.downBall = this.frozenTime = 0;
    this.reclyBall();
    for (const actor of [this.scene?.player, this.scene?.pusher]) if (actor) actor.node.active = false;
  }

  init(level: Level): void {
    this.level = level;
    this.levelNumber = App.gameData.curLevel;
    this.totalTime = this.leftTime = level.time;
    this.ballCount = this.ballsDue = this.downBall = this.midBall = this.frozenTime = 0;
    this.time_start = this.isGameStart = this.isWin = this.isGameOver = this.hasDie = this.hasPlayAD = false;
    this.heldBy.video = false;
    this.freeze(false);
  }

  protected createTop(board: TileBlock): void {
    // Destroying the old scene also cancels its scheduled callbacks.
    this.reclyBall();
    this.scene?.node.removeFromParent();
    this.scene?.node.destroy();
    this.scene = instantiate((this.isPlank ? this.type3 : this.type1)!).requireComponent(TopScene);
    this.scene.init(this, board);
    this.topContent.addChild(this.scene.node);
  }
}
