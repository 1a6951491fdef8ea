import { instantiate, type Node, type Prefab } from '#engine';
import { AppBase } from './AppBase';
import { spinnerOverlay, tipDialog, TipOrder } from './plainViews';
import { Gravity, Toast } from './Toast';

const overlays = new Map<string, Node>();
const openTips = new Set<string>();

/** Loading overlays and messages. They need no pictures, so they also work when nothing else can be loaded. */
export class TipUtil {
  static readonly TYPE_LAYER = 'layer';
  static readonly TYPE_POPUP = 'popup';
  static readonly TYPE_SCENE = 'scene';

  /** An overlay is made once for each kind: from `look`, or as a spinner. */
  static showLoading(kind: string, look?: Prefab): void {
    let overlay = this.getLoadingNode(kind);
    if (!overlay) {
      overlay = instantiate(look ?? spinnerOverlay());
      overlay.zIndex = look ? TipOrder.CURTAIN : TipOrder.SPINNER;
      overlays.set(kind, AppBase.getTipContainer().addChild(overlay));
    }
    overlay.active = true;
  }

  static hideLoading(kind: string): void {
    const overlay = this.getLoadingNode(kind);
    if (overlay) overlay.active = false;
  }

  /** Also a hidden one; null before the first of its kind. */
  static getLoadingNode(kind: string): Node | null {
    const overlay = overlays.get(kind);
    return overlay?.isValid ? overlay : null;
  }

  /** A modal message above everything. One that is already on the screen is not shown twice. */
  static showTipPopup(message: string, onConfirm?: () => unknown, onCancel?: () => unknown): void {
    if (openTips.has(message)) return;
    openTips.add(message);
    const answer = (action?: () => unknown) => () => {
      if (dialog.isDoomed) return;
      dialog.destroy();
      openTips.delete(message);
      action?.();
    };
    const dialog = tipDialog(message, answer(onConfirm), onCancel && answer(onCancel));
    AppBase.getTipContainer().addChild(dialog);
  }

  static showErrorToast(error: { errMsg: string }): void {
    Toast.makeText(null, error.errMsg, Toast.LENGTH_SHORT).setFontSize(28).setGravity(Gravity.CENTER).show();
  }
}
