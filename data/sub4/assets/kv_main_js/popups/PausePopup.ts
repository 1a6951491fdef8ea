import { EventManager } from '../../QoLibs/core/EventManager';
import { PopupBase } from '../../QoLibs/ui/PopupBase';
import { HomeEvent } from '../../kv_res/HomeConst';

/** Asks whether to end the battle, which has paused for it. */
export class PausePopup extends PopupBase {
  onBtnClose(): void {
    EventManager.instance.emit(HomeEvent.PAUSE_UI_CLOSE);
    this.removeUI();
  }

  /** An end without a result is a lost battle. It stays paused under its result popup. */
  onBtnConfirm(): void {
    EventManager.instance.emit('GAME_GAME_END');
    this.removeUI();
  }
}
