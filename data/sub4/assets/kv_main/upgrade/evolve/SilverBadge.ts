import { Component, inTime, type Label } from '#engine';
import { GameConfig } from '../../../QoC/GameConfig';
import { ResUtil } from '../../../QoLibs/ui/ResUtil';
import { SILVER_RAIN } from './playSilverFly';

/** Shows the silver that reaching an era grants; hidden if there is none. */
export class SilverBadge extends Component {
  /** The page opens without it if it fails or hangs. */
  static override preload = () => inTime(ResUtil.loadAsset(SILVER_RAIN)).catch(() => {});

  lblSilverReward!: Label;

  checkSilverReward(timeline: number, era: number): void {
    const silver = GameConfig.checkEvolveAward(timeline, era)?.rewardNum ?? 0;
    this.node.active = silver > 0;
    this.lblSilverReward.text = silver;
  }
}
