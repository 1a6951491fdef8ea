import {
  BlockInput,
  Component,
  type Label,
  type Node,
  type Point,
  PolygonCollider,
  type TouchEvent,
  tween,
  view,
  Widget,
} from '#engine';
import { App } from './App';
import { Mp3Enum } from './AudioManage';
import type { ButtonName } from './ButtonName';

export const PRESSED_SCALE = 0.95;
export const CLICK_COOL_DOWN = 0.3;
/** A screen whose height-to-width ratio exceeds this is assumed to have a notch. */
const NOTCHED_ASPECT = 1.9;
const NOTCH_HEIGHT = 50;

/** The base of every component that takes clicks. Buttons call `clickEvent`, and `onClick` gets the button's name. */
export class BaseUI extends Component {
  /** Swallows every touch in the node's rectangle, so that nothing beneath can be touched. */
  isBlockInputEvents = true;
  /** The arguments of the last `showUI` of this screen. */
  args: unknown = null;

  onCreat(): void {
    App.registerCom(this.constructor as new () => BaseUI, this);
    if (this.isBlockInputEvents && !this.getComponent(BlockInput)) this.node.addComponent(BlockInput);
  }

  /** Click handler: plays the button's spring animation, then calls `onClick`. */
  clickEvent({ currentTarget: button }: TouchEvent): void {
    if (!this.acceptClick()) return;
    // The touch has already shrunk the button: animate only the release.
    button.scale = PRESSED_SCALE;
    tween(button)
      .delay(0.1)
      .to(0.1, { scale: 1 }, { easing: 'backOut' })
      .call(() => this.onClick(button.name as ButtonName, button))
      .start();
  }

  /** Click handler without an animation: calls `onClick` at once. */
  clickEventNone({ currentTarget: button }: TouchEvent): void {
    if (this.acceptClick()) this.onClick(button.name as ButtonName, button);
  }

  /** Greys out the node and all its descendants. */
  setGray(node: Node, gray: boolean): void {
    node.grey = gray;
  }

  onClick(_name: ButtonName, _node: Node | null): void {}

  // Not used by any screen yet: for buttons of any shape, numbers that count up, and screens with a notch.
  /** Click handler for a button whose hit area is its polygon collider rather than its rectangle. */
  CkickPolygon(event: TouchEvent): void {
    const button = event.currentTarget;
    const shape = button.getComponent(PolygonCollider);
    if (!shape) console.error('没有碰撞盒');
    if (!shape || this.isInPolygon(button.toLocal(event.startLocation), shape.points)) this.clickEvent(event);
  }
  /**
   * Crossing test: counts the edges at or above the point. Upper and right edges count as inside, the others as
   * outside.
   */
  isInPolygon({ x, y }: Point, points: readonly Point[]): boolean {
    const above = points.filter((a, index) => {
      const b = points[(index + 1) % points.length];
      if (x <= Math.min(a.x, b.x) || x > Math.max(a.x, b.x)) return false;
      return y <= a.y + ((x - a.x) * (b.y - a.y)) / (b.x - a.x);
    });
    return above.length % 2 === 1;
  }
  /** Animates a label's number from `from` to `to`. The steps are not rounded: `onStep` may rewrite the label. */
  jumpScoreEffect(
    label: Label,
    from: number,
    to: number,
    seconds: number,
    delay = 0,
    onStep?: (value: number) => void,
    onEnd?: () => void,
  ): void {
    const onUpdate = (_: Label, ratio: number) => {
      const value = from + ratio * (to - from);
      label.text = value;
      onStep?.(value);
    };
    tween(label)
      .delay(delay)
      .to(seconds, {}, { onUpdate })
      .call(() => {
        label.text = to;
        onEnd?.();
      })
      .start();
  }
  /** Moves a node out from under the notch of a tall screen. */
  ShiPeiNotchScreen(node: Node): void {
    console.log('适配刘海屏！！0');
    if (view.height / view.width <= NOTCHED_ASPECT) return;
    const widget = node.getComponent(Widget);
    if (widget && widget.top !== null) widget.top += NOTCH_HEIGHT;
    else node.y -= NOTCH_HEIGHT;
  }

  private acceptClick(): boolean {
    if (!App.getCanControl()) {
      console.warn(App.buttonAnction > 0 ? `按钮cd:${App.buttonAnction}` : '正在播动画');
      return false;
    }
    App.AudioManage.playSound(Mp3Enum.click);
    App.buttonAnction = CLICK_COOL_DOWN;
    return true;
  }
}
