import type { ExistenceCheck } from '../host/PlatformApi';
import { CustomButton } from '../widgets/CustomButton';

/** Turns the host's "it is there already" into "it can still be added"; a failed check counts as no. */
export function canAdd(callback?: (can: boolean) => void): ExistenceCheck {
  return { success: ({ status }) => callback?.(!status.exist), fail: () => callback?.(false) };
}

/** Offers to add the game to some place of the host, and shows only while the host says that this can be done. */
export abstract class OfferButton extends CustomButton {
  /** The screen makes the offer in a popup of its own: a click then adds nothing. */
  popup = false;
  private _visible = true;
  private _support = false;

  /** What the screen wants; it counts only while the offer stands. */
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
