/*
 * Keeps one node alive across scenes and hangs three jobs on it: a timer tick that counts online
 * and idle time, a touch listener that resets the idle count and decides whether a touch passes
 * on, and a tap gesture on `infoNode`. The idle count lives in `appProxy.unOperateTime`, raised by
 * the tick and zeroed by touches. `onLoad` sets up the timer and listeners, while the gesture is
 * switched on or off at enabling and again on entering the game.
 */
import { director, TouchType, type Node, type TouchEvent } from '#engine';
import { AdManager } from '../ads/AdManager';
import { QoConfig } from '../config/QoConfig';
import { AppEvent } from '../core/AppEvent';
import { appProxy } from '../core/appProxy';
import { EventManager } from '../core/EventManager';
import { Logger } from '../core/Logger';
import { qo } from '../host/qo';
import { loginProxy } from '../net/loginProxy';
import { ReportUtil } from '../report/ReportUtil';
import { basicsProxy } from '../save/basicsProxy';
import { TimerManager } from '../time/TimerManager';
import { SECOND_TIMESTAMPS, TimeUtil } from '../time/TimeUtil';
import { ComponentBase } from '../ui/ComponentBase';
import { Gravity, Toast } from '../ui/Toast';

const TOUCHES = [TouchType.START, TouchType.MOVE, TouchType.END, TouchType.CANCEL];
const GESTURE_TAPS = 5;
const GESTURE_GAP = 1000;

/** A persistent node in front of the scene: counts the seconds of play and sees every touch. */
export class GameComponent extends ComponentBase {
  buttonClipPath = '';
  buttonClipBundle = '';
  /** Seconds between two online reports. */
  REPORT_TIME = 60;
  /** Five quick taps on this node show and copy the player's id, for customer support. */
  infoNode: Node | null = null;

  private _reportDt = 0;
  private _touchTime = 0;
  private _touchCount = 0;
  /**
   * True lets the current touch pass on. It is set at the start of a touch and reused for its
   * moves and its end.
   */
  private _preventSwallow = false;

  override onLoad(): void {
    super.onLoad();
    director.addPersistent(this.node);
    appProxy.buttonSound = { path: this.buttonClipPath, bundleName: this.buttonClipBundle };
    TimerManager.instance.schedule(this._reportOnlineTime, this, SECOND_TIMESTAMPS);
    qo.onShow((options) => EventManager.instance.emit(AppEvent.GAME_SHOW, options));
    for (const type of TOUCHES) this.node.on(type, this._onTouch, this);
    // `showUUID` can arrive with the config loaded during start-up, so the choice made in
    // `onEnable` is made again once the first scene runs.
    EventManager.instance.on(AppEvent.ENTER_GAME, this._placeGesture, this);
  }

  override onEnable(): void {
    super.onEnable();
    this._placeGesture();
    this.node.siblingIndex = 2;
  }

  /**
   * After the loading screen `infoNode` overlaps the game's buttons, so the gesture then needs the `showUUID` switch.
   */
  private _placeGesture(): void {
    const isOn = director.scene?.name === 'Load' || QoConfig.showUUID;
    for (const type of TOUCHES) this.infoNode?.[isOn ? 'on' : 'off'](type, this._onInfoTouch, this);
  }

  private _onTouch(event: TouchEvent): void {
    appProxy.unOperateTime = 0;
    // A touch that starts during a video is swallowed until it ends.
    if (event.type === TouchType.START) {
      this._preventSwallow = !AdManager.instance.isRewardedVideoAdShowing;
      AdManager.instance.noteTouch();
    }
    event.passOn = this._preventSwallow;
  }

  private _onInfoTouch(event: TouchEvent): void {
    if (event.type !== TouchType.END) return;
    const now = TimeUtil.getTime();
    // Taps at 0, 400, 800, 1200 and 1600 ms count 1 to 5, as each gap is measured from the
    // previous tap, not the first. A gap of exactly 1000 ms still continues the run, and a tenth
    // quick tap shows the id again.
    this._touchCount = now - this._touchTime > GESTURE_GAP ? 1 : this._touchCount + 1;
    this._touchTime = now;
    if (this._touchCount % GESTURE_TAPS === 0) this._showDebugInfo();
  }

  private _showDebugInfo(): void {
    const { name, debug } = qo.gameConfig;
    const id = loginProxy.publicId;
    const text = `${name}_${debug ? 'debug_' : ''}uid:${id}_vType:${loginProxy.version}_ver:${appProxy.clientVersion}`;
    Toast.makeText(null, text, Toast.LENGTH_SHORT).setGravity(Gravity.CENTER).show();
    qo.setClipboardData({
      data: debug ? `${id} (测试服)` : id,
      success: () => Toast.makeText(null, '复制成功', Toast.LENGTH_LONG).show(),
      fail: (error) => Logger.error('复制失败', error),
    });
  }

  private _reportOnlineTime(): void {
    // With 60, ticks 1 to 59 pass false to `updateOnline` and the 60th passes true, then reports
    // and restarts the count.
    const isDue = ++this._reportDt >= this.REPORT_TIME;
    basicsProxy.updateOnline(isDue);
    appProxy.unOperateTime++;
    if (!isDue) return;
    this._reportDt = 0;
    ReportUtil.lineEvent({ duration: this.REPORT_TIME });
  }
}
