import { instantiate, type Node, type Prefab } from '#engine';
import { AppBase } from './AppBase';
import { spinnerOverlay, tipDialog, TipOrder } from './plainViews';
import { Gravity, Toast } from './Toast';

type Action = () => unknown;

interface Asker {
  readonly onConfirm?: Action;
  readonly onCancel?: Action;
}

const overlays = new Map<string, Node>();
const openTips = new Map<string, { dialog: Node; askers: Asker[] }>();

/** Loading overlays and messages. They use no pictures, so they work even when loading fails. */
export class TipUtil {
  static readonly TYPE_LAYER = 'layer';
  static readonly TYPE_POPUP = 'popup';
  static readonly TYPE_SCENE = 'scene';

  /** The overlay is created once per `kind`, from the prefab `look` or else as a spinner. */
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

  /** The overlay of that kind, even while hidden; null if it was never shown. */
  static getLoadingNode(kind: string): Node | null {
    const overlay = overlays.get(kind);
    return overlay?.isValid ? overlay : null;
  }

  /** Shows a modal message above everything. If the same message is already open, its answer goes to all callers. */
  static showTipPopup(message: string, onConfirm?: Action, onCancel?: Action): void {
    const open = openTips.get(message);
    if (open?.dialog.isValid) return void open.askers.push({ onConfirm, onCancel });
    const askers = [{ onConfirm, onCancel }];
    const answer = (choice: keyof Asker) => () => {
      if (dialog.isDoomed) return;
      dialog.destroy();
      openTips.delete(message);
      for (const asker of askers) asker[choice]?.();
    };
    const dialog = tipDialog(message, answer('onConfirm'), onCancel && answer('onCancel'));
    openTips.set(message, { dialog: AppBase.getTipContainer().addChild(dialog), askers });
  }

  static showErrorToast(error: { errMsg: string }): void {
    Toast.makeText(null, error.errMsg, Toast.LENGTH_SHORT).setFontSize(28).setGravity(Gravity.CENTER).show();
  }
}
