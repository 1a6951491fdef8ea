import { assign, instantiate, Label, type Node, tween } from '#engine';
import { ui } from '../Core/ui';
import { auto_UIMesg } from '../zAuto/UI/screens';

/** Seconds until a wait is announced: most files come sooner. */
const PATIENCE = 0.7;

/** Shows the toasts. This screen stays above the game for the whole run and takes no touches. */
export class UIMesg extends ui('UIMesg', auto_UIMesg) {
  /** Holds the toasts. The first child is the template; inactive children are reused. */
  TipContent!: Node;
  /** Says that something is being loaded. */
  loadingSign!: Node;

  showTip(text: string): void {
    const toast = assign(this.getChilid(), { active: true, scale: 0, y: 0, opacity: 255, zIndex: 1 });
    toast.getComponentInChildren(Label)!.text = text;
    tween(toast)
      .to(0.3, { scale: 1 }, { easing: 'backOut' })
      .set({ zIndex: 0 })
      .delay(0.9)
      .to(0.4, { opacity: 50, y: 300 }, { easing: 'sineInOut' })
      .set({ active: false })
      .start();
  }

  announceWait(): void {
    this.scheduleOnce(this.showLoading, PATIENCE);
  }

  endWait(): void {
    this.unschedule(this.showLoading);
    this.loadingSign.active = false;
  }

  getChilid(): Node {
    const { children } = this.TipContent;
    return children.find((toast) => !toast.active) ?? this.TipContent.addChild(instantiate(children[0]));
  }

  private showLoading(): void {
    tween(assign(this.loadingSign, { active: true, scale: 0 }))
      .to(0.3, { scale: 1 }, { easing: 'backOut' })
      .start();
  }
}
