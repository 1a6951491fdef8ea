import { EventManager } from '../../QoLibs/core/EventManager';
import { PopupBase } from '../../QoLibs/ui/PopupBase';
import { HomeEvent } from '../HomeConst';

/** A popup for which a battle pauses: its close button lets the battle go on. */
export class PausingPopup extends PopupBase {
  onBtnClose(): void {
    EventManager.instance.emit(HomeEvent.PAUSE_UI_CLOSE);
    this.removeUI();
  }
}
