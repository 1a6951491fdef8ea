// Not used by any screen yet: for a toast with a panel of its own.

import { assign, Component, type Label, type Node, type Point, stopTweens, tween } from '#engine';
import { App } from '../Core/App';

/** A toast with a single panel: a new text cuts the running one short. The game's own toasts are `UIMesg`. */
export class MesgUI extends Component {
  tipBg!: Node;
  tipLabel!: Label;
  /** The panel's position at the start of every toast. */
  private initP: Point | null = null;

  override onLoad(): void {
    App.registerCom(MesgUI, this);
  }

  showTip(text: string): void {
    const { tipBg, tipLabel } = this;
    this.initP ??= tipBg.position;
    stopTweens(tipBg);
    stopTweens(tipLabel.node);
    tipLabel.text = text;
    tipLabel.node.opacity = 255;
    assign(tipBg, { active: true, scale: 0, position: this.initP, opacity: 255 });
    tween(tipLabel.node).delay(0.8).to(0.3, { opacity: 50 }).start();
    tween(tipBg)
      .to(0.3, { scale: 1 }, { easing: 'backOut' })
      .delay(0.5)
      .by(0.3, { y: 100 }, { easing: 'sineOut' })
      .set({ active: false })
      .start();
  }
}
