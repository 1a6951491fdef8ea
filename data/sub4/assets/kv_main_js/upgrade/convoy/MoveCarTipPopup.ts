import { type Node, tween } from '#engine';
import { FuncType, userData } from '../../../QoC/UserData';
import { PopupBase } from '../../../QoLibs/ui/PopupBase';

/** Shows once that the convoy's order can be changed, on two cars that keep swapping places. */
export class MoveCarTipPopup extends PopupBase<{ callback?: () => void }> {
  /** The lower car, which the hand holds, and the upper one. */
  cars: Node[] = [];
  private _callback: (() => void) | undefined;

  override onLoad(): void {
    super.onLoad();
    const heights = this.cars.map((car) => car.y);
    this.cars.forEach((car, index) => {
      const glide = (y: number) => tween<Node>().delay(0.5).to(0.5, { y }, { easing: 'sineInOut' });
      tween(car)
        .sequence(glide(heights[1 - index]), glide(heights[index]))
        .repeatForever()
        .start();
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
