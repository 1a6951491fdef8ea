import { content, instantiate, type Node, NodePool, type PictureName, pictureNamed, physics } from '#engine';
import { ballPrefab } from '../../resBundle/prefab/level/ball';
import type { MapMgr } from '../Game/MapMgr';
import { showFlyProp, showGetCoin, showHeart } from '../Game/rewardEffects';
import { AdManage } from '../SDK/AdManage';
import { getRadomEle } from '../Tool/chance';
import { clockText } from '../Tool/clockText';
import { DateTool, DAY_MS } from '../Tool/DateTool';
import { alreadyLogged, LoadManage } from '../zAuto/LoadManage';
import type { ConfigData } from '../zAuto/MyJson1';
import { App } from './App';
import { takeLife } from './lives';

export const LAST_LEVEL = 30;
/** Beyond the last level, levels are drawn from this one on. */
export const FIRST_REPEATED_LEVEL = 10;
const POOLED_STONES = 250;

/** What outlasts a level: the level data, the level to play, the tile skin and the stones. */
export class GameManage {
  configData: ConfigData = { map: {}, level: {} };
  /** The id of the level that the play screen starts next. */
  playLevel = 1;
  /** True while a platform's video is on show. */
  isAd = false;
  mapmgr: MapMgr | null = null;
  /** A board's cell. Each level start sets the size, unless the record's `isFirstPlay` keeps this one. */
  tileWidth = 80;
  tileHeight = 80;
  /** The faces of the skin in use, kind 1 first. */
  arrCurTile: PictureName[] = [];
  /** The bought background, once `loadBg` has brought it. */
  bgSpf: PictureName | null = null;
  readonly ballPool = new NodePool();
  readonly showHeart = showHeart;
  readonly showGetCoin = showGetCoin;
  readonly showFlyProp = showFlyProp;
  readonly getRadomEle = getRadomEle;
  private curTileIndex = 0;

  /** The saved record has been loaded. */
  onGetDataOver(): void {
    this.loadTile();
  }

  /** The page is being hidden: the last moment to change the record before it is saved. */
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

  /** Beyond the last level every call draws anew. */
  getPlayLevel(): number {
    const { curLevel } = App.gameData;
    if (curLevel <= LAST_LEVEL) return curLevel;
    return FIRST_REPEATED_LEVEL + Math.floor(Math.random() * (LAST_LEVEL - FIRST_REPEATED_LEVEL + 1));
  }

  /** Pays for a level; false, and nothing is spent, without a life. */
  spendLife(): boolean {
    if (!takeLife(App.gameData, DateTool.unixNow())) return false;
    this.showHeart();
    return true;
  }

  /** Takes up the saved tile skin; one that the package lacks gives the first. */
  loadTile(): void {
    const index = content.atlas(`tile${App.gameData.tileIndex}`) ? App.gameData.tileIndex : 1;
    if (index === this.curTileIndex) return;
    this.curTileIndex = index;
    this.arrCurTile = [];
    for (let kind = 1; content.hasPicture(`tile${index}/${kind}`); kind++) {
      this.arrCurTile.push(pictureNamed(`tile${index}/${kind}`));
    }
    content.loadFolder(`tile${index}`).catch(console.error);
  }

  /** A background that the package lacks is logged, and `onLoaded` never runs. */
  loadBg(onLoaded?: () => void): void {
    LoadManage.loadPicture(`bg/${App.gameData.bgIndex}`).then((picture) => {
      this.bgSpf = picture;
      onLoaded?.();
    }, alreadyLogged);
  }

  fillBallPool(): void {
    while (this.ballPool.size < POOLED_STONES) this.ballPool.put(instantiate(ballPrefab));
  }

  getBall(): Node {
    return this.ballPool.get() ?? instantiate(ballPrefab);
  }

  /**
   * The day of the sign-in week for a local midnight; a new week clears the signed days.
   * -1 for a day before the saved week, which only a clock set back can give: that week's claims must stay.
   */
  getSignIndex(day = DateTool.midnight()): number {
    const record = App.gameData;
    // Rounded, since two midnights lie 23 or 25 hours apart when the clocks change.
    const days = Math.round((day - record.firstSignTime) / DAY_MS);
    const week = Math.floor(days / 7);
    if (week < Math.max(0, record.signWeek)) return -1;
    if (week !== record.signWeek) {
      record.signWeek = week;
      record.arrSignDayInWeek = [];
    }
    return days % 7;
  }

  /** Rounded up; whole hours are dropped. */
  timeFormat(seconds: number): string {
    return clockText(Math.ceil(seconds) % 3600);
  }

  /** The time until a moment in unix seconds. */
  getLeftTimeStr(moment: number): string {
    return clockText(moment - DateTool.unixNow());
  }
}
