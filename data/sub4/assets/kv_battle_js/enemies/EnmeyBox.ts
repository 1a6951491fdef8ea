import { BoxAnimAction } from './AnimAction';
import { EnmeyBoss } from './EnmeyBoss';

/** The treasure chest on legs: a boss who never jumps, and hurts by just standing there. */
export class EnmeyBox extends EnmeyBoss {
  protected override readonly coinsShown = 1;

  override enemyJumpByPhy(): void {}

  override getAtkAnmName(): string {
    return BoxAnimAction.ComAtk;
  }
}
