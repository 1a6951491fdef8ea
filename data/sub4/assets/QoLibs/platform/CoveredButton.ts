// Not used by any screen yet: for buttons that lie under a control of the host.

import { Button } from '#engine';
import { AppEvent } from '../core/AppEvent';
import { EventManager } from '../core/EventManager';
import type { NativeControl } from '../host/PlatformApi';
import { PopupManager } from '../ui/PopupManager';
import { CustomButton } from '../widgets/CustomButton';

/** A button covered by a native control. The control is drawn over the whole canvas, so it is hidden under popups. */
export abstract class CoveredButton extends CustomButton {
  /** The key of the popup that must be on top for the control to show; empty for none. */
  popupName = '';
  protected cover: NativeControl | null = null;

  override onLoad(): void {
    super.onLoad();
    EventManager.instance.on(AppEvent.POPUP_CHANGED, this.popupChanged, this);
  }

  override onEnable(): void {
    super.onEnable();
    this.cover?.show();
  }

  override onDisable(): void {
    this.cover?.hide();
    super.onDisable();
  }

  override onDestroy(): void {
    this.cover?.destroy();
    super.onDestroy();
  }

  /** With a null `control`, the button takes the taps itself. */
  protected coverWith(control: NativeControl | null | undefined): void {
    this.cover = control ?? null;
    if (!control) this.allowTaps(true);
    else if (this.node.activeInHierarchy) control.show();
  }

  /** Unlike `interactable`, does not grey the button. */
  protected allowTaps(allowed: boolean): void {
    this.node.requireComponent(Button).interactable = allowed;
  }

  popupChanged(): void {
    const isOnTop = this.popupName === (PopupManager.instance.getCurrentName() ?? '');
    if (isOnTop && this.node.activeInHierarchy) this.cover?.show();
    else this.cover?.hide();
  }
}
