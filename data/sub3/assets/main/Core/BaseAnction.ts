import { type Node, type Point, stopTweens, tween, Widget } from '#engine';
import { App } from './App';
import { BaseUI } from './BaseUI';

export const AnctionType = { None: 0, Pop_ups: 1, Fly_TCB: 2, Pop_order: 3 } as const;
export type AnctionType = (typeof AnctionType)[keyof typeof AnctionType];

const BACK_OUT = { easing: 'backOut' } as const;
const FLY_DISTANCE = 800;

/** The base of every screen: plays the open and close animation that `anctionType` selects. */
export class BaseAnction extends BaseUI {
  anctionType: AnctionType = AnctionType.None;
  /** `Pop_ups` and `Fly_TCB`: the backdrop that fades in, and the content that scales up. */
  OA_maskBg: Node | null = null;
  OA_maskBg_opacity = 180;
  OA_content: Node | null = null;
  /** `Fly_TCB`: the nodes that drop in from above and rise from below. `onOAOver` needs at least one bottom node. */
  arrTopNode: Node[] = [];
  arrBottomNode: Node[] = [];
  /** `Pop_order`: groups whose children pop in one after another. */
  arrShowOrder: Node[] = [];
  /** True from `doClose` until the close animation ends. */
  isClosing = false;
  private readonly restingPlaces = new Map<Node, Point>();

  /** True while the screen is shown and not closing. Late callbacks, such as an ad's end, test this first. */
  get isOpen(): boolean {
    return this.node.active && !this.isClosing;
  }

  override onEnable(): void {
    if (this.anctionType === AnctionType.Pop_ups) this.showPop_ups();
    else if (this.anctionType === AnctionType.Fly_TCB) this.showFly_TCB();
    else if (this.anctionType === AnctionType.Pop_order) this.showPop_order();
    else this.scheduleOnce(() => this.onOAOver());
  }

  /** Hook: the open animation has ended. */
  onOAOver(): void {}

  /** Plays the close animation, runs the callback, then hides or destroys the screen. */
  doClose(callback?: (() => void) | null, destroy = false): void {
    this.isClosing = true;
    const finish = () => {
      this.isClosing = false;
      callback?.();
      App.UIManage.hidUINode(this.node, destroy);
    };
    if (this.anctionType === AnctionType.Pop_ups) this.closePop_ups(finish);
    else if (this.anctionType === AnctionType.Fly_TCB) this.closeFly_TCB(finish);
    else if (this.anctionType === AnctionType.Pop_order) this.closePop_order(finish);
    else finish();
  }

  protected showPop_ups(): void {
    App.buttonAnction = 0.5;
    this.fadeMaskIn(0.4);
    if (this.OA_content) grow(this.OA_content, 0, 0.4, () => this.onOAOver());
  }

  protected closePop_ups(done: () => void): void {
    if (!this.OA_content) return done();
    App.buttonAnction = 0.5;
    if (this.OA_maskBg) tween(this.OA_maskBg).to(0.35, { opacity: 0 }).start();
    tween(this.OA_content).to(0.35, { scale: 0 }, { easing: 'backIn' }).call(done).start();
  }

  protected showFly_TCB(): void {
    this.fadeMaskIn(0.3);
    const afterTop = this.arrTopNode.length > 0 ? 0.25 : 0;
    const afterContent = afterTop + (this.OA_content ? 0.1 : 0) + 0.15;
    for (const node of this.arrTopNode) this.flyIn(node, 1, 0);
    if (this.OA_content) grow(this.OA_content, afterTop, 0.35);
    this.arrBottomNode.forEach((node, index) =>
      this.flyIn(node, -1, afterContent, () => index === 0 && this.onOAOver()),
    );
  }

  protected closeFly_TCB(done: () => void): void {
    App.buttonAnction = 0.4;
    tween(this.node).to(0.3, { opacity: 0 }).set({ opacity: 255 }).call(done).start();
  }

  protected showPop_order(): void {
    App.buttonAnction = 0.5;
    for (const group of this.arrShowOrder) for (const child of group.children) child.scale = 0;
    this.popOrderRun(0);
  }

  /** Pops in the children of one group, and then those of the next. */
  protected popOrderRun(group: number): void {
    const children = this.arrShowOrder.at(group)?.children;
    if (!children) return this.onOAOver();
    const goOn = () => this.popOrderRun(group + 1);
    if (children.length === 0) return goOn();
    children.forEach((child, index) => grow(child, 0.05 * index, 0.2, index === children.length - 1 ? goOn : noop));
  }

  protected closePop_order(done: () => void): void {
    done();
  }

  /**
   * The resting position of a node that flies in. Its widget is applied once and removed, or it would fight the tween.
   */
  getInitP(node: Node): Point {
    const widget = node.getComponent(Widget);
    if (widget?.enabled) {
      widget.updateAlignment();
      widget.enabled = false;
      widget.destroy();
    }
    // The position is cached, since a screen may be hidden and shown again while the node is in mid flight.
    const place = this.restingPlaces.get(node) ?? node.position;
    this.restingPlaces.set(node, place);
    return place;
  }

  private fadeMaskIn(seconds: number): void {
    if (!this.OA_maskBg) return;
    this.OA_maskBg.opacity = 0;
    tween(this.OA_maskBg).to(seconds, { opacity: this.OA_maskBg_opacity }).start();
  }

  private flyIn(node: Node, side: 1 | -1, delay: number, done = noop): void {
    const { y } = this.getInitP(node);
    stopTweens(node);
    node.y = y + side * Math.max(node.height, FLY_DISTANCE);
    tween(node).delay(delay).to(0.35, { y }, BACK_OUT).call(done).start();
  }
}

const noop = (): unknown => undefined;

function grow(node: Node, delay: number, seconds: number, done = noop): void {
  node.scale = 0;
  tween(node).delay(delay).to(seconds, { scale: 1 }, BACK_OUT).call(done).start();
}
