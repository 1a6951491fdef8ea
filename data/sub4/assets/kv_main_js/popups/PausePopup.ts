import { GameEvent } from '../../kv_battle_js/core/GameConst';
import { EventManager } from '../../QoLibs/core/EventManager';
import { PausingPopup } from './PausingPopup';

export class PausePopup extends PausingPopup {
  /** An end without a result is a lost battle. It stays paused under its result popup. */
  onBtnConfirm(): void {
    EventManager.instance.emit(GameEvent.GAME_END);
    this.removeUI();
  }
}
