import type { Node } from '#engine';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { BaseCar } from '../convoy/BaseCar';
import { gameMgr } from './GameManager';

/** The cars of the running battle; unset while there is none. */
export let layerMgr: LayerHelper = null!;

const CAR_INIT_Y = -130;
const ROLE_INIT_Y = -140;
const DIFF_Y = 120;

/** Names the player's cars, so that nobody searches the tree. Their damage ranges are given in its node's space. */
export class LayerHelper extends ComponentBase {
  /** The scrolling road: what is dropped on it goes away with it. */
  bg!: Node;
  car: Node[] = [];
  /** Each weapon car's right-hand companion, which moves with it. */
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
    // oxlint-disable-next-line typescript/no-this-alias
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

  /** A loss takes the floors away, and a hero who is still alive would hang in the air. */
  groundHero(): void {
    this.roleCar.y = ROLE_INIT_Y;
  }
}
