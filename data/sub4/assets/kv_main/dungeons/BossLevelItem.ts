import { type Label, type Node, pictureNamed, type Sprite } from '#engine';
import { DungeonId, dungeonOf, isDungeonUnlocked } from '../../QoC/dungeons';
import type { BossLevelInfo } from '../../QoC/rows/dungeonRows';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { secondsUntil } from '../miniGames/enterMiniGame';
import type { EntryCounter } from './EntryCounter';

export type CardClick = (row: BossLevelInfo, costsVideo: boolean) => void;

const lockText = ({ id, timeline, era }: BossLevelInfo) =>
  id === DungeonId.BOSS ? '42号宇宙重兵器时代解锁' : `宇宙${timeline}时代${era}解锁`;

/** One card of the dungeon tab. A locked card has no start button. */
export class BossLevelItem extends ComponentBase {
  lockNode!: Node;
  lblLock!: Label;
  /** The start button. */
  unlockNode!: Node;
  /** The card's frame and picture, grey while the dungeon is locked. */
  ground!: Node;
  spIcon!: Sprite;
  lbTitle!: Label;
  counter!: EntryCounter;
  private _clickCb: CardClick | null = null;
  private _data: BossLevelInfo | null = null;

  setClickCb(callback: CardClick): void {
    this._clickCb = callback;
  }

  /** Not used by any screen yet: for a list that looks for a certain dungeon's card. */
  getId(): number | undefined {
    return this._data?.id;
  }

  updateUI(row: BossLevelInfo): void {
    const unlocked = isDungeonUnlocked(row);
    this._data = row;
    this.lbTitle.text = dungeonOf(row.id)?.title ?? '让子弹落';
    this.spIcon.frame = pictureNamed(`dungeon/bg${row.id}`);
    this.spIcon.color = unlocked ? '#ffffff' : '#8f8a99';
    this.unlockNode.active = unlocked;
    this.lockNode.active = this.ground.grey = !unlocked;
    this.lblLock.text = lockText(row);
    this.counter.showEntries(row);
    this.unschedule(this.updateSideGameTime);
    if (row.id === DungeonId.SIDE) this.updateSideGameUI();
  }

  clickStart(): void {
    if (this._data) this._clickCb?.(this._data, this.counter.videoNode.active);
  }

  /**
   * The side mode has no daily entries: its card shows its cooldown instead. The small modes may still be locked; the
   * button is grey then, and a tap says what opens them.
   */
  private updateSideGameUI(): void {
    const open = userData.checkSideGameOpen();
    if (!open) Logger.log('开启副玩法还没达成');
    this.unlockNode.grey = !open;
    this.schedule(this.updateSideGameTime, 1);
    this.updateSideGameTime();
  }

  private updateSideGameTime(): void {
    const seconds = secondsUntil(userData.sideFreePlayTime);
    if (seconds > 0) return this.counter.show('video', `${seconds}s`);
    this.counter.show('nothing', '闯 关');
    this.unschedule(this.updateSideGameTime);
  }
}
