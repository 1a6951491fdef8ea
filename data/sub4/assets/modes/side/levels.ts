// What each board adds to the common rules. The boards themselves are data: `QoC/tables/boards/sideBoards.ts`.
import type { Node } from '#engine';
import { LEFTWARDS, RIGHTWARDS } from '../../QoC/tables/boards/sideBoards';
import { userData } from '../../QoC/UserData';
import { slidBy, turnedBy, turnWheel } from '../balls/board/movers';
import { sideModelBase } from './sideModelBase';

export { sideModelLevel7 } from './sideModelLevel7';

export class sideModelLevel1 extends sideModelBase {}

export class sideModelLevel2 extends sideModelBase {}

export class sideModelLevel3 extends sideModelBase {
  moveSensorNode!: Node;
  protected override readonly weaponPlank = 0;
  protected override readonly weaponTakesEffectAfter = 0.1;

  override update(dt: number): void {
    super.update(dt);
    this.moveSensorNode.x = slidBy(RIGHTWARDS, this.age);
  }

  /** On this level the weapon counts as a ball too. */
  protected override useUpWeapon(weapon: Node): void {
    userData.roleHaveBullet++;
    super.useUpWeapon(weapon);
  }
}

export class sideModelLevel4 extends sideModelBase {
  moveSensorNode1!: Node;
  protected override readonly weaponPlank = 0;

  override update(dt: number): void {
    super.update(dt);
    this.moveSensorNode1.x = slidBy(LEFTWARDS, this.age);
  }
}

export class sideModelLevel5 extends sideModelBase {
  protected override readonly weaponPlank = 1;
}

export class sideModelLevel6 extends sideModelBase {
  /** The caged double cup. */
  dropCupNode!: Node;
  cupSignle!: Node;
  cupDouble!: Node;
  protected override readonly weaponPlank = 0;
  private readonly doubleCupPlank = 2;

  protected override removePressPlank(index: number): void {
    super.removePressPlank(index);
    if (index !== this.doubleCupPlank) return;
    this.bDrop2Bullect = this.cupDouble.active = true;
    this.dropCupNode.active = this.cupSignle.active = false;
  }
}

export class sideModelLevel8 extends sideModelBase {
  windMill!: Node;
  protected override readonly weaponPlank = 1;

  override update(dt: number): void {
    super.update(dt);
    turnWheel(this.windMill, turnedBy(this.levelInfo?.rotateSpeed, this.age));
  }
}

export class sideModelLevel9 extends sideModelBase {
  windMill1!: Node;
  windMill2!: Node;
  protected override readonly weaponPlank = 0;

  override update(dt: number): void {
    super.update(dt);
    const angle = turnedBy(this.levelInfo?.rotateSpeed, this.age);
    turnWheel(this.windMill1, angle);
    turnWheel(this.windMill2, angle);
  }
}

export class sideModelLevel10 extends sideModelBase {}
