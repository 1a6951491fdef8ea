import { Component, type Label, type Node, stopTweens, tween } from '#engine';
import { Colors } from '../../kv_res/kit/theme';

const RAISED_Y = 40;
const RAISED_SCALE = 1.46;
const LOCKED_CAPTION = '#b9aecb';

/** The look of one tab of the bar. */
export class TabButton extends Component {
  /** The gold plate of the selected tab, with its own caption. */
  selected!: Node;
  panelSign!: Node;
  caption!: Label;
  padlock!: Node;

  showLocked(locked: boolean): void {
    this.panelSign.grey = this.padlock.active = locked;
    this.panelSign.opacity = locked ? 190 : 255;
    this.caption.color = locked ? LOCKED_CAPTION : Colors.white;
  }

  showSelected(selected: boolean): void {
    const { panelSign } = this;
    this.selected.active = selected;
    this.caption.node.active = !selected;
    // The plate is wider than the tab: draw it over the neighbours.
    this.node.zIndex = selected ? 1 : 0;
    stopTweens(panelSign);
    panelSign.y = selected ? RAISED_Y : 0;
    panelSign.scale = 1;
    if (!selected) return;
    tween(panelSign).to(0.25, { scale: RAISED_SCALE }, { easing: 'backOut' }).start();
    this.selected.scaleY = 0.8;
    tween(this.selected).to(0.2, { scaleY: 1 }, { easing: 'backOut' }).start();
  }

  /** Shakes the padlock. */
  refuse(): void {
    stopTweens(this.padlock);
    tween(this.padlock)
      .to(0.05, { angle: 20 })
      .to(0.1, { angle: -20 })
      .to(0.08, { angle: 10 })
      .to(0.05, { angle: 0 })
      .start();
  }
}
