import { BlockInput, Component, type Node, type TouchEvent, tween } from '#engine';
import { App } from './App';
import { Mp3Enum } from './AudioManage';

export const PRESSED_SCALE = 0.95;
const CLICK_COOL_DOWN = 0.3;

/** The base of all that takes clicks. Buttons name `clickEvent`; the clicked node's name is the command. */
export class BaseUI extends Component {
  /** Swallows every touch in the node's rectangle, so that nothing beneath can be touched. */
  isBlockInputEvents = true;
  /** What the last `showUI` handed over. */
  args: unknown = null;
  private registered = false;

  onCreat(): void {
    App.registerCom(this.ownClass, this);
    this.registered = true;
    if (this.isBlockInputEvents && !this.getComponent(BlockInput)) this.node.addComponent(BlockInput);
  }

  override onDestroy(): void {
    if (this.registered) App.removeCom(this.ownClass);
  }

  /** The button springs back, and then the click counts. */
  clickEvent({ currentTarget: button }: TouchEvent): void {
    if (!this.acceptClick()) return;
    // It went down under the finger already.
    button.scale = PRESSED_SCALE;
    tween(button)
      .delay(0.1)
      .to(0.1, { scale: 1 }, { easing: 'backOut' })
      .call(() => this.onClick(button.name, button))
      .start();
  }

  /** The click counts at once. */
  clickEventNone({ currentTarget: button }: TouchEvent): void {
    if (this.acceptClick()) this.onClick(button.name, button);
  }

  onClick(_name: string, _node: Node | null): void {}

  private get ownClass(): new () => BaseUI {
    return this.constructor as new () => BaseUI;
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
