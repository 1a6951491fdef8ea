import type { Node } from '#engine';
import { App } from '../Core/App';
import { Mp3Enum } from '../Core/AudioManage';
import { AdManage } from '../SDK/AdManage';
import { levelEvent } from '../SDK/varn/levelEvent';
import type { Direction, Level } from '../zAuto/MyJson1';
import { Board } from './Board';
import { BoardEvent } from './BoardEvent';
import type { Guide } from './Guide';
import type { LinkLayer } from './LinkLayer';
import { LineTypeEnum } from './PathPoint';
import type { PlanOne } from './PlanOne';
import { DriftRule, packingMoves } from './rules/drift';
import { MAX_TURNS, type Path } from './rules/findPath';
import type { TileOne } from './TileOne';

/** In seconds. */
const FLIP_WAIT = 0.3;
const DRIFT_WAIT = 0.3;
const DRIFT_SLIDE = 0.2;

/** The board in play: the link test, hints and drift. `Board` deals the tiles; `LevelRun` has the clock and stones. */
export class MapMgr extends Board {
  links!: LinkLayer;
  guide!: Guide;

  /** The selected tiles (at most two), in the order of selection. */
  arrSelect: TileOne[] = [];
  /** The undo memory: the pair removed last. */
  arrBeforePlanOne: { plan: PlanOne; type: number }[] = [];
  /** The corner nodes of the current hint's line. */
  tipPathPoints: Node[] = [];
  private drift = new DriftRule([], 0);
  /** Also for undo: the drift rule before that removal, and the tiles' moves since. */
  private driftBefore = this.drift;
  private movesSince: [from: PlanOne, to: PlanOne][] = [];
  /** The drift that follows that removal, which an undo may still prevent. */
  private nextDrift: (() => void) | null = null;

  /** Holds the links and the bursts. */
  get pathContent(): Node {
    return this.links.node;
  }

  /** True if tiles are left, but no pair that can be linked. */
  get isDead(): boolean {
    return this.arrHasTile.length > 0 && !this.checkHasCanEliminate();
  }

  /** Not used by any screen yet: for a count of the removals, which the drift rule wraps. */
  get eliminateStep(): number {
    return this.drift.eliminateStep;
  }

  override onLoad(): void {
    App.GameManage.mapmgr = this;
  }

  override onDestroy(): void {
    if (App.GameManage.mapmgr === this) App.GameManage.mapmgr = null;
  }

  override init(level: Level): void {
    this.unscheduleAllCallbacks();
    this.guide.close();
    this.pathContent.destroyAllChildren();
    this.arrSelect = [];
    this.tipPathPoints = [];
    this.arrBeforePlanOne = [];
    this.drift = new DriftRule(level.moveRule, level.moveLoop);
    super.init(level);
    if (this.isLesson) this.guide.open(this);
  }

  /** Takes the lesson and the hint away too: they would show while the result screen fades out. */
  override clear(): void {
    this.guide.close();
    this.resetTip();
    super.clear();
  }

  /** Asks the play screen to start `GameManage.playLevel`. */
  restart(): void {
    this.node.emit(BoardEvent.RESTART);
  }

  select(tile: TileOne): void {
    if (this.arrSelect.push(tile) === 2) this.checkEliminate(this.guide.turnLimit);
  }

  unselect(tile: TileOne): void {
    this.arrSelect = this.arrSelect.filter((other) => other !== tile);
  }

  resetArrSelect(): void {
    for (const tile of this.arrSelect.toReversed()) tile.onCancel();
  }

  /**
   * The link test: removes the two selected tiles or refuses them. A higher `turnLimit` only changes the refused path.
   */
  checkEliminate(turnLimit = MAX_TURNS): void {
    this.guide.advance();
    this.resetTip();
    if (this.arrSelect.length < 2) return;
    const pair = [...this.arrSelect];
    const [from, to] = pair.map((tile) => tile.planOne);
    const wait = pair.some((tile) => tile.showsBack) ? FLIP_WAIT : 0;
    const free = this.findPath(from, to, true, turnLimit);
    if (free && free.turnPoints.length <= MAX_TURNS && pair[0].type === pair[1].type) {
      this.scheduleOnce(() => this.eliminate(pair, free), wait);
      return;
    }
    const refused = free ?? this.findPath(from, to, false)!;
    App.AudioManage.playSound(Mp3Enum.wrong);
    this.scheduleOnce(() => {
      this.createPath(refused.pathPoints, LineTypeEnum.false);
      for (const tile of pair) tile.onWrong();
      this.node.emit(BoardEvent.WRONG);
    }, wait);
  }

  createPath(cells: readonly PlanOne[], type: LineTypeEnum): void {
    const corners = this.links.createPath(cells, type);
    if (type === LineTypeEnum.tip) this.tipPathPoints.push(...corners);
  }

  /** Shows a hint. Returns false if one is showing already or no pair can be linked. */
  tipCanEliminate(): boolean {
    if (this.tipPathPoints.length > 0) return false;
    const path = this.checkHasCanEliminate();
    if (!path) {
      // Scheduled like the check after a removal: if both are due, the player is told only once.
      this.schedule(this.checkDead, 0, 1);
      return false;
    }
    this.createPath(path.pathPoints, LineTypeEnum.tip);
    for (const cell of [path.pathArr[0], path.pathArr.at(-1)!]) cell.tile!.onTip();
    return true;
  }

  resetTip(): void {
    for (const tile of this.tiles) if (tile.isOnTip) tile.resetTip();
    for (const corner of this.tipPathPoints.splice(0)) corner.destroy();
  }

  override refreshAllTile(animate = true): void {
    this.resetTip();
    super.refreshAllTile(animate);
  }

  /** Undo: takes the drift after the last removal back, and puts the removed pair in its place. */
  createBeforeTile(): void {
    const pair = this.arrBeforePlanOne;
    if (pair.length === 0) return;
    this.arrBeforePlanOne = [];
    this.drift = this.driftBefore;
    if (this.nextDrift) this.unschedule(this.nextDrift);
    this.rearrange(() => {
      for (const [from, to] of this.movesSince.toReversed()) this.moveOne(to.tile!, from.row, from.col);
      for (const { plan, type } of pair) {
        this.placeTile(plan, type, false).grow(0, 0.3);
        this.arrHasTile.push(plan);
      }
    });
    this.node.emit(BoardEvent.CHANGED);
  }

  /** The direction in which the tiles will drift after the next removal. */
  getNextDir(): Direction | null {
    return this.drift.next;
  }

  /** Counts a removal and schedules its drift. */
  checkMove(): void {
    const direction = this.drift.advance();
    if (direction) this.scheduleOnce((this.nextDrift = () => this.moveAllTile(direction)), DRIFT_WAIT);
    // After the drift, which may open new links. The next removal puts it off.
    this.schedule(this.checkDead, DRIFT_WAIT, 1);
    this.node.emit(BoardEvent.CHANGED);
  }

  moveAllTile(direction: Direction): void {
    const moves = packingMoves(this.arrPlanOne, direction);
    this.movesSince.push(...moves);
    this.rearrange(() => {
      for (const [from, to] of moves) this.moveOne(from.tile!, to.row, to.col);
    });
  }

  moveOne(tile: TileOne, row: number, col: number): void {
    const cell = this.arrPlanOne[row][col];
    this.freeCell(tile);
    this.arrHasTile.push(cell);
    tile.standOn(cell);
    tile.slideHome(DRIFT_SLIDE);
  }

  /** Called when the board is empty. That is not yet a win: only the fallen stones decide. */
  onPassLevel(): void {
    console.log('过关--清空');
    levelEvent('关卡通关_', this.levelNumber);
  }

  private checkDead(): void {
    if (!this.isDead) return;
    console.log('没有可连的了');
    this.node.emit(BoardEvent.DEAD);
  }

  private rearrange(moveTiles: () => void): void {
    const wasHinted = this.tipPathPoints.length > 0;
    this.resetTip();
    moveTiles();
    // Show the hint again: the player has paid for it.
    if (wasHinted) this.tipCanEliminate();
  }

  private eliminate(pair: readonly TileOne[], path: Path<PlanOne>): void {
    App.AudioManage.playSound(Mp3Enum.xiaochu);
    this.resetTip();
    this.arrBeforePlanOne = pair.map((tile) => ({ plan: tile.planOne, type: tile.type }));
    this.driftBefore = this.drift.copy();
    this.movesSince = [];
    this.nextDrift = null;
    for (const tile of pair) {
      this.freeCell(tile);
      if (tile.hasBoom) this.createBomb();
      tile.onEliminate();
    }
    this.resetArrSelect();
    this.createPath(path.pathPoints, LineTypeEnum.true);
    if (this.arrHasTile.length === 0) return this.onPassLevel();
    AdManage.vibrateShort();
    this.checkMove();
  }

  private freeCell({ planOne: cell }: TileOne): void {
    cell.tile = null;
    this.arrHasTile.splice(this.arrHasTile.indexOf(cell), 1);
  }
}
