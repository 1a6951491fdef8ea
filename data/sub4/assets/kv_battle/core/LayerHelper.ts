import type { Node } from '#engine';
import { CAR_INIT_Y, DIFF_Y, ROLE_INIT_Y } from '../../kv_res/theme/convoyHeights';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { BaseCar } from '../convoy/BaseCar';
import { gameMgr } from './GameManager';

/** The `LayerHelper` of the running battle; null while there is none. */
export let layerMgr: LayerHelper = null!;

/**
 * Gives access to the player's cars without a search of the node tree. Their damage ranges are in this node's space.
 */
export class LayerHelper extends ComponentBase {
  /** The scrolling road. Its children scroll away with it. */
  bg!: Node;
  car: Node[] = [];
  /** For each weapon car, the node that holds its effects and moves with it. */
  carRight: Node[] = [];
  roleCar!: Node;
  private _cars: readonly BaseCar[] = [];
  private _heroCar!: BaseCar;

  get cars(): readonly BaseCar[] {
    return this._cars;
  }

  get heroCar(): BaseCar {
    return this._heroCar;
  }

  override onLoad(): void {
    super.onLoad();
    this._cars = this.car.map((slot) => slot.requireComponent(BaseCar));
    this._heroCar = this.roleCar.requireComponent(BaseCar);
    for (const car of [...this._cars, this._heroCar]) car.frame = this.node;
    layerMgr = this;
  }

  override onDestroy(): void {
    if (layerMgr === this) layerMgr = null!;
    super.onDestroy();
  }

  /** Stacks the cars that carry weapons, and the hero on top. Empty cars keep their place. */
  _updateCarPosition(): void {
    let floor = 0;
    this.car.forEach((slot, index) => {
      if (gameMgr.getCarEquipNum(index) === 0) return;
      slot.y = CAR_INIT_Y + DIFF_Y * floor++;
      this.carRight[index].setPosition(slot.x, slot.y);
    });
    this.roleCar.y = ROLE_INIT_Y + DIFF_Y * floor;
  }

  /** Puts the hero car on the chassis. A loss hides the weapon cars, and a living hero would hang in the air. */
  groundHero(): void {
    this.roleCar.y = ROLE_INIT_Y;
  }
}
