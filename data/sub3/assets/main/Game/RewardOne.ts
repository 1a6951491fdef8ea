import { Component, type Particles, type PictureName, type Sprite } from '#engine';

/** The first three are numbered as their props. */
export const RewardImage = { refresh: 0, hint: 1, addAiXin: 2, coin: 3 } as const;
export type RewardImage = (typeof RewardImage)[keyof typeof RewardImage];

/** One flying coin or prop. */
export class RewardOne extends Component {
  rewardImg!: Sprite;
  /** In the order of `RewardImage`. */
  arrRewardImg: PictureName[] = [];
  /** The trail of its flight, and the burst of its arrival. */
  arrTuowei: Particles[] = [];

  initImg(image: RewardImage): void {
    this.rewardImg.frame = this.arrRewardImg[image];
  }

  /** A flight does not wait for its screen to come back. */
  override onDisable(): void {
    this.node.destroy();
  }
}
