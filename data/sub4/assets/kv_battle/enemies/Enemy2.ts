import { type Collider, ContactEvent, type Node, Vec2 } from '#engine';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { SelfCar } from '../convoy/SelfCar';
import { EBattleLayer } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { layerMgr } from '../core/LayerHelper';
import { PhyGroup } from '../core/PhyGroup';
import { PoolKey } from '../core/poolKeys';
import { fitAttackSpeed } from '../weapons/fitAttackSpeed';
import { BaseEnemyBullet } from './BaseEnemyBullet';
import { LaneEnemy } from './LaneEnemy';

const BULLET_SPEED = 350;
/** Shots are aimed at the lowest car, this far below the convoy's centre. */
const AIM_DROP = 100;

const point = new Vec2();

/** An enemy shooter: walks through the crowd until the convoy is in range, but never past the stop wall. */
export class Enemy2 extends LaneEnemy {
  /** The muzzle. */
  beginPosNode!: Node;
  private isShotting = false;
  private _shotAnmName = '';
  private _bltComName!: PoolKey;
  private extraRange = 0;

  override onLoad(): void {
    super.onLoad();
    this.getCollider().on(ContactEvent.BEGIN, this.onContact, this);
  }

  /** Makes the shooter stop `distance` in front of the stop wall, and extends its range by as much. */
  standBack(distance: number): void {
    const collider = this.getCollider();
    collider.offset.x = -distance;
    collider.apply();
    this.extraRange = distance;
  }

  getShotAnmName(): string {
    return this.getAtkAnmName();
  }

  /** The node to which range is measured: the foremost gun of the lowest gun car, or else the convoy's centre. */
  getHeroCheckNode(): Node {
    for (const car of layerMgr.cars) {
      const gun = car instanceof SelfCar && car.isAlive && car.isShooter() && car.getRighterWeapon();
      if (gun) return gun;
    }
    return gameMgr.getLayer(EBattleLayer.LayerSelf);
  }

  checkDisFromSelf(): boolean {
    const distance = Math.abs(this.node.worldX - this.getHeroCheckNode().worldX);
    return distance < this._enemyInfo.attackRange + this.extraRange + RandomUtil.randomInt(0, 20);
  }

  protected override initEnemy(): void {
    super.initEnemy();
    this._bltComName = PoolKey.enemyBullet(this._enemyInfo.id);
    this.ressetGroup(Math.log2(PhyGroup.OnlyWall), true);
  }

  protected override reuseEnemy(): void {
    super.reuseEnemy();
    this.isShotting = false;
    this._shotAnmName = this.getShotAnmName();
    this.checkFixAtkAnmSpeed();
  }

  /** The bullet is fired at the end of the animation, so the animation must end before the next attack restarts it. */
  protected override checkFixAtkAnmSpeed(): void {
    this.setPace(fitAttackSpeed(this.spAnim, this._attackTime, this._shotAnmName));
  }

  protected _enemyRun(): void {
    if (this.isShotting) this.standOnRoad();
    else this.motion.walk();
  }

  protected _checkAttack(): void {
    if (!this.canShoot()) return;
    const wasShooting = this.isShotting;
    this.isShotting = this.checkDisFromSelf();
    this._hasAtk ||= this.isShotting;
    if (this.isShotting) this.absPlaySpineAnm(this._shotAnmName, false, this.fire);
    else if (wasShooting) this.doMoveAct();
  }

  private canShoot(): boolean {
    return this.isAlive() && !this.isFrozen() && !this.isHitBack();
  }

  private readonly fire = (): void => {
    const bullet = this.canShoot() && !gameMgr.isEnd && gameNodePool.take(this._bltComName, BaseEnemyBullet);
    if (!bullet) return;
    this.playAtkSound();
    bullet.node.parent = gameMgr.getLayer(EBattleLayer.LayerEnemyBullet);
    bullet.node.worldPosition = this.beginPosNode.getWorldPosition(point);
    const { x, y } = gameMgr.getLayer(EBattleLayer.LayerSelf);
    point.set(x, y - AIM_DROP + RandomUtil.randomInt(-20, 20));
    bullet.setBulletAttWay(0);
    bullet.reuse();
    bullet.fire(point, this.getAtkValue(), false, BULLET_SPEED, 0);
  };

  private onContact(_self: Collider, other: Collider): void {
    if (other.node.name === 'safeXWall') this.stopMovePhy();
  }
}
