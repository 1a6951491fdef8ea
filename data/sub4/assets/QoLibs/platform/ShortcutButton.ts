import { game, GameLifeEvent } from '#engine';
import { EventManager } from '../core/EventManager';
import { qo } from '../host/qo';
import { basicsProxy } from '../save/basicsProxy';
import { TimeUtil } from '../time/TimeUtil';
import { Toast } from '../ui/Toast';
import { canAdd, OfferButton } from './OfferButton';

/** Adds a shortcut to the device's desktop. Every added shortcut emits `AppEvent.ADD_SHORTCUT`. */
export class ShortcutButton extends OfferButton {
  /** Bus event: the day's first launch from the desktop. */
  static readonly ADD_REWARD = 'SHORTCUT_ADD_REWARD';
  /** True from a request to the host until its first success. */
  private static _isAdding = false;

  static checkShortcut(callback?: (can: boolean) => void): void {
    qo.checkShortcut(canAdd(callback));
  }

  static addShortcut(callback?: () => void): void {
    ShortcutButton._isAdding = true;
    qo.addShortcut({
      success() {
        callback?.();
        // After a double tap the host may report two successes, but screens pay a reward for each event.
        if (!ShortcutButton._isAdding) return;
        ShortcutButton._isAdding = false;
        basicsProxy.shortcutTime = TimeUtil.nowTime;
      },
    });
  }

  /** Whether launches from the desktop are rewarded. */
  reward = false;
  protected check = ShortcutButton.checkShortcut;
  protected add = ShortcutButton.addShortcut;

  protected override onOffered(): void {
    if (this.reward) {
      game.on(GameLifeEvent.SHOW, this._checkFromShortcut, this);
      this._checkFromShortcut();
    }
    super.onOffered();
  }

  protected override onAdded(): void {
    super.onAdded();
    if (this.reward) Toast.makeText(null, '每日从桌面进入可以获得奖励', Toast.LENGTH_LONG).show();
  }

  private _checkFromShortcut(): void {
    if (qo.getEnterOptionsSync()?.extra?.launch_from !== 'desktop') return;
    game.off(GameLifeEvent.SHOW, this._checkFromShortcut, this);
    if (basicsProxy.getTodayNum('shortcut') > 0) return;
    basicsProxy.updateTodayNum('shortcut', 1);
    EventManager.instance.emit(ShortcutButton.ADD_REWARD);
  }
}

declare module '../core/EventManager' {
  interface BusEvents {
    [ShortcutButton.ADD_REWARD]: [];
  }
}
