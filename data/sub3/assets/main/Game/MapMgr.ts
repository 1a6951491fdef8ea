import { instantiate, type Node, physics, type Prefab } from '#engine';
import { App } from '../Core/App';
import { Mp3Enum } from '../Core/AudioManage';
import { AdManage } from '../SDK/AdManage';
import { levelEvent } from '../SDK/varn/levelEvent';
import { randomIndex, shuffled } from '../Tool/chance';
import type { Guide } from '../Tool/Guide';
import { showTip } from '../UI/UIMesg';
import type { Level, MapData } from '../zAuto/MyJson1';
import { Board } from './Board';
import { appearDelay } from './rules/appearDelay';
import { getRandomTypeArr, LESSON_BOARD } from './rules/deal';
import { type Direction, DriftRule } from './rules/drift';
import { findPath, MAX_TURNS, type Path } from './rules/findPath';
import { Bomb } from './Bomb';
import { LevelRun } from './level/LevelRun';
import type { LinkLayer } from './LinkLayer';
import { LineTypeEnum } from './PathPoint';
import { PlanOne, TILE_HEIGHT, TILE_WIDTH } from './PlanOne';
import { TileOne } from './TileOne';

/** Events on the board's node, for the screen around it. */
export const BoardEvent = { PAIR_REMOVED: 'pair-removed', RESTART: 'restart' } as const;

const LESSON_LEVEL = 1;
const LARGEST_SCALE = 0.8;
/** Seconds. */
const FLIP_WAIT = 0.3;
const DRIFT_WAIT = 0.3;
const DRIFT_SLIDE = 0.2;
const SHUFFLE_SLIDE = 0.3;

/** The board in play: the deal, the link test, hints, shuffles and drift. Clock and stones are its base class's. */
export class MapMgr extends LevelRun {
  tileContent!: Node;
  links!: LinkLayer;
  guide!: Guide;
  planOne: Prefab | null = null;
  tileOne: Prefab | null = null;
  bomb: Prefab | null = null;

  /** First selected first; two at most. */
  arrSelect: TileOne[] = [];
  /** The pair that was removed last. */
  arrBeforePlanOne: { plan: PlanOne; type: number }[] = [];
  /** The corners of the hint on show. */
  tipPathPoints: Node[] = [];
  private board = new Board([], []);
  private drift = new DriftRule([], 0);
  /** Bombs still to hand out. */
  private bombCount = 0;

  get arrPlanOne(): Board['arrPlanOne'] {
    return this.board.arrPlanOne;
  }

  get arrHasTile(): readonly PlanOne[] {
    return this.board.arrHasTile;
  }

  override onLoad(): void {
    App.GameManage.mapmgr = this;
  }

  override onDestroy(): void {
    if (App.GameManage.mapmgr === this) App.GameManage.mapmgr = null;
  }

  /** Clears away whatever was in play and starts the level. */
  init(level: Level): void {
    this.unscheduleAllCallbacks();
    this.guide.close();
    this.tileContent.destroyAllChildren();
    this.links.node.destroyAllChildren();
    this.arrSelect = [];
    this.tipPathPoints = [];
    this.drift = new DriftRule(level.moveRule, level.moveLoop);
    this.bombCount = level.bomb;

    const map = App.GameManage.configData.map[level.mapId];
    const isLesson = level.levelId === LESSON_LEVEL;
    const width = (map.wdith - 2) * TILE_WIDTH;
    const height = (map.height - 2) * TILE_HEIGHT;
    const scale = Math.min(LARGEST_SCALE, this.node.width / width, this.node.height / height);
    this.tileContent.scale = scale;
    this.createCells(isLesson ? LESSON_BOARD : map.data);
    const count = this.arrHasTile.length;
    this.beginRun(level, { width: width * scale, height: height * scale, tiles: count });
    this.createTile(map, isLesson ? LESSON_BOARD.flat().filter(Boolean) : getRandomTypeArr(count, level.type));
    if (isLesson) this.guide.open(this);
  }

  /** Has the play screen start `GameManage.playLevel`. */
  restart(): void {
    this.node.emit(BoardEvent.RESTART);
  }

  /** The drift that the next removal brings. */
  getNextDir(): Direction | null {
    return this.drift.next;
  }

  checkHasCanEliminate(): Path<PlanOne> | null {
    return this.board.firstLink();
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

  /** Removes the two selected tiles or refuses them. A higher limit only changes how a refusal is drawn. */
  checkEliminate(turnLimit = MAX_TURNS): void {
    this.guide.advance();
    this.resetTip();
    if (this.arrSelect.length < 2) return;
    const pair = [...this.arrSelect];
    const [from, to] = pair.map((tile) => tile.planOne);
    const wait = pair.some((tile) => tile.showsBack) ? FLIP_WAIT : 0;
    const free = findPath(this.arrPlanOne, from, to, true, turnLimit);
    if (free && free.turnPoints.length <= MAX_TURNS && pair[0].type === pair[1].type) {
      this.scheduleOnce(() => this.eliminate(pair, free), wait);
      return;
    }
    const refused = free ?? findPath(this.arrPlanOne, from, to, false)!;
    App.AudioManage.playSound(Mp3Enum.wrong);
    this.scheduleOnce(() => {
      this.links.createPath(refused.pathPoints, LineTypeEnum.false);
      for (const tile of pair) tile.onWrong();
    }, wait);
  }

  /** True if a new hint is on show. */
  tipCanEliminate(): boolean {
    if (this.tipPathPoints.length > 0) return false;
    const path = this.checkHasCanEliminate();
    if (!path) {
      showTip('没有可连线的了，可以使用刷新按钮');
      return false;
    }
    this.tipPathPoints = this.links.createPath(path.pathPoints, LineTypeEnum.tip);
    for (const cell of [path.pathArr[0], path.pathArr.at(-1)!]) cell.tile!.onTip();
    return true;
  }

  resetTip(): void {
    for (const tile of this.board.tiles) if (tile.isOnTip) tile.resetTip();
    for (const corner of this.tipPathPoints.splice(0)) corner.destroy();
  }

  /** The shuffle. The stones hang still meanwhile, so that no tile in flight hits them. */
  refreshAllTile(): void {
    this.resetTip();
    if (this.arrHasTile.length === 0) return;
    physics.enabled = false;
    this.board.shuffle(SHUFFLE_SLIDE);
    const thaw = () => (physics.enabled ||= this.isWin || !this.isPause);
    this.scheduleOnce(() => this.scheduleOnce(thaw), SHUFFLE_SLIDE);
  }

  private createCells(layout: readonly number[][]): void {
    const grid = layout.map((line, row) =>
      line.map((_, col) => {
        const cell = this.tileContent.addChild(instantiate(this.planOne!)).requireComponent(PlanOne);
        cell.init(row, col, layout.length, line.length);
        return cell;
      }),
    );
    const filled = grid.flat().filter(({ row, col }) => layout[row][col] !== 0);
    this.board = new Board(grid, filled);
  }

  private createTile(map: MapData, kinds: readonly number[]): void {
    this.arrHasTile.forEach((cell, index) => {
      const tile = instantiate(this.tileOne!).requireComponent(TileOne);
      tile.init(this, cell, kinds[index], appearDelay(map, cell.row, cell.col));
    });
    if (!this.checkHasCanEliminate()) this.board.shuffle(0);
    this.createBomb();
    for (const tile of shuffled(this.board.tiles).slice(0, this.level.back)) tile.setBack();
    App.AudioManage.playSound(Mp3Enum.ruchang);
  }

  private createBomb(): void {
    if (this.bombCount <= 0 || this.arrHasTile.length === 0) return;
    const tile = this.arrHasTile[randomIndex(this.arrHasTile)].tile!;
    tile.hasBoom = true;
    tile.look.addChild(instantiate(this.bomb!)).requireComponent(Bomb).init(this);
    this.bombCount--;
  }

  private eliminate(pair: readonly TileOne[], path: Path<PlanOne>): void {
    App.AudioManage.playSound(Mp3Enum.xiaochu);
    this.resetTip();
    this.arrBeforePlanOne = pair.map((tile) => ({ plan: tile.planOne, type: tile.type }));
    for (const tile of pair) {
      this.board.remove(tile);
      if (tile.hasBoom) this.createBomb();
      tile.onEliminate();
    }
    this.resetArrSelect();
    this.links.createPath(path.pathPoints, LineTypeEnum.true);
    if (this.arrHasTile.length === 0) return this.onPassLevel();

    AdManage.vibrateShort();
    const direction = this.drift.advance();
    if (direction) this.scheduleOnce(() => this.moveAllTile(direction), DRIFT_WAIT);
    else if (!this.checkHasCanEliminate()) console.log('没有可连的了');
    this.node.emit(BoardEvent.PAIR_REMOVED);
  }

  private moveAllTile(direction: Direction): void {
    const wasHinted = this.tipPathPoints.length > 0;
    this.resetTip();
    this.board.pack(direction, DRIFT_SLIDE);
    // The player has paid for that hint.
    if (wasHinted) this.tipCanEliminate();
  }

  /** An empty board is no win yet: only the stones decide. */
  private onPassLevel(): void {
    console.log('过关--清空');
    levelEvent('关卡通关_', this.levelNumber);
  }
}
