import { type Skeleton, tween } from '#engine';
import type { EnemyInfo } from '../../QoC/rows/battleRows';
import { EventManager } from '../../QoLibs/core/EventManager';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { laneSelector, MIDDLE_LANE } from '../core/lanes';
import { fitAttackSpeed } from '../weapons/fitAttackSpeed';
import { BossAnimAction } from './AnimAction';
import { Enemy1 } from './Enemy1';

const DROP = { height: 350, time: 0.8 };
const DISSOLVE_SECONDS = 1;

/** A huge fighter that drops onto the middle lane and stops the convoy all by himself. He counts as no kill. */
export class EnmeyBoss extends Enemy1 {
  /** The dust of his landings. */
  exBossSpine!: Skeleton;
  override needCheckSkin = false;
  protected override readonly blockWeight = 50;
  /** How many coins are seen to carry his reward. */
  protected readonly coinsShown: number = 30;
  private halfWidth = 0;

  override init(info: EnemyInfo, x: number, serial: number, frontX: number, _lane = 0, wave = 0): void {
    super.init(info, x, serial, frontX, laneSelector(MIDDLE_LANE), wave);
    this.halfWidth = this.getCollider().radius * this.node.scaleX;
    this.setPace(this.fixAtkAnmSpeed(this.spAnim, this._attackTime, this.atkAnmName));
  }

  readonly fixAtkAnmSpeed = fitAttackSpeed;

  doJumpDown(): void {
    const { node } = this;
    this.effects.doShow(0.5);
    this.leap(BossAnimAction.JUMP_DOWN, BossAnimAction.RUN);
    const ground = node.y;
    node.y += DROP.height;
    tween(node).to(DROP.time, { y: ground }, { easing: 'cubicOut' }).start();
  }

  /** Not during his drop: the jump would swallow its shake. */
  override enemyJumpByPhy(power = 1): void {
    if (this.motion.isJumping || this.getCurSpineActName() === BossAnimAction.JUMP_DOWN) return;
    this.motion.jump(-(power ** 1.05), 16 * power ** 1.2);
    this.leap(BossAnimAction.JUMP, this.atkAnmName);
  }

  override isBoss(): boolean {
    return true;
  }

  override isShooter(): boolean {
    return false;
  }

  override boosWidth(): number {
    return this.halfWidth;
  }

  /** His row holds as it stands, in every universe. */
  override getMaxHp(): number {
    return this._enemyInfo.hp;
  }

  override getAtkValue(): number {
    return this._enemyInfo.damage;
  }

  override getAtkAnmName(): string {
    return BossAnimAction.ComAtk;
  }

  override attackedByPercent(fraction: number): boolean {
    return super.attackedByPercent(fraction * gameMgr.rules.bossShare);
  }

  protected override get strikeReach(): number {
    return this._enemyInfo.attackRange;
  }

  protected override walkAnimation(): string {
    return BossAnimAction.RUN;
  }

  protected override _checkAttack(): void {
    if (!this.motion.isJumping) super._checkAttack();
  }

  protected override countKill(): void {}

  /** His body stays in its lane, in the others' way, until it has dissolved. */
  protected override _die(): void {
    const { rules } = gameMgr;
    this.leaveTheFight();
    rules.onBossDead?.();
    if (rules.dropsCoins && rules.boss) {
      EventManager.instance.emit(GameEvent.DROP_COIN, this.node.position, rules.boss.coins, this.coinsShown);
    }
    this.deadAction(DISSOLVE_SECONDS);
  }

  /** The ground shakes when the animation ends. */
  private leap(animation: string, thenLoop: string): void {
    this.absPlaySpineAnm(animation, false, () => {
      EventManager.instance.emit(GameEvent.SHAKE);
      this.exBossSpine.node.active = true;
      this.exBossSpine.set('animation');
    });
    this.spAnim.queue(thenLoop, true);
  }
}
