import { assign, instantiate, type Node, physics, type Prefab } from '#engine';
import { App } from '../Core/App';
import { Mp3Enum } from '../Core/AudioManage';
import { getRadomEle, shuffled } from '../Tool/chance';
import type { Level, MapData } from '../zAuto/MyJson1';
import { Bomb } from './Bomb';
import { LevelRun } from './level/LevelRun';
import { TileBlock } from './level/TileBlock';
import { PlanOne, TILE_HEIGHT, TILE_WIDTH } from './PlanOne';
import { getRandomTypeArr, LESSON_BOARD } from './rules/deal';
import { findPath, linkablePairs, MAX_TURNS, type Path } from './rules/findPath';
import { TileOne } from './TileOne';

const LESSON_LEVEL = 1;
const LARGEST_SCALE = 0.8;
const SHUFFLE_SECONDS = 0.3;

/** The cells and their tiles: the deal, the path search and the shuffle. `MapMgr` adds the player's moves. */
export class Board extends LevelRun {
  tileContent!: Node;
  planOne: Prefab | null = null;
  tileOne: Prefab | null = null;
  bomb: Prefab | null = null;

  mapData!: MapData;
  /** By row and column: non-zero where a tile is dealt. In the tutorial the number is the tile's kind. */
  mapConfig: readonly (readonly number[])[] = [];
  /** The grid's size, including the empty outer ring. */
  row = 0;
  col = 0;
  /** The scale of `tileContent`. */
  contentSc = 1;
  arrPlanOne: PlanOne[][] = [];
  /** The cells that hold a tile. Its order decides which pair a hint finds. */
  arrHasTile: PlanOne[] = [];
  /** The tile kinds in the order in which they were dealt. */
  randomTypeArr: number[] = [];
  /** The number of bombs still to be placed. */
  bombCount = 0;

  get tiles(): TileOne[] {
    return this.arrHasTile.map((cell) => cell.tile!);
  }

  get typeCount(): number {
    return this.level.type;
  }

  protected get isLesson(): boolean {
    return this.level.levelId === LESSON_LEVEL;
  }

  /** Clears the previous board and starts the level. */
  override init(level: Level): void {
    super.init(level);
    const { GameManage, gameData } = App;
    this.mapData = GameManage.configData.map[level.mapId];
    ({ data: this.mapConfig, height: this.row, wdith: this.col } = this.mapData);
    if (!gameData.isFirstPlay) assign(GameManage, { tileWidth: TILE_WIDTH, tileHeight: TILE_HEIGHT });
    this.bombCount = level.bomb;
    this.initMap();
  }

  override clear(): void {
    super.clear();
    this.tileContent.destroyAllChildren();
    this.arrHasTile = [];
  }

  findPath(start: PlanOne, end: PlanOne, emptyOnly = true, maxTurns = MAX_TURNS): Path<PlanOne> | null {
    return findPath(this.arrPlanOne, start, end, emptyOnly, maxTurns);
  }

  /** The path of the first pair that can be linked, or null. */
  checkHasCanEliminate(): Path<PlanOne> | null {
    return linkablePairs(this.arrPlanOne, this.arrHasTile).next().value;
  }

  /** Shuffles the tiles over the filled cells, repeating until a tile has moved and a pair can be linked. */
  refreshAllTile(animate = true): void {
    const before = this.tiles;
    if (before.length < 2) return;
    let after: TileOne[];
    do {
      after = shuffled(before);
      after.forEach((tile, index) => tile.standOn(this.arrHasTile[index]));
    } while (after.every((tile, index) => tile === before[index]) || !this.checkHasCanEliminate());
    for (const tile of after) tile.slideHome(animate ? SHUFFLE_SECONDS : 0);
    if (!animate) return;
    App.AudioManage.playSound(Mp3Enum.ruchang);

    // Physics is off during the slide, so that the moving tiles don't hit the stones.
    physics.enabled = false;
    const thaw = () => (physics.enabled ||= this.isWin || !this.isPause);
    this.scheduleOnce(() => this.scheduleOnce(thaw), SHUFFLE_SECONDS);
  }

  /** Puts a bomb on a random tile, if the level has any bombs left. */
  createBomb(): void {
    if (this.bombCount <= 0 || this.arrHasTile.length === 0) return;
    const tile = getRadomEle(this.tiles);
    tile.hasBoom = true;
    tile.look.addChild(instantiate(this.bomb!)).requireComponent(Bomb).init(this);
    this.bombCount--;
  }

  /** Not used by any screen yet: for logs. Formats cells as "(1,2)(3,4)". */
  logArr(cells: readonly PlanOne[]): string {
    return cells.map(({ row, col }) => `(${row},${col})`).join('');
  }

  protected initMap(): void {
    if (this.isLesson) this.set1();
    this.fitContentScale();
    this.createCells();
    const tiles = this.arrHasTile.length;
    this.randomTypeArr = this.isLesson ? this.setTypeByMap() : getRandomTypeArr(tiles, this.typeCount);
    this.createTile();
    const { width, height } = this.blockSize;
    this.createTop(new TileBlock(this.arrPlanOne, width * this.contentSc, height * this.contentSc, tiles));
  }

  protected placeTile(cell: PlanOne, type: number, appear: boolean): TileOne {
    const tile = instantiate(this.tileOne!).requireComponent(TileOne);
    tile.init(cell, type, appear);
    cell.node.addChild(tile.node);
    // An undo fills cells that are still raised: their last tiles were selected when they went.
    cell.refreshOrder();
    return tile;
  }

  /** The size of the grid inside the ring, before scaling by `contentSc`. */
  private get blockSize(): { width: number; height: number } {
    const { tileWidth, tileHeight } = App.GameManage;
    return { width: (this.col - 2) * tileWidth, height: (this.row - 2) * tileHeight };
  }

  private fitContentScale(): void {
    const { width, height } = this.blockSize;
    this.contentSc = Math.min(LARGEST_SCALE, this.node.width / width, this.node.height / height);
    this.tileContent.scale = this.contentSc;
  }

  private set1(): void {
    this.mapConfig = LESSON_BOARD;
    this.row = LESSON_BOARD.length;
    this.col = LESSON_BOARD[0].length;
  }

  private setTypeByMap(): number[] {
    return this.mapConfig.flat().filter(Boolean);
  }

  private createCells(): void {
    this.tileContent.destroyAllChildren();
    this.arrPlanOne = Array.from({ length: this.row }, (_, row) =>
      Array.from({ length: this.col }, (_, col) => {
        const cell = this.tileContent.addChild(instantiate(this.planOne!)).requireComponent(PlanOne);
        cell.init(row, col, this.row, this.col);
        return cell;
      }),
    );
    this.arrHasTile = this.arrPlanOne.flat().filter(({ row, col }) => this.mapConfig[row][col] !== 0);
  }

  private createTile(): void {
    this.arrHasTile.forEach((cell, index) => this.placeTile(cell, this.randomTypeArr[index], true));
    if (!this.checkHasCanEliminate()) this.refreshAllTile(false);
    this.createBomb();
    this.setBackTile();
    App.AudioManage.playSound(Mp3Enum.ruchang);
  }

  private setBackTile(): void {
    for (const tile of shuffled(this.tiles).slice(0, this.level.back)) tile.setBack();
  }
}
