import { type Label, type Node, pictureNamed, type Sprite } from '#engine';
import { BattleCurtain } from '../../kv_res/BattleCurtain';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { type Dungeon, dungeonOf, entriesLeft } from '../../QoC/dungeons';
import { GameConfig } from '../../QoC/GameConfig';
import type { BossLevelInfo } from '../../QoC/rows/dungeonRows';
import { needed } from '../../QoC/rows/needed';
import { AdPos, UserEvent } from '../../QoC/UserData';
import { AdManager } from '../../QoLibs/ads/AdManager';
import { PopupBase } from '../../QoLibs/ui/PopupBase';
import { enterBattle } from '../enterBattle';
import { dungeonEntry, hasWatchedVideo, noteWatchedVideo } from './dungeonEntry';
import type { EntryCounter } from './EntryCounter';

export interface ChooserParams {
  readonly data: BossLevelInfo;
}

/**
 * Shows a dungeon's level and reward, enforces the daily entry limit, and starts the battle. The scene change closes
 * the popup.
 */
export class BossLevelPopup extends PopupBase<ChooserParams> {
  lbTitle!: Label;
  spPicture!: Sprite;
  lblLevel!: Label;
  lblDesc!: Label;
  lblReward!: Label;
  spCurrency!: Sprite;
  counter!: EntryCounter;
  leftNode!: Node;
  rightNode!: Node;
  private _data!: BossLevelInfo;
  private dungeon!: Dungeon;
  private _selectLvID = 1;

  override onLoad(): void {
    super.onLoad();
    this.hear(UserEvent.DAY_RENEWED, this.updateUI);
  }

  override init({ data }: ChooserParams): void {
    this._data = data;
    this.dungeon = needed(dungeonOf(data.id), 'bossLevel', data.id);
    this._selectLvID = this.dungeon.levels().last;
    this.lbTitle.text = this.getTitleDesc();
    this.spPicture.frame = pictureNamed(`dungeon/bg${data.id}`);
    this.updateUI();
  }

  getTitleDesc(): string {
    return this.dungeon.title;
  }

  updateUI(): void {
    const { dungeon, _selectLvID: level } = this;
    const row = needed(GameConfig.getDungeonInfo(dungeon.kind, level), dungeon.title, level);
    const { first, last } = dungeon.levels();
    this.lblLevel.text = `关卡${level}`;
    this.lblDesc.text = row.copywriting;
    this.lblReward.text = `x${dungeon.reward(level)}`;
    this.spCurrency.frame = pictureNamed(`currency/${row.rewardType}`);
    this.leftNode.active = level > first;
    this.rightNode.active = level < last;
    this.counter.showEntries(this._data);
  }

  onBtnLeft(): void {
    this._selectLvID = Math.max(this._selectLvID - 1, this.dungeon.levels().first);
    this.updateUI();
  }

  onBtnRight(): void {
    this._selectLvID = Math.min(this._selectLvID + 1, this.dungeon.levels().last);
    this.updateUI();
  }

  async onBtnConfirm(): Promise<void> {
    if (BattleCurtain.isUp) return;
    const { byVideo, left } = entriesLeft(this._data);
    if (left === 0) return ToastMgr.instance.showToast('当日挑战次数不足');
    if (!byVideo || hasWatchedVideo(this.dungeon)) return this.onDungeGame(byVideo);
    try {
      await AdManager.instance.showRewardedVideoAd({ name: this.dungeon.videoName, pos: AdPos.BOSS_CHALLENGE_NUM });
    } catch (refusal) {
      return ToastMgr.instance.showToast(refusal);
    }
    noteWatchedVideo(this.dungeon);
    await this.onDungeGame(true);
  }

  onDungeGame(isVideo: boolean): Promise<void> {
    return enterBattle(dungeonEntry(this.dungeon, this._selectLvID, isVideo));
  }

  onBtnClose(): void {
    this.removeUI();
  }
}
