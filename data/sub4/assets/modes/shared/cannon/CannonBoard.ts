import { ToastMgr } from '../../../kv_res/toast/ToastMgr';
import { AimBoard } from './AimBoard';

/** The board of a charged cannon: letting go fires, unless the cannon is cooling down. A cancelled touch always fires. */
export abstract class CannonBoard extends AimBoard {
  protected abstract fire(): void;

  protected _touchEnd(): void {
    if (this.isCooling) ToastMgr.instance.showToast('冷却中...');
    else this.release();
  }

  protected _touchCancel(): void {
    this.release();
  }

  private release(): void {
    if (!this._hasBegin) return;
    this.fire();
    this.coolDown();
  }
}
