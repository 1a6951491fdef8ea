import type { Point } from '#engine';
import { gameMgr } from '../core/GameManager';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import { TurningEquipment } from './TurningEquipment';

const HALF_WIDTH = 40;
/** The range for which a beam's figure is drawn. */
const DRAWN_RANGE = 200;
/**
 * `attackRange` is measured along the road. The diagonal from the top car to the front lane is up to this much longer.
 */
export const BEAM_SCALE = 1.5;

/** A beam weapon: all enemies along the beam take the whole attack. The chosen target only gives the direction. */
export class CarEquipLineWeapon extends TurningEquipment {
  /** The beam's hit area, in the piece's own space so that it turns with the piece. */
  private atkCheckBox: Point[] = [];
  /** Each piece has its own list: while one strikes, a victim may break another, which then makes its last attack. */
  private readonly struck: BaseEnemy[] = [];

  override initWeapon(heroId: number, carIdx = 0): void {
    super.initWeapon(heroId, carIdx);
    // The hit area ends where the drawn beam, which starts at the muzzle, ends.
    const end = this.shooterPos.x + BEAM_SCALE * this._weaponPro.attackRange;
    this.atkCheckBox = [
      { x: 0, y: -HALF_WIDTH },
      { x: end, y: -HALF_WIDTH },
      { x: end, y: HALF_WIDTH },
      { x: 0, y: HALF_WIDTH },
    ];
  }

  protected doAttack(target: BaseEnemy): void {
    const { struck } = this;
    const { attack } = this._weaponPro.getAttactValue();
    this.animateAttack(false);
    this.playSound();
    this.showBeam(target, attack);
    gameMgr.getInPolyEnemy(this.atkCheckBox, this.node, true, struck);
    // The polygon test uses only the house's centre, which a beam aimed at the house may not reach.
    if (target.isHouseEnemy() && !struck.includes(target)) struck.push(target);
    for (let i = 0; i < struck.length; i++) struck[i].attacked(attack, false, this._weaponPro.weaponId);
  }

  private showBeam(target: BaseEnemy, attack: number): void {
    const beam = this.loadBullet();
    if (!beam) return;
    if (beam.exSpineCtl) beam.exSpineCtl.node.scaleX = this._weaponCfg.attackRange / DRAWN_RANGE;
    beam.fireLineWeapon(target.getBeShotPos(), attack, 0, beam.exSpineCtl);
  }
}
