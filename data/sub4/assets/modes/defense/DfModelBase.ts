import type { Node } from '#engine';
import { CannonBoard } from '../shared/cannon/CannonBoard';
import type { BaseSensor } from '../shared/gates/BaseSensor';
import { defenseRow } from '../shared/wall/defenseRow';
import { RED_GATE } from './boards';
import type { DefenseShooter } from './DefenseShooter';

/** The board of a defense level: the cannon and the gates. It ignores the battle's pause and end. */
export class DfModelBase extends CannonBoard {
  dfShooter!: DefenseShooter;
  /** The first gate becomes the sliding red gate; the others keep their prefab settings. */
  initSensors: BaseSensor[] = [];
  shellCount!: Node;

  protected get gun(): DefenseShooter {
    return this.dfShooter;
  }

  init(): void {
    const { fireCooldown, redObstacle } = defenseRow();
    this._Cd = 1000 * (fireCooldown || 0);
    this.initSensors.forEach((gate, index) => gate.init(index === 0 ? { ...RED_GATE, exParams: redObstacle } : null));
  }

  protected whileReady(dt: number): void {
    if (!this._hasBegin) return this.dfShooter.clearLine();
    this.dfShooter.refPow(dt);
    this.dfShooter.getPhyPoints();
  }

  protected fire(): void {
    this.dfShooter.doDfAtk();
  }
}
