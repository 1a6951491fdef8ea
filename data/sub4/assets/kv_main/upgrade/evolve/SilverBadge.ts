import { Component, type Label } from '#engine';
import { GameConfig } from '../../../QoC/GameConfig';

/** Shows the silver that reaching an era grants; hidden if there is none. */
export class SilverBadge extends Component {
  lblSilverReward!: Label;

  checkSilverReward(timeline: number, era: number): void {
    const silver = GameConfig.checkEvolveAward(timeline, era)?.rewardNum ?? 0;
    this.node.active = silver > 0;
    this.lblSilverReward.text = silver;
  }
}
