import { director, view } from '#engine';
import { type ChargedCannon, DEGREES_PER_PIXEL } from '../cannon/ChargedCannon';

/** A finger on a charged cannon's board. */
export class CannonHand {
  isHolding = false;
  private power = 0;
  private readonly place = { x: 0, y: 0 };

  constructor(private readonly cannon: ChargedCannon) {}

  /** Touches the screen, drags the barrel to `angle`, and keeps holding until the swing has come to `power`. */
  hold(angle: number, power: number): void {
    const drag = (angle - this.cannon.node.angle) / DEGREES_PER_PIXEL / view.scale;
    director.input.start(Object.assign(this.place, { x: view.width / 2, y: view.height / 2 - drag / 2 }));
    this.place.y += drag;
    director.input.move(this.place);
    this.power = power;
    this.isHolding = true;
  }

  /** Call in every frame of a hold. Returns true once the finger has been lifted. */
  releaseWhenCharged(): boolean {
    if (this.cannon.power < this.power) return false;
    director.input.end(this.place);
    this.isHolding = false;
    return true;
  }
}
