import { EventManager } from '../QoLibs/core/EventManager';
import { Logger } from '../QoLibs/core/Logger';
import { TypeUtil } from '../QoLibs/core/TypeUtil';
import { SqlUtil } from '../QoLibs/save/SqlUtil';
import { EUniverseMode } from './enums/EUniverseMode';
import { FuncOpenType } from './enums/FuncType';
import { UserEvent } from './enums/UserEvent';
import { GameConfig } from './GameConfig';
import type { EraResult, TimelineResult } from './operations/progressOperations';
import { RecordMirror } from './player/RecordMirror';
import { unclaimedDiamonds } from './record/levelBoxes';
import { clampStage } from './record/readGameRecord';
import {
  type ChaosEra,
  currentChaosEras,
  enemyStrengthIn,
  eraSources,
  forgetChaosEras,
  loadChaosEras,
  priceIn,
  tableTimeline,
  universeModeOf,
} from './record/universes';
import { meetsUnlockRule } from './record/unlockRules';
import type { EnemyInfo } from './rows/battleRows';
import { ERAS, slotIndex, stageId, UNIVERSES } from './rows/ids';
import type { BallBoardInfo } from './rows/modeRows';
import { needed } from './rows/needed';
import ToolUtil from './ToolUtil';

export { AdPos } from './enums/AdPos';
export { FuncType } from './enums/FuncType';
export { EUniverseMode, UserEvent };

/** The hero's figure in "car/hero/2/" by era. Eras count from 1, so the first entry is never used. */
export const ARoleAnmFileName2 = ['h6', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6'] as const;
export const ARoleAnmFileName3 = ARoleAnmFileName2;

/** Keys of flags that are stored on this device only, outside the record. */
const LocalKey = {
  ANGEL_OPEN: 'user_angel_open',
  FULL_CONVOY_BATTLES: 'user_play_num_unlock_wp',
  RULE_TIP: 'user_result_ad_tip',
} as const;

const enemyRow = (id: number) => needed(GameConfig.getEnemyInfo(id), 'enemy', id);
const boardEnemyHp = (level: BallBoardInfo | undefined, enemyId: number) => level?.enemyHp?.[slotIndex(enemyId)] ?? 0;

/**
 * The player data that screens read: a mirror of the record, the battle being entered, and values derived from the
 * tables.
 */
export class UserData extends RecordMirror {
  /**
   * In a fusion universe: the ids of the level's three enemies, and the id of the one swapped in from another universe.
   */
  fusionEnemyArr: number[] = [];
  fusionRpEnmeyID = 0;
  /**
   * A cached copy of the chaos eras: `addTimeline` draws new ones at once, but screens keep these until
   * `upgradeTimeline`.
   */
  private randUniverseData: ChaosEra[] | null = null;

  /**
   * The universe whose tables are in use, 1 to 3. The setter takes the saved value, which counts chaos universes too.
   */
  get timeline(): number {
    return tableTimeline(this._mirror.timeline);
  }
  set timeline(progress: number) {
    this._mirror.timeline = progress;
  }
  get proTimeline(): number {
    return this._mirror.timeline;
  }
  get proEra(): number {
    return this.era;
  }
  set proEra(era: number) {
    this.era = clampStage(era);
  }
  get universeMode(): EUniverseMode {
    return universeModeOf(this.proTimeline);
  }

  /** Whether the player's progress is at or past that era of that universe. */
  hasReached(timeline: number, era: number): boolean {
    return this.proTimeline === timeline ? this.proEra >= era : this.proTimeline > timeline;
  }

  /** Not used by any screen yet: `takeOver` does its work. Changes only this mirror, not the record. */
  setEra(era: number, timeline: number, _save?: boolean): void {
    this.proEra = era;
    this.timeline = Math.max(1, timeline);
  }

  /** Takes over an evolution. It is announced as one change, and not value by value. */
  upgradeEra(evolved: EraResult): void {
    this._startEra(evolved);
    EventManager.instance.emit(UserEvent.ERA_CHANGE);
    EventManager.instance.emit(UserEvent.SILVER_CHANGE);
  }

  upgradeTimeline(arrived: TimelineResult): void {
    this._startEra(arrived);
    // `addTimeline` has drawn the new universe's eras: drop the cached ones.
    this.randUniverseData = null;
    EventManager.instance.emit(UserEvent.ERA_CHANGE);
  }

  private _startEra({ changed }: EraResult): void {
    this.write(changed);
    this._selectLevel = Math.min(this._selectLevel, this.level);
  }

  initRandTimelineData(): void {
    this.randUniverseData = loadChaosEras();
  }
  readonly getRandTimelineData = (): ChaosEra[] => (this.randUniverseData ??= currentChaosEras());
  clearRandTimeline(): void {
    forgetChaosEras();
    this.randUniverseData = null;
  }

  /** The universe whose `evolve` row describes `era`. */
  getTimelineByEra(era: number): number {
    return eraSources(this.proTimeline, era, this.getRandTimelineData).evolve;
  }
  /** The universe and era whose weapons and car pictures are in use. */
  getHeroUseTimeline(): number {
    return eraSources(this.proTimeline, this.era, this.getRandTimelineData).weapons;
  }
  getHeroUseEra(): number {
    return this.era;
  }
  getTimeLineEra(): number {
    return stageId(this.timeline, this.era);
  }
  /** The role id that the summoning skill calls: the next era's hero, or in the last era the current hero. */
  getNextHeroId(): number {
    return stageId(this.timeline, Math.min(this.era + 1, ERAS));
  }

  getEvolveCoin(tableCoin: number): number {
    return priceIn(this.proTimeline, tableCoin);
  }
  /** The price of the next era; undefined in a universe's last era. */
  get evolutionPrice(): number | undefined {
    const next = GameConfig.getEvolveInfo(this.era + 1, this.getTimelineByEra(this.era + 1));
    return next && this.getEvolveCoin(next.coin);
  }
  /** What a jump to the next universe would pay for boxes that are filled but not claimed. */
  get unclaimedDiamonds(): number {
    return unclaimedDiamonds(this._mirror);
  }
  getUpgrapeWeaponCoin(_index: number, unlockCoin: number): number {
    return priceIn(this.proTimeline, unlockCoin);
  }

  /** The level's three enemies. In a fusion universe each call swaps the second or third for another universe's. */
  getUseEnemyInfo(level: number, timeline: number): EnemyInfo[] {
    const enemies = GameConfig.getCurEnemyInfoList(level, timeline);
    if (this.universeMode < EUniverseMode.E_Fusion) return enemies;
    const others = Array.from({ length: UNIVERSES }, (_, index) => index + 1).filter((other) => other !== timeline);
    const guests = GameConfig.getCurEnemyInfoList(level, others[ToolUtil.randomNumber(0, others.length - 1)]);
    const index = ToolUtil.randomNumber(2, 3) - 1;
    enemies[index] = guests[index];
    this.fusionRpEnmeyID = guests[index].id;
    this.fusionEnemyArr = enemies.map((enemy) => enemy.id);
    Logger.log(`>>>>>>>融合宇宙，随机替换一个敌人成:${this.fusionRpEnmeyID}`);
    Logger.log('>>>>>>>融合宇宙, 使用到的敌人信息:', enemies, this.fusionEnemyArr);
    return enemies;
  }
  getFunsionRpEnemyID(): number {
    return this.fusionRpEnmeyID;
  }
  getChaosEnemyHP(enemyId: number): number {
    return enemyStrengthIn(this.proTimeline, enemyRow(enemyId).hp);
  }
  getChaosEnemyDamage(enemyId: number): number {
    return enemyStrengthIn(this.proTimeline, enemyRow(enemyId).damage);
  }

  checkSideGameOpen(): boolean {
    return meetsUnlockRule(FuncOpenType.SIDEGAME, this._mirror);
  }

  // Lookups in the current level of each small mode. An enemy HP of 0 means: use the enemy table's value.
  readonly getSideEmemyHP = (id: number) => boardEnemyHp(GameConfig.getSideGameInfo(this.curSideGameLevel), id);
  readonly getPullerEmemyHP = (id: number) => boardEnemyHp(GameConfig.getPullerGameInfo(this.curPullerGameLevel), id);
  readonly getGunerEmemyHP = (id: number) => boardEnemyHp(GameConfig.getGunerGameInfo(this.curGunerGameLevel), id);
  readonly getDfGameRule = () => GameConfig.getDfGameInfo(this.curDfGameLevel)?.initRule ?? [];
  readonly getSideGameRule = () => GameConfig.getSideGameInfo(this.curSideGameLevel)?.initRule ?? [];
  readonly getPullerGameRule = () => GameConfig.getPullerGameInfo(this.curPullerGameLevel)?.initRule ?? [];
  readonly getGunerGameRule = () => GameConfig.getGunerGameInfo(this.curGunerGameLevel)?.initRule ?? [];
  readonly getWaterInfo = () => GameConfig.getWaterInfo(this.curWaterGameLevel);
  readonly getWaterRule = () => this.getWaterInfo()?.initRule ?? [];
  readonly getWaterOrganRule = () => this.getWaterInfo()?.organRule ?? [];

  /** The bombard mode's aiming line: 1 on, 0 off. */
  getAngelOpen(): number {
    return SqlUtil.getUserData(LocalKey.ANGEL_OPEN, 1) ? 1 : 0;
  }
  setAngelOpen(open: number): void {
    SqlUtil.setUserData(LocalKey.ANGEL_OPEN, open);
  }

  /** How many main battles in a row were fought with all three weapons unlocked. */
  getPlayNumUnlockWp(): number {
    return TypeUtil.toAmount(SqlUtil.getUserData(LocalKey.FULL_CONVOY_BATTLES, 0));
  }
  setPlayNumUnlockWp(count: number): void {
    SqlUtil.setUserData(LocalKey.FULL_CONVOY_BATTLES, count);
  }

  /** Whether a result popup has ever shown the tip about missing coins. */
  getReusltAdTip(): boolean {
    return Boolean(SqlUtil.getUserData(LocalKey.RULE_TIP, false));
  }
  setReusltAdTip(shown: boolean): void {
    SqlUtil.setUserData(LocalKey.RULE_TIP, shown);
  }
}

export const userData = new UserData();
