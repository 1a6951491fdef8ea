// What each board adds to the common rules. The boards themselves are data: `QoC/tables/boards/pullerBoards.ts`.
import type { Node } from '#engine';
import { LOWER_ROW, UPPER_ROW } from '../../QoC/tables/boards/pullerBoards';
import { slidBy, turnedBy, turnWheel } from '../balls/board/movers';
import { bob, PullerModelBase } from './PullerModelBase';

export class PullerModelLevel1 extends PullerModelBase {
  protected override readonly weaponPlank = 1;
}

export class PullerModelLevel2 extends PullerModelBase {
  protected override readonly weaponPlank = 0;
}

export class PullerModelLevel3 extends PullerModelBase {
  protected override readonly weaponPlank = 1;
}

export class PullerModelLevel4 extends PullerModelBase {
  windMill!: Node;
  protected override readonly weaponPlank = 1;

  override update(dt: number): void {
    super.update(dt);
    turnWheel(this.windMill, turnedBy(this.levelInfo?.rotateSpeed, this.age));
  }
}

export class PullerModelLevel5 extends PullerModelBase {
  moveSensorNode1!: Node;
  moveSensorNode2!: Node;
  protected override readonly weaponPlank = 0;

  override update(dt: number): void {
    super.update(dt);
    this.moveSensorNode1.x = slidBy(UPPER_ROW, this.age);
    this.moveSensorNode2.x = slidBy(LOWER_ROW, this.age);
  }
}

/** Level 6 has no weapon, and its cup can be dragged. */
export class PullerModelLevel6 extends PullerModelBase {
  getHand!: Node;

  override start(): void {
    super.start();
    bob(this.getHand, 15, 0.5);
  }
}
