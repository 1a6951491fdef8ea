import { Component, type Particles, type PictureName, type Sprite } from '#engine';

/** The first three values equal those of `PropEnum`. */
export const RewardImage = { refresh: 0, hint: 1, addAiXin: 2, coin: 3 } as const;
export type RewardImage = (typeof RewardImage)[keyof typeof RewardImage];

/** One flying coin or prop. */
export class RewardOne extends Component {
  rewardImg!: Sprite;
  /** In the order of `RewardImage`. */
  arrRewardImg: PictureName[] = [];
  /** Two particle systems: the flight's trail, and the burst on arrival. */
  arrTuowei: Particles[] = [];

  initImg(image: RewardImage): void {
    this.rewardImg.frame = this.arrRewardImg[image];
  }

  /** When the screen is hidden the flight ends, rather than resuming at the next showing. */
  override onDisable(): void {
    this.node.destroy();
  }
}
