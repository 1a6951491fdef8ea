import { CircleCollider, type Skeleton, tween } from '#engine';
import type { EnemyInfo } from '../../QoC/rows/battleRows';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { MIDDLE_LANE } from '../core/lanes';
import { fitAttackSpeed } from '../weapons/fitAttackSpeed';
import { BossAnimAction } from './AnimAction';
import { Enemy1 } from './Enemy1';
import type { Entry } from './LaneEnemy';

const DROP = { height: 350, time: 0.8 };
const COINS_SHOWN = 30;

/** A huge fighter that drops onto the middle lane and stops the convoy all by himself. He counts as no kill. */
export class EnmeyBoss extends Enemy1 {
  /** The dust of his landings. */
  exBossSpine!: Skeleton;
  protected override readonly blockWeight = 50;
  private halfWidth = 0;

  override init(info: EnemyInfo, entry: Entry): void {
    super.init(info, { ...entry, row: MIDDLE_LANE });
    this.halfWidth = this.node.requireComponent(CircleCollider).radius * this.node.scaleX;
    this.atkAnmName = BossAnimAction.ComAtk;
    this.setPace(fitAttackSpeed(this.spAnim, info.attackSpeed, this.atkAnmName));
  }

  doJumpDown(): void {
    const { node } = this;
    this.effects.doShow(0.5);
    this.leap(BossAnimAction.JUMP_DOWN);
    this.spAnim.queue(BossAnimAction.RUN, true);
    const ground = node.y;
    node.y += DROP.height;
    tween(node).to(DROP.time, { y: ground }, { easing: 'cubicOut' }).start();
  }

  override isBoss(): boolean {
    return true;
  }

  override boosWidth(): number {
    return this.halfWidth;
  }

  /** He is not pooled. */
  override enemyClear(): void {
    this.node.destroy();
  }

  protected override strengthOf(info: EnemyInfo): EnemyInfo {
    return info;
  }

  protected override get strikeReach(): number {
    return this.info.attackRange;
  }

  protected override walkAnimation(): string {
    return BossAnimAction.RUN;
  }

  protected override _checkAttack(): void {
    if (!this.motion.isJumping) super._checkAttack();
  }

  protected override enemyJumpByPhy(power: number): void {
    if (this.spAnim.current === BossAnimAction.JUMP_DOWN) return;
    this.motion.jump(-(power ** 1.05), 16 * power ** 1.2);
    this.leap(BossAnimAction.JUMP);
    this.queueAfterJump();
  }

  protected override settleKill(): void {
    Logger.info('主线BOSS死亡...');
    EventManager.instance.emit(GameEvent.DROP_COIN, this.node.position, gameMgr.battleInfo.coinReward, COINS_SHOWN);
  }

  protected override dissolve(): void {
    this.effects.doDiss(this, 1);
  }

  /** The ground shakes when the animation ends. */
  private leap(animation: string): void {
    this.spAnim.playThen(animation, () => {
      EventManager.instance.emit(GameEvent.SHAKE);
      this.exBossSpine.node.active = true;
      this.exBossSpine.set('animation');
    });
  }
}
