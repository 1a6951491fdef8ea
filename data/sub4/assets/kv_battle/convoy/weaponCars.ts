import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import { SelfCar } from './SelfCar';

/** Adds a weapon piece to the car in `slot`. With its first piece a car joins the stack. */
export function addPiece(slot: number): void {
  const pieces = gameMgr.updateCarEquipNum(slot);
  if (pieces === 1) layerMgr._updateCarPosition();
  layerMgr.car[slot].requireComponent(SelfCar).addWeapon(pieces);
}

/** The sum of one value over the three weapon cars. */
export const sumOfCars = (valueOf: (car: SelfCar) => number): number =>
  layerMgr.car.reduce((sum, node) => sum + valueOf(node.requireComponent(SelfCar)), 0);
