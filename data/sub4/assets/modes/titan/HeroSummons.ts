import type { Label, Node, Skeleton } from '#engine';
import { EBattleLayer, GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { gameNodePool } from '../../kv_battle/core/GameNodePool';
import { LANES, laneSelector } from '../../kv_battle/core/lanes';
import { screenEdge, type WaveSpawner } from '../../kv_battle/waves/WaveSpawner';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { GameConfig } from '../../QoC/GameConfig';
import { needed } from '../../QoC/rows/needed';
import { AdPos } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { dungeonRow } from './rules';
import { SuperSolder } from './SuperSolder';
import { heroFigureOf, TitanKey } from './titanKeys';

const SUMMONS = 2;
/**
 * The titan's front, measured from its middle. With a larger value the hero could block from outside the stones' and
 * the trample's range.
 */
const TITAN_FRONT = 240;

/**
 * The button that summons the dungeon's hero: once for free, once more for a video, and never while a hero is alive.
 */
export class HeroSummons extends ComponentBase {
  spawner!: WaveSpawner;
  heroVideoSigh!: Node;
  portrait!: Skeleton;
  leftLabel!: Label;
  private _hasClickTimes = 0;
  private hero: SuperSolder | null = null;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.GAME_INIT, this.showOffer);
  }

  /** Asking for the video spends the second summons, whether or not the video plays. */
  async onBtnSuperSolder(): Promise<void> {
    if (!gameMgr.gameInit || gameMgr.isEnd) return;
    const toasts = ToastMgr.instance;
    if (this._hasClickTimes >= SUMMONS) return toasts.showToast('已达召唤英雄上限');
    // `gameMgr` registers a new hero up to 0.5 s late, so check `hero` too: a double tap would otherwise summon a
    // second one.
    if (this.hero?.isAlive() || gameMgr.checkHasTitanSuperSoldier())
      return toasts.showToast('场上已有战斗中的英雄单位');
    const isFree = this._hasClickTimes++ === 0;
    this.showOffer();
    try {
      if (!isFree) await AdManager.instance.showRewardedVideoAd({ name: '副本获取英雄', pos: AdPos.TITAN_CREATE_HERO });
    } catch (error) {
      return toasts.showToast(error);
    }
    if (this.isValid) this.createSuperSolder(dungeonRow().role);
  }

  createSuperSolder(roleId: number): void {
    const hero = (this.hero = gameNodePool.take(TitanKey.hero(roleId), SuperSolder));
    if (!hero) return;
    const role = needed(GameConfig.getRoleInfoById(roleId), 'role', roleId);
    const frontX = gameMgr.getLayer(EBattleLayer.LayerSelf).x + TITAN_FRONT;
    const row = RandomUtil.randomInt(LANES.length);
    this.spawner.enter(hero, row);
    hero.initSuperSoldier(role, screenEdge(), ++gameMgr.enemyNum, frontX, laneSelector(row));
  }

  private showOffer(): void {
    const left = SUMMONS - this._hasClickTimes;
    this.portrait.figure = heroFigureOf(dungeonRow().role);
    this.heroVideoSigh.active = this._hasClickTimes > 0;
    this.leftLabel.text = `${left}/${SUMMONS}`;
    this.node.grey = left === 0;
  }
}
