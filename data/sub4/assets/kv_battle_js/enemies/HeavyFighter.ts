import { fitAttackSpeed } from '../weapons/fitAttackSpeed';
import { BossAnimAction } from './AnimAction';
import { Enemy1 } from './Enemy1';

const DISSOLVE_SECONDS = 1;

/** A boss or a summoned hero: a fighter who blocks like fifty others and counts as no kill. */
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

  /** The body stays in its lane, in the others' way, until it has dissolved. */
  protected override _die(): void {
    this.leaveTheFight();
    this.deadAction(DISSOLVE_SECONDS);
  }
}
