import type { TouchEvent } from '#engine';
import { ToastMgr } from '../../../kv_res/toast/ToastMgr';
import { AimBoard } from './AimBoard';
import type { ChargedCannon } from './ChargedCannon';

/**
 * The board of a charged cannon: letting go fires, unless the cannon is cooling down. Letting go outside the board always
 * fires. An interruption, such as a call, never does.
 */
export abstract class CannonBoard extends AimBoard {
  protected abstract override readonly gun: ChargedCannon;

  protected abstract fire(): void;

  /** While this is false, letting go does nothing. */
  protected get mayFire(): boolean {
    return true;
  }

  protected _touchEnd(): void {
    if (!this.mayFire) return;
    if (this.isCooling) ToastMgr.instance.showToast('冷却中...');
    else this.release();
  }

  protected _touchCancel({ lifted }: TouchEvent): void {
    if (!lifted) this.dropAim();
    else if (this.mayFire) this.release();
  }

  protected dropAim(): void {
    this.endHold();
    this.gun.discharge();
  }

  private release(): void {
    if (!this._hasBegin) return;
    this.fire();
    this.coolDown();
  }
}
