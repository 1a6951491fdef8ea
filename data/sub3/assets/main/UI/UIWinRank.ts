import { App } from '../Core/App';
import type { ButtonName } from '../Core/ButtonName';
import { ui } from '../Core/ui';
import type { RankEntry } from '../SDK/AdAdapter';
import type { LoopScroll } from '../Tool/LoopScroll';
import { auto_UIWinRank } from '../zAuto/UI/extraScreens';
import { RankChild } from './rank/RankChild';

const MADE_UP_PLAYERS = 1000;
const BEST_LEVEL = 50;

/** `rank` is the displayed place, from 0. */
type PlacedEntry = RankEntry & { rank: number; isSelf?: boolean };

/** A rank list of made-up players, with the player among them. */
export class UIWinRank extends ui('UIWinRank', auto_UIWinRank) {
  loopScr!: LoopScroll<PlacedEntry>;
  readonly arrRank: PlacedEntry[] = [];

  override onEnable(): void {
    super.onEnable();
    const place = this.placeSelf();
    this.scheduleOnce(() => this.loopScr.scrollToIndex(place, -this.loopScr.node.height / 2, 1));
  }

  override start(): void {
    for (let rank = 0; rank < MADE_UP_PLAYERS; rank++) {
      const num = Math.floor(BEST_LEVEL - (rank / MADE_UP_PLAYERS) * BEST_LEVEL);
      this.arrRank.push({ rank, nickname: `名字${rank}`, num });
    }
    this.loopScr.init(
      this.arrRank,
      (row, entry) => row.requireComponent(RankChild).refresh(entry.rank, entry, entry.isSelf, true),
      false,
    );
  }

  override onClick(name: ButtonName): void {
    if (name === 'btnClose') this.doClose();
  }

  /**
   * Returns the index of the player's entry, inserting it if it is missing. The first `onEnable` runs before `start`.
   */
  private placeSelf(): number {
    const listed = this.arrRank.findIndex((entry) => entry.isSelf);
    if (listed >= 0) return listed;
    const num = App.gameData.curLevel;
    const rank = Math.max(
      0,
      this.arrRank.findIndex((entry) => entry.num === num),
    );
    this.arrRank.splice(rank, 0, { rank, num, nickname: '自己', isSelf: true });
    return rank;
  }
}
