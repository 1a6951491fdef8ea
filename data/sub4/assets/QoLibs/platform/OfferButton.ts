import type { ExistenceCheck } from '../host/PlatformApi';
import { CustomButton } from '../widgets/CustomButton';

/** Adapts the host's "exists" check to a "can be added" callback. A failed check gives false. */
export function canAdd(callback?: (can: boolean) => void): ExistenceCheck {
  return { success: ({ status }) => callback?.(!status.exist), fail: () => callback?.(false) };
}

/** Base of the "add the game to ..." buttons. Shows only while the host says that the game can be added. */
export abstract class OfferButton extends CustomButton {
  /** Set when the screen makes the offer in its own popup: a click then adds nothing. */
  popup = false;
  private _visible = true;
  private _support = false;

  /** The visibility that the screen wants. Applies only while the game can be added. */
  get visible(): boolean {
    return this._visible;
  }
  set visible(visible: boolean) {
    this._visible = visible;
    if (this._support) this.node.active = visible;
  }

  override onLoad(): void {
    super.onLoad();
    this.node.active = false;
    this.check((can) => can && this.isValid && this.onOffered());
  }

  override onClick(): void {
    super.onClick();
    if (!this.popup) this.add(() => this.onAdded());
  }

  protected abstract check(callback: (can: boolean) => void): void;
  protected abstract add(callback: () => void): void;

  protected onOffered(): void {
    this._support = true;
    this.node.active = this._visible;
  }

  protected onAdded(): void {
    this._support = false;
    this.node.active = false;
  }
}
