import type { Button } from '#engine';
import { App } from '../Core/App';
import type { ButtonName } from '../Core/ButtonName';
import { ui } from '../Core/ui';
import type { RankEntry } from '../SDK/AdAdapter';
import { AdManage } from '../SDK/AdManage';
import { levelEvent } from '../SDK/varn/levelEvent';
import type { LoopScroll } from '../Tool/LoopScroll';
import { auto_UIRank } from '../zAuto/UI/extraScreens';
import { RankChild } from './rank/RankChild';
import { showFace, showTab } from './showFace';

const UNLISTED_PLACE = 101;
const FRIEND_VIEW_PERIOD = 0.5;

/** The chat platform's weekly ranks: a friends tab, which the platform draws, and a world tab. */
export class UIRank extends ui('UIRank', auto_UIRank) {
  loopScr!: LoopScroll<RankEntry>;
  /** The player's own row, below the list. */
  self!: RankChild;
  friendTab!: Button;
  wordTab!: Button;
  list: RankEntry[] = [];
  /** True while the world tab is selected. Kept from one opening to the next. */
  isWord = false;

  override onEnable(): void {
    super.onEnable();
    this.showTabs(this.isWord);
    this.refreshWord();
    AdManage.ADProxy.WX?.sendMessageToSubDomain();
    const hasFirstFace = Math.random() < 0.5;
    showFace(this.ui.btn_share, hasFirstFace);
    showFace(this.ui.btn_start, hasFirstFace);
  }

  override start(): void {
    this.schedule(() => AdManage.ADProxy.WX?.sendMessageToSubDomain('onlyRefreshSelf'), FRIEND_VIEW_PERIOD);
  }

  refreshWord(): void {
    this.showList(null);
    AdManage.ADProxy.WX?.getRankList((list) => {
      this.showList((this.list = list));
      this.refreshSelf();
      this.loopScr.init(list, (row, entry) => row.requireComponent(RankChild).refresh(row.setIndex!, entry));
    });
  }

  refreshSelf(): void {
    const { userInfo, curLevel } = App.gameData;
    const nickname = userInfo?.nickName ?? '';
    const place = this.list.findIndex((entry) => entry.nickname === nickname);
    this.self.refresh(place < 0 ? UNLISTED_PLACE : place, { num: curLevel, nickname, avatar: userInfo?.avatarUrl });
  }

  override onClick(name: ButtonName): void {
    if (name === 'btnClose') {
      this.doClose();
    } else if (name === 'btnChangeWord' || name === 'btnChangeFriend') {
      this.showTabs(name === 'btnChangeWord');
    } else if (name === 'btn_share') {
      AdManage.ADProxy.share();
      levelEvent('炫耀排行_');
    } else if (name === 'btn_start') {
      this.doClose(() => {
        App.UIManage.find('UIMenu')?.onClick('btn_start');
        levelEvent('我不服_');
      });
    }
  }

  private showTabs(isWord: boolean): void {
    this.ui.nod_word.active = this.isWord = isWord;
    this.ui.nod_friend.active = !isWord;
    showTab(this.wordTab, isWord);
    showTab(this.friendTab, !isWord);
  }

  /** Shows the world list's state. `list` is null while it is loading. */
  private showList(list: RankEntry[] | null): void {
    const hasRows = list !== null && list.length > 0;
    this.ui.nod_mask.active = list === null;
    this.loopScr.node.opacity = list === null ? 0 : 255;
    this.ui.nod_wordNoDataTip.active = !hasRows;
    this.self.node.active = hasRows;
  }
}
