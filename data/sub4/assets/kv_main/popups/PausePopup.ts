import { BattleEvent } from '../../kv_res/BattleEvent';
import { HomeEvent } from '../../kv_res/HomeConst';
import { EventManager } from '../../QoLibs/core/EventManager';
import { PopupBase } from '../../QoLibs/ui/PopupBase';

/** Asks whether to give up the paused battle. */
export class PausePopup extends PopupBase {
  onBtnClose(): void {
    EventManager.instance.emit(HomeEvent.PAUSE_UI_CLOSE);
    this.removeUI();
  }

  /** `GAME_END` without an argument counts as a loss. The battle stays paused under the result popup. */
  onBtnConfirm(): void {
    EventManager.instance.emit(BattleEvent.GAME_END);
    this.removeUI();
  }
}
