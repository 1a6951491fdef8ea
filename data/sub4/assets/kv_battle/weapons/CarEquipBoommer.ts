import { clamp, type Point, Vec2 } from '#engine';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';
import { EBattleLayer } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import { TurningEquipment } from './TurningEquipment';

/** At this distance and beyond, the piece's angle is 0; right above an enemy it is 90. */
const FLAT_DISTANCE = 500;
/** The tube is never drawn flatter than this angle, or it would look like a gun. */
export const LOBBER_TILT = 36;
/** Every bomb lands at this angle, whatever its launch angle. */
const LANDING_ANGLE = -110;
const INTO_WALL = 30;
/** A bomb hurts by its blast alone. If a server's table gives it no splash, a single enemy within this reach is hurt. */
const SINGLE_VICTIM = { dmg: 0, width: 125, height: 110 };

const landing = new Vec2();

/** Lobs a bomb that lands at an enemy's x and at a random y across the lanes. */
export class CarEquipBoommer extends TurningEquipment {
  protected override readonly _startX = 126;
  protected override readonly leastSplash = SINGLE_VICTIM;

  protected override angleTo(worldPoint: Point): number {
    return clamp(90 * (1 - Math.abs(worldPoint.x - this.node.worldX) / FLAT_DISTANCE), 0, 90);
  }

  protected override turnTo(angle: number): void {
    super.turnTo(angle);
    this.spinCtl.node.angle = Math.max(0, LOBBER_TILT - angle);
  }

  protected doAttack(target: BaseEnemy): void {
    const lanes = gameMgr.getLayer(EBattleLayer.LayerBoomTarget);
    const bomb = this.loadBullet();
    if (!bomb) return;
    const { attack, crit } = this._weaponPro.getAttactValue();
    const { angle } = this.node;
    this.playSound();
    this.animateAttack(true);
    // A blast's range is tested against the house's left wall, so a bomb on the house's centre would miss.
    const toWall = target.isHouseEnemy() ? target.node.width / 2 - INTO_WALL : 0;
    landing.x = target.getBeShotPos().x - toWall + RandomUtil.randomInt(0, 10);
    landing.y = lanes.y - lanes.anchorY * lanes.height + RandomUtil.randomInt(0, lanes.height + 1);
    bomb.node.angle = angle;
    bomb.setBulletAttWay(1);
    bomb.fireFallBlt(landing, attack, crit, this._weaponPro.projectileSpeed, LANDING_ANGLE - angle, null, true);
  }
}
