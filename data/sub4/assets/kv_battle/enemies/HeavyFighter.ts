import { fitAttackSpeed } from '../weapons/fitAttackSpeed';
import { BossAnimAction } from './AnimAction';
import { Enemy1 } from './Enemy1';

const DISSOLVE_SECONDS = 1;

/**
 * The base of bosses and of the titan dungeon's hero: a melee unit that blocks like fifty others and does not count as
 * a kill.
 */
export abstract class HeavyFighter extends Enemy1 {
  override needCheckSkin = false;
  readonly fixAtkAnmSpeed = fitAttackSpeed;
  protected override readonly blockWeight = 50;
  private halfWidth = 0;

  override isShooter(): boolean {
    return false;
  }

  override boosWidth(): number {
    return this.halfWidth;
  }

  override getAtkAnmName(): string {
    return BossAnimAction.ComAtk;
  }

  protected override reuseEnemy(): void {
    super.reuseEnemy();
    this.halfWidth = this.getCollider().radius * this.node.scaleX;
    this.setPace(this.fixAtkAnmSpeed(this.spAnim, this._attackTime, this.atkAnmName));
  }

  protected override walkAnimation(): string {
    return BossAnimAction.RUN;
  }

  protected override _checkAttack(): void {
    if (!this.motion.isJumping) super._checkAttack();
  }

  protected override countKill(): void {}

  /** Unlike an ordinary enemy's, the dead body stays in its lane and blocks the others until it has faded out. */
  protected override _die(): void {
    this.leaveTheFight();
    this.deadAction(DISSOLVE_SECONDS);
  }
}
