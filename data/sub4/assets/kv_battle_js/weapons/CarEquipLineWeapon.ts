import type { Point } from '#engine';
import { gameMgr } from '../core/GameManager';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import { TurningEquipment } from './TurningEquipment';

const HALF_WIDTH = 40;
/** The range for which a beam's figure is drawn. */
const DRAWN_RANGE = 200;
/** Its range counts along the road: from the top floor down to the front lane the beam has half as far again to go. */
export const BEAM_SCALE = 1.5;

const struck: BaseEnemy[] = [];

/** A beam: all enemies along its line take the whole attack. The one that it picked only gives the direction. */
export class CarEquipLineWeapon extends TurningEquipment {
  /** In the piece's own frame, so it turns with it. */
  private atkCheckBox: Point[] = [];

  override initWeapon(heroId: number, carIdx = 0): void {
    super.initWeapon(heroId, carIdx);
    // As far as the beam is drawn, which begins at the muzzle.
    const end = this.shooterPos.x + BEAM_SCALE * this._weaponPro.attackRange;
    this.atkCheckBox = [
      { x: 0, y: -HALF_WIDTH },
      { x: end, y: -HALF_WIDTH },
      { x: end, y: HALF_WIDTH },
      { x: 0, y: HALF_WIDTH },
    ];
  }

  protected doAttack(target: BaseEnemy): void {
    const { attack } = this._weaponPro.getAttactValue();
    this.animateAttack(false);
    this.playSound();
    this.showBeam(target, attack);
    gameMgr.getInPolyEnemy(this.atkCheckBox, this.node, true, struck);
    // The house is tested by its middle alone, which a beam aimed at it passes by far.
    if (target.isHouseEnemy() && !struck.includes(target)) struck.push(target);
    for (let i = 0; i < struck.length; i++) struck[i].attacked(attack, false, 0);
  }

  private showBeam(target: BaseEnemy, attack: number): void {
    const beam = this.loadBullet();
    if (!beam) return;
    if (beam.exSpineCtl) beam.exSpineCtl.node.scaleX = this._weaponCfg.attackRange / DRAWN_RANGE;
    beam.fireLineWeapon(target.getBeShotPos(), attack, 0, beam.exSpineCtl);
  }
}
