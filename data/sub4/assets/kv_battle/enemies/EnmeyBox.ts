import { BoxAnimAction } from './AnimAction';
import { EnmeyBoss } from './EnmeyBoss';

/** The walking treasure chest: a boss that never jumps and attacks with its idle animation. */
export class EnmeyBox extends EnmeyBoss {
  protected override readonly coinsShown = 1;

  override enemyJumpByPhy(): void {}

  override getAtkAnmName(): string {
    return BoxAnimAction.ComAtk;
  }
}
