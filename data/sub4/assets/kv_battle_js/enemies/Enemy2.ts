import { CircleCollider, type Collider, ContactEvent, type Node, Vec2 } from '#engine';
import type { EnemyInfo } from '../../QoC/rows/battleRows';
import { EventManager } from '../../QoLibs/core/EventManager';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { SelfCar } from '../convoy/SelfCar';
import { EBattleLayer, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { layerMgr } from '../core/LayerHelper';
import { PhyGroup } from '../core/PhyGroup';
import { PoolKey } from '../core/poolKeys';
import { fitAttackSpeed } from '../weapons/fitAttackSpeed';
import { AnimAction } from './AnimAction';
import { BaseEnemyBullet } from './BaseEnemyBullet';
import { type Entry, LaneEnemy } from './LaneEnemy';

const BULLET_SPEED = 350;
/** Shots go at the lowest floor, this far below the convoy's middle. */
const AIM_DROP = 100;

const point = new Vec2(0.5, 0.5);

/** A shooter: walks through the crowd until the convoy is in range, at most up to the stop wall. */
export class Enemy2 extends LaneEnemy {
  /** The muzzle. */
  beginPosNode!: Node;
  private isShotting = false;
  private atStopWall = false;
  private shotAnmName: string = AnimAction.ComShot;
  private bulletKey = '';

  override onLoad(): void {
    super.onLoad();
    this.node.requireComponent(CircleCollider).on(ContactEvent.BEGIN, this.onContact, this);
    EventManager.instance.on(GameEvent.GAME_SPEED_CHANGE, this.checkFixAtkAnmSpeed, this);
  }

  override onDestroy(): void {
    EventManager.instance.offTarget(this);
    super.onDestroy();
  }

  override init(info: EnemyInfo, entry: Entry): void {
    super.init(info, entry);
    this.isShotting = this.atStopWall = false;
    this.bulletKey = PoolKey.enemyBullet(info.id);
    this.shotAnmName = this.attackAnimation(AnimAction.Shot_Act, AnimAction.ComShot);
    this.checkFixAtkAnmSpeed();
  }

  override isShooter(): boolean {
    return true;
  }

  protected override get group(): number {
    return PhyGroup.OnlyWall;
  }

  protected advance(): void {
    if (this.atStopWall) this.motion.stop();
    else if (this.isShotting) this.motion.standOnRoad();
    else this.motion.walk();
  }

  protected _checkAttack(): void {
    if (!this.canShoot()) return;
    const wasShooting = this.isShotting;
    this.isShotting = this.checkDisFromSelf();
    if (this.isShotting) this.spAnim.playThen(this.shotAnmName, this.fire);
    else if (wasShooting) this.doMoveAct();
  }

  private canShoot(): boolean {
    return this.isAlive() && !this.isFrozen() && !this.motion.isKnockedBack;
  }

  private checkDisFromSelf(): boolean {
    const distance = Math.abs(this.node.worldX - getHeroCheckNode().worldX);
    return distance < this.info.attackRange + RandomUtil.randomInt(0, 20);
  }

  /** The bullet leaves at the end of the animation, so that must end before the next check begins it anew. */
  private checkFixAtkAnmSpeed(): void {
    if (this.isAlive()) this.setPace(fitAttackSpeed(this.spAnim, this.info.attackSpeed, this.shotAnmName));
  }

  private readonly fire = (): void => {
    const bullet = this.canShoot() && !gameMgr.isEnd && gameNodePool.take(this.bulletKey, BaseEnemyBullet);
    if (!bullet) return;
    this.playAtkSound();
    bullet.node.parent = gameMgr.getLayer(EBattleLayer.LayerEnemyBullet);
    bullet.node.worldPosition = this.beginPosNode.getWorldPosition(point);
    const { x, y } = gameMgr.getLayer(EBattleLayer.LayerSelf);
    bullet.fire(point.set(x, y - AIM_DROP + RandomUtil.randomInt(-20, 20)), this.attackValue, BULLET_SPEED);
  };

  private onContact(_self: Collider, other: Collider): void {
    if (other.group === PhyGroup.SafeXWall) this.atStopWall = true;
  }
}

/** Range counts from the foremost gun of the lowest gun car; without one, from the convoy's middle. */
function getHeroCheckNode(): Node {
  for (const car of layerMgr.cars) {
    const gun = car instanceof SelfCar && car.isAlive && car.isShooter() && car.getRighterWeapon();
    if (gun) return gun;
  }
  return gameMgr.getLayer(EBattleLayer.LayerSelf);
}
