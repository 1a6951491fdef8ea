import { type Node, tween } from '#engine';
import { FuncType, userData } from '../../../QoC/UserData';
import { PopupBase } from '../../../QoLibs/ui/PopupBase';

/** A one-time tip that the convoy can be reordered: loops an animation of the top car being dragged to the bottom. */
export class MoveCarTipPopup extends PopupBase<{ callback?: () => void }> {
  /** The cars, from the lowest up. The hand is attached to the highest. */
  cars: Node[] = [];
  private _callback: (() => void) | undefined;

  override onLoad(): void {
    super.onLoad();
    const heights = this.cars.map((car) => car.y);
    this.cars.forEach((car, index) => {
      const glide = tween<Node>()
        .set({ y: heights[index] })
        .delay(0.6)
        .to(0.9, { y: heights[(index + 1) % heights.length] }, { easing: 'sineInOut' })
        .delay(1.2);
      tween(car).sequence(glide).repeatForever().start();
    });
  }

  override init({ callback }: { callback?: () => void }): void {
    this._callback = callback;
  }

  clickClose(): void {
    if (this.closing) return;
    userData.removeFuncGuide(FuncType.MOVE_CAR_POP);
    this.removeUI();
    this._callback?.();
  }
}
