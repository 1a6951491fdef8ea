import { type Skeleton, tween } from '#engine';
import type { EnemyInfo } from '../../QoC/rows/battleRows';
import { SoundsName } from '../../QoC/SoundsName';
import { EventManager } from '../../QoLibs/core/EventManager';
import { GameAudio } from '../core/GameAudio';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { laneSelector, MIDDLE_LANE } from '../core/lanes';
import { BossAnimAction } from './AnimAction';
import { HeavyFighter } from './HeavyFighter';

const DROP = { height: 350, time: 0.8 };

/** A huge melee enemy that drops onto the middle lane and stops the convoy on its own. */
export class EnmeyBoss extends HeavyFighter {
  /** The dust cloud of a landing. */
  exBossSpine!: Skeleton;
  /** The number of coin pictures that show the boss's reward. */
  protected readonly coinsShown: number = 30;

  override init(info: EnemyInfo, x: number, serial: number, frontX: number, _lane = 0, wave = 0): void {
    super.init(info, x, serial, frontX, laneSelector(MIDDLE_LANE), wave);
  }

  /** The landing does not wait for the animation's end: a strike or an electric shock may have replaced it. */
  doJumpDown(): void {
    const { node } = this;
    this.effects.doShow(0.5);
    this.absPlaySpineAnm(BossAnimAction.JUMP_DOWN);
    this.spAnim.queue(BossAnimAction.RUN, true);
    const ground = node.y;
    node.y += DROP.height;
    tween(node).to(DROP.time, { y: ground }, { easing: 'cubicOut' }).call(this.land).start();
  }

  /** The boss does not jump while he shows the drop-in. */
  override enemyJumpByPhy(power = 1): void {
    if (this.motion.isJumping || this.getCurSpineActName() === BossAnimAction.JUMP_DOWN) return;
    this.motion.jump(-(power ** 1.05), 16 * power ** 1.2);
    this.absPlaySpineAnm(BossAnimAction.JUMP, false, this.land);
    this.spAnim.queue(this.atkAnmName, true);
  }

  override isBoss(): boolean {
    return true;
  }

  /** A boss has the values of its row in every universe: `rules.enemyHp` and `rules.enemyAttack` do not apply. */
  override getMaxHp(): number {
    return this._enemyInfo.hp;
  }

  override getAtkValue(): number {
    return this._enemyInfo.damage;
  }

  override attackedByPercent(fraction: number): boolean {
    return super.attackedByPercent(fraction * gameMgr.rules.bossShare);
  }

  protected override get strikeReach(): number {
    return this._enemyInfo.attackRange;
  }

  protected override _die(): void {
    const { rules } = gameMgr;
    super._die();
    GameAudio.instance.play(SoundsName.BOSS_FALL);
    rules.onBossDead?.();
    if (rules.dropsCoins && rules.boss) {
      EventManager.instance.emit(GameEvent.DROP_COIN, this.node.position, rules.boss.coins, this.coinsShown);
    }
  }

  private readonly land = (): void => {
    EventManager.instance.emit(GameEvent.SHAKE);
    GameAudio.instance.play(SoundsName.BOSS_LANDING);
    this.exBossSpine.node.active = true;
    this.exBossSpine.set('animation');
  };
}
