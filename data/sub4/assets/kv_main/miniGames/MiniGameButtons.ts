import { Label, type Node, tween } from '#engine';
import { _firstPlayMiniGame, MINI_MODES, miniModeById } from '../../QoC/miniModes';
import { userData, UserEvent } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { qo } from '../../QoLibs/host/qo';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import { askToEnter, enterMiniGame, isCoolingDown, isOffered, secondsUntil } from './enterMiniGame';

/** How far the panel slides into view from beyond the right edge. */
const SLIDE = { way: 650, seconds: 0.5 };

/**
 * The battle tab's entries to the small modes: two buttons, a sliding panel, the mode list's events and the launch
 * option.
 */
export class MiniGameButtons extends ComponentBase {
  btnSideGame!: Node;
  btnMiniGameEnter!: Node;
  miniGamePanel!: Node;
  /** The handle at the screen's edge that slides the hidden panel in. */
  panelHandle!: Node;
  /** The panel's buttons, by mode id from 1. */
  panelButtons: Node[] = [];
  /** The buttons' video marks and countdown labels, shown during the cooldown. */
  miniVideos: Node[] = [];
  miniCDs: Node[] = [];
  private hidePos = { x: 0, y: 0 };
  private _isMoveing = false;

  override onLoad(): void {
    super.onLoad();
    this.hear(UserEvent.START_MINI_GAME, this.onStartMiniGame);
    this.hidePos = { x: this.miniGamePanel.x, y: this.miniGamePanel.y };
    const offered = Object.values(MINI_MODES).map(isOffered);
    this.panelButtons.forEach((button, index) => (button.active = offered[index]));
    this.btnSideGame.active = isOffered(MINI_MODES.side);
    this.btnSideGame.grey = !userData.checkSideGameOpen();
    this.btnMiniGameEnter.active = offered.includes(true);
    this.miniGamePanel.active = userData.checkSideGameOpen() && this.panelButtons.some((button) => button.active);
    this._checkMiniGameState();
  }

  readonly onSideGameEnter = () => askToEnter(MINI_MODES.side);
  readonly onDfGameEnter = () => askToEnter(MINI_MODES.defense);
  readonly onDropGameEnter = () => askToEnter(MINI_MODES.drop);
  readonly onPullerGameEnter = () => askToEnter(MINI_MODES.puller);
  readonly onBombardGameEnter = () => askToEnter(MINI_MODES.bombard);
  readonly onWaterGameEnter = () => askToEnter(MINI_MODES.water);

  onStartMiniGame({ id }: { id: number }): void {
    const mode = miniModeById(id);
    if (mode) void askToEnter(mode);
    else Logger.error('暂无该类型游戏');
  }

  /** Enters the mode named by the launch option `guanka`, once per run, ignoring the lock and the video. */
  checkUrlEnterGame(): void {
    if (userData.TAG_ENTER_URLGAME) return;
    const mode = miniModeById(Number(qo.getLaunchOptionsSync()?.query?.guanka));
    if (!mode) return;
    userData.TAG_ENTER_URLGAME = true;
    void enterMiniGame(mode, true);
  }

  onClickMiniGame(): void {
    PopupManager.instance.show({ bundleName: 'kv_main', path: 'popup/MoreGamePopup', params: {} });
  }

  onClickMiniGameShow(): void {
    this.slidePanel(true);
  }

  onClickMiniGameHide(): void {
    this.slidePanel(false);
  }

  private slidePanel(intoView: boolean): void {
    if (this._isMoveing) return;
    this._isMoveing = true;
    this.panelHandle.active = !intoView;
    tween(this.miniGamePanel)
      .to(SLIDE.seconds, { x: this.hidePos.x - (intoView ? SLIDE.way : 0) }, { easing: 'backInOut' })
      .call(() => (this._isMoveing = false))
      .start();
  }

  private _checkMiniGameState(): void {
    this.showMarks(false);
    if (_firstPlayMiniGame()) return Logger.log('所有副玩法都没玩过');
    if (!userData.checkSideGameOpen()) return Logger.log('开启副玩法还没达成');
    if (!isCoolingDown()) return;
    this.schedule(this._updateMinGameTimer, 1);
    this._updateMinGameTimer();
  }

  private _updateMinGameTimer(): void {
    const seconds = secondsUntil(userData.miniFreePlayTime);
    this.showMarks(seconds > 0);
    if (seconds <= 0) this.unschedule(this._updateMinGameTimer);
    else for (const countdown of this.miniCDs) countdown.requireComponent(Label).text = `${seconds}s`;
  }

  private showMarks(shown: boolean): void {
    for (const mark of [...this.miniVideos, ...this.miniCDs]) mark.active = shown;
  }
}
