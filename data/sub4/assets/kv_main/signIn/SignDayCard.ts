import { Component, type Label, type Node, type PictureName, pictureNamed, type Sprite } from '#engine';
import { RewardType } from '../../QoC/enums/RewardType';
import { GameConfig } from '../../QoC/GameConfig';
import { givesItem } from '../../QoC/gifts/signIn';
import { SignDayState } from '../../QoC/record/GameRecord';
import type { SignDayInfo } from '../../QoC/rows/homeRows';
import { Logger } from '../../QoLibs/core/Logger';
import { CARDS, SKILLS } from '../collection/itemKinds';

/** Each threshold that a diamond reward exceeds selects the next larger heap picture. */
const HEAP_STEPS = [10, 50, 100];

function rewardPicture({ rewardType, rewardNum }: SignDayInfo): PictureName | null {
  switch (rewardType) {
    case RewardType.CARD:
      if (GameConfig.getCardInfo(rewardNum)) return CARDS.icon(rewardNum);
      Logger.error(`drawCard配置表中，不含卡片${rewardNum}`);
      return null;
    case RewardType.SKILL:
      return SKILLS.icon(rewardNum);
    case RewardType.DIAMOND:
      return pictureNamed(`store/${1 + HEAP_STEPS.filter((step) => rewardNum > step).length}`);
    default:
      return `currency/${rewardType}`;
  }
}

/** One of the sign-in's seven days. */
export class SignDayCard extends Component {
  title!: Label;
  lbNum!: Label;
  spItem!: Sprite;
  kuan!: Sprite;
  spChoice!: Node;
  spFinish!: Node;
  /** The corner marks of a day that can be claimed: free, or once more for a video. */
  redDot!: Node;
  spVideo!: Node;
  /** Only the last day's wide card has room for the name of its card or skill, and for a flag. */
  lbName: Label | null = null;
  spWaitFlag: Node | null = null;

  showReward(row: SignDayInfo): void {
    this.lbNum.text = `x${givesItem(row) ? 1 : row.rewardNum}`;
    this.spItem.frame = rewardPicture(row);
    if (this.lbName && givesItem(row))
      this.lbName.text = (row.rewardType === RewardType.CARD ? CARDS : SKILLS).name(row.rewardNum);
    if (row.qualiity === 3 || row.qualiity === 4) this.kuan.frame = `sign/quality${row.qualiity}`;
  }

  showState(state: SignDayState, hasCome: boolean): void {
    this.redDot.active = state === SignDayState.SIGN && hasCome;
    this.spVideo.active = state === SignDayState.VIDEO;
    this.spFinish.active = state === SignDayState.FINISH;
    if (this.spWaitFlag) this.spWaitFlag.active = state === SignDayState.SIGN;
  }
}
