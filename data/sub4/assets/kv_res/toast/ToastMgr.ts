import { instantiate, isValid } from '#engine';
import type { ErrorRecord } from '../../QoLibs/core/CustomError';
import { TypeUtil } from '../../QoLibs/core/TypeUtil';
import { AppBase } from '../../QoLibs/ui/AppBase';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { type TOAST_Y, ToastUI } from './ToastUI';

/** The game's one toast, above every screen. The latest message wins. */
export class ToastMgr {
  static readonly instance = new ToastMgr();

  private _toast: ToastUI | null = null;
  /** The number of the latest load: only that load may create the toast node. */
  private _load = 0;
  private _place: keyof typeof TOAST_Y = 'usual';

  /** Shows a text, or the `errMsg` of an error record. */
  showToast(message: unknown): void {
    const text = TypeUtil.isString(message) ? message : ((message as Partial<ErrorRecord> | null)?.errMsg ?? '');
    if (isValid(this._toast)) this._toast.show(text, this._place);
    else void this._getToast().then((toast) => toast?.show(text, this._place));
  }

  /**
   * Sets the place of toasts. A popup that fills the screen keeps them low, off its title; a toast that outlasts it stays
   * there.
   */
  moveTo(place: keyof typeof TOAST_Y): void {
    this._place = place;
    if (place === 'low' && isValid(this._toast)) this._toast.moveTo(place);
  }

  private async _getToast(): Promise<ToastUI | null> {
    const ticket = ++this._load;
    const prefab = await ResUtil.loadAsset({ bundleName: 'kv_main', path: 'ui/ToastUI' }).catch(() => null);
    if (!prefab || ticket !== this._load) return null;
    this._toast = AppBase.getTipContainer().addChild(instantiate(prefab)).requireComponent(ToastUI);
    return this._toast;
  }
}
