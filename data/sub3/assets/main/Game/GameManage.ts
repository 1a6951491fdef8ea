import {
  type Atlas,
  content,
  instantiate,
  type Node,
  NodePool,
  physics,
  type PictureName,
  pictureNamed,
  type Prefab,
} from '#engine';
import { App } from '../Core/App';
import { takeLife } from '../Core/lives';
import { AdManage } from '../SDK/AdManage';
import { getRadomEle } from '../Tool/chance';
import { clockText } from '../Tool/clockText';
import { DateTool, DAY_MS } from '../Tool/DateTool';
import type { ConfigData } from '../zAuto/MyJson1';
import { preloadFigures } from './level/figures';
import { LAST_LEVEL } from './level/stoneGrip';
import type { MapMgr } from './MapMgr';
import { showFlyProp, showGetCoin, showHeart } from './rewardEffects';

/** After the last level, random levels from this one on are replayed. */
export const FIRST_REPEATED_LEVEL = 10;
const POOLED_STONES = 250;
/** The tile skin and the background that every player owns. */
const FIRST = 1;
const STONES_PER_FRAME = 5;

declare module '../Core/App' {
  interface App {
    GameManage: GameManage;
  }
}

/** Holds what outlasts a level: the level data, the level to play, the tile skin and the stone pool. */
export class GameManage {
  configData: ConfigData = { map: {}, level: {} };
  /** The id of the level that the play screen starts next. */
  playLevel = 1;
  /** True while a platform's rewarded video is showing. */
  isAd = false;
  mapmgr: MapMgr | null = null;
  /** The size of a board cell. Each level start sets it, unless the record's `isFirstPlay` is true. */
  tileWidth = 80;
  tileHeight = 80;
  /** The blank tile of the skin in use, and its pictures; index 0 is kind 1. */
  blankTile: PictureName = 'tile1/tile';
  arrCurTile: PictureName[] = [];
  /** The background in use. */
  bgSpf: PictureName = 'bg/1';
  readonly ballPool = new NodePool();
  readonly showHeart = showHeart;
  readonly showGetCoin = showGetCoin;
  readonly showFlyProp = showFlyProp;
  /** Not used by any screen yet: for code that does not import `Tool/chance`. */
  readonly getRadomEle = getRadomEle;
  private curTileIndex = 0;
  private tileSkin: Atlas | null = null;
  private tilesLoaded = Promise.resolve();
  private stonesMade = 0;
  /** Beyond the last level the next id is drawn early, so that its figures are loaded when the menu shows them. */
  private drawnLevel: number | null = null;

  constructor(private readonly ballPrefab: Prefab) {}

  /** Called when the saved record has been loaded. */
  onGetDataOver(): void {
    void this.loadTile();
  }

  /** Hook: the page is being hidden, and the record is saved right afterwards. */
  onExitGame(): void {}

  startGame(): void {
    physics.enabled = true;
    this.checkIsNextDay();
    AdManage.ADProxy.FB?.createShortcutAsync();
    if (!App.gameData.isFirstPlay) return App.UIManage.showUI('UIMenu');
    this.playLevel = this.getPlayLevel();
    App.UIManage.showUI('UIGame', (screen) => screen.init());
  }

  checkIsNextDay(): void {
    const now = new Date();
    if (!DateTool.isNextDay(now, new Date(App.gameData.storedDate))) return;
    console.log('隔天了');
    App.gameData.storedDate = now.getTime();
    App.gameData.todayGameShare = false;
  }

  /** The level id that the next `getPlayLevel` returns. */
  get upcomingLevel(): number {
    const { curLevel } = App.gameData;
    if (curLevel <= LAST_LEVEL) return curLevel;
    this.drawnLevel ??= FIRST_REPEATED_LEVEL + Math.floor(Math.random() * (LAST_LEVEL - FIRST_REPEATED_LEVEL + 1));
    return this.drawnLevel;
  }

  /** The level id for the player's level. Beyond the last level, each call returns a new random id. */
  getPlayLevel(): number {
    const level = this.upcomingLevel;
    this.drawnLevel = null;
    void preloadFigures(this.configData.level[this.upcomingLevel]);
    return level;
  }

  /** Loads the play screen and what `playLevel` shows on it. */
  loadLevel(): Promise<unknown> {
    const level = this.configData.level[this.playLevel];
    return Promise.all([App.UIManage.loadFiles('UIGame'), this.loadTile(level.tileId), preloadFigures(level)]);
  }

  /** Spends the life that a level costs. Returns false if the player has none. */
  spendLife(): boolean {
    if (!takeLife(App.gameData, DateTool.unixNow())) return false;
    this.showHeart();
    return true;
  }

  /**
   * Takes up a level's own tile skin, or the player's: a level with skin 1 has none of its own. Resolves once the
   * tiles can be drawn.
   */
  loadTile(ofLevel = FIRST): Promise<void> {
    const index = ofLevel === FIRST ? App.gameData.tileIndex : ofLevel;
    if (index !== this.curTileIndex) {
      this.curTileIndex = index;
      this.tilesLoaded = this.useTiles(index).catch((error) => {
        console.error(error);
        if (this.curTileIndex !== index) return;
        // The next level tries again.
        this.curTileIndex = FIRST;
        return this.useTiles(FIRST).catch(console.error);
      });
    }
    return this.tilesLoaded;
  }

  /** Takes up the player's background, or the first one if that cannot be loaded, and then calls back. */
  async loadBg(onLoaded?: () => void): Promise<void> {
    const chosen = App.gameData.bgIndex;
    for (const index of new Set([chosen, FIRST])) {
      try {
        // Its page may leave memory again when another background is chosen.
        await content.loadPagesOf([`bg/${index}`]);
        if (chosen === App.gameData.bgIndex) this.bgSpf = pictureNamed(`bg/${index}`);
        break;
      } catch (error) {
        console.error(error);
      }
    }
    onLoaded?.();
  }

  /** Shows the tiles of a skin, or of the first one if the package lacks it, and lets the last skin leave memory. */
  private async useTiles(index: number): Promise<void> {
    const folder = content.atlas(`tile${index}`) ? `tile${index}` : 'tile1';
    const last = this.tileSkin;
    this.tileSkin = content.atlas(folder)!.addRef();
    last?.decRef();
    this.blankTile = pictureNamed(`${folder}/tile`);
    this.arrCurTile = [];
    for (let kind = 1; content.hasPicture(`${folder}/${kind}`); kind++) {
      this.arrCurTile.push(pictureNamed(`${folder}/${kind}`));
    }
    this.mapmgr?.tiles.forEach((tile) => tile.setImg());
    await this.tileSkin.load();
  }

  /** Adds a few stones to the pool. Returns true once all have been made. */
  fillBallPool(): boolean {
    for (let index = 0; index < STONES_PER_FRAME && this.stonesMade < POOLED_STONES; index++) {
      this.ballPool.put(this.makeBall());
    }
    return this.stonesMade >= POOLED_STONES;
  }

  getBall(): Node {
    return this.ballPool.get() ?? this.makeBall();
  }

  private makeBall(): Node {
    this.stonesMade++;
    return instantiate(this.ballPrefab);
  }

  /**
   * The day (0 to 6) of the sign-in week for a local midnight; another week clears the signed days. Returns -1, and
   * changes nothing, for a day before the player's first (the clock was set back).
   */
  getSignIndex(day = DateTool.midnight()): number {
    const record = App.gameData;
    const days = daysSinceFirst(day);
    if (days < 0) return -1;
    const week = Math.floor(days / 7);
    if (week !== record.signWeek) {
      record.signWeek = week;
      record.arrSignDayInWeek = [];
    }
    return days % 7;
  }

  /** Whether today's sign-in reward waits. Unlike `getSignIndex` it begins no new week: the menu asks all the time. */
  get hasSignReward(): boolean {
    const { signWeek, arrSignDayInWeek } = App.gameData;
    const days = daysSinceFirst(DateTool.midnight());
    return days >= 0 && (Math.floor(days / 7) !== signWeek || !arrSignDayInWeek.includes(days % 7));
  }

  /** Formats seconds as "mm:ss", rounded up. Whole hours are dropped. */
  timeFormat(seconds: number): string {
    return clockText(Math.ceil(seconds) % 3600);
  }

  /** The time left until `moment` (unix seconds), as "mm:ss". */
  getLeftTimeStr(moment: number): string {
    return clockText(moment - DateTool.unixNow());
  }
}

/** The days from the player's first to a local midnight. The first day is today if none is saved yet. */
function daysSinceFirst(day: number): number {
  const record = App.gameData;
  // A first day far ahead comes from a clock that was wrong then, and would shut the sign-in until that date.
  if (!record.firstSignTime || record.firstSignTime > Date.now() + 2 * DAY_MS) {
    record.firstSignTime = DateTool.midnight();
  }
  // Rounded, since two midnights lie 23 or 25 hours apart when the clocks change.
  return Math.round((day - record.firstSignTime) / DAY_MS);
}
