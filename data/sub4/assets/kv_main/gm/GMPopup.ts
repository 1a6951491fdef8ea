import type { EditBox, Label, Slider, TouchEvent } from '#engine';
import { HomeEvent } from '../../kv_res/HomeConst';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { isChaos } from '../../QoC/record/universes';
import { ServerManager } from '../../QoC/ServerManager';
import { userData, UserEvent } from '../../QoC/UserData';
import { AudioManager } from '../../QoLibs/audio/AudioManager';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { TypeUtil } from '../../QoLibs/core/TypeUtil';
import { SqlUtil } from '../../QoLibs/save/SqlUtil';
import { PopupBase } from '../../QoLibs/ui/PopupBase';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import { GMCaptchaPopup } from './GMCaptchaPopup';
import { GM_FIELDS, type GmField } from './gmFields';
import { afterKey } from './numberPad';

/** The testers' panel: sets the player's main values, resets the account or the day, and grants currency. */
export class GMPopup extends PopupBase {
  /** The input fields, in the order of `GM_FIELDS`. */
  fields: EditBox[] = [];
  curKeyStr!: Label;
  volume!: Slider;
  private _curKeyNum = 0;
  private _canClick = true;

  override init(): void {
    for (const { name, read } of GM_FIELDS) this._field(name).text = String(read());
    this.volume.progress = AudioManager.instance.getBgmVolume();
  }

  override onShow(): void {
    if (!GMCaptchaPopup.passed) PopupManager.instance.show({ bundleName: 'kv_main', path: 'popup/GMCaptchaPopup' });
  }

  async onBtnSubmit(): Promise<void> {
    const wrong = GM_FIELDS.find((it) => !('optional' in it) && !TypeUtil.isConvertNumber(this._field(it.name).text));
    if (wrong) return ToastMgr.instance.showToast(`${wrong.caption}输入不对，请输入数字`);
    await this._changePlayer('修改数据失败', false, () => this._saveForm());
  }

  async onBtnRest(): Promise<void> {
    await this._changePlayer('重置失败', true, async () => {
      await ServerManager.instance.gmReset();
      SqlUtil.clearUserData();
      userData.clearRandTimeline();
    });
  }

  async onBtnResetDailyData(): Promise<void> {
    userData.startDay(await ServerManager.instance.gmResetDailyData());
    this._field('foodAdEt').text = String(userData.foodAdSum);
  }

  async onBtnAddCoin(): Promise<void> {
    userData.takeOver(await ServerManager.instance.addGMCoin());
    this._field('coinEt').text = String(userData.coin);
  }

  async onBtnAddDiamond(): Promise<void> {
    userData.takeOver(await ServerManager.instance.addGMDiamond());
    this._field('diamondEt').text = String(userData.diamond);
  }

  onSliderVolume(slider: Slider): void {
    AudioManager.instance.setVolume(slider.progress);
  }

  onKeyInputNum(_event: TouchEvent, key: string): void {
    this._curKeyNum = Number(afterKey(String(this._curKeyNum), key));
    this.curKeyStr.text = this._curKeyNum;
  }

  /** Copies the number pad's number into a field. */
  onBtnUseNum(_event: TouchEvent, name: GmField): void {
    this._field(name).text = String(this._curKeyNum);
  }

  private _field(name: GmField): EditBox {
    return this.fields[GM_FIELDS.findIndex((field) => field.name === name)];
  }

  private _typed(name: GmField): number {
    const { text } = this._field(name);
    return TypeUtil.isConvertNumber(text) ? Number(text) : 0;
  }

  private async _saveForm(): Promise<void> {
    const timeline = this._typed('timeLine');
    // Switching to another chaos universe must draw new eras.
    if (isChaos(timeline) && timeline !== userData.proTimeline) userData.clearRandTimeline();
    await ServerManager.instance.gmChange(
      this._typed('coinEt'),
      this._typed('diamondEt'),
      this._typed('eraEt'),
      this._typed('levelEt'),
      this._typed('gameCountEt'),
      this._typed('foodLvEt'),
      this._typed('foodAdEt'),
      timeline,
      this._typed('silverEt'),
      this._typed('sideGameModeEt'),
      this._typed('pullerGameModeEt'),
    );
    userData.GMdungeonEnegenLv = this._typed('dungeonEnegenLv');
  }

  /**
   * Runs one change at a time, then reloads `userData` from the record rather than the form: the operations clamp
   * values and unlock functions.
   */
  private async _changePlayer(failure: string, isReset: boolean, change: () => Promise<void>): Promise<void> {
    if (!this._canClick) return;
    this._canClick = false;
    try {
      await change();
    } catch (error) {
      Logger.error(error);
      this._canClick = true;
      return ToastMgr.instance.showToast(failure);
    }
    userData.init(ServerManager.instance.snapshot());
    EventManager.instance.emit(HomeEvent.GM_RESET, isReset);
    if (!isReset) EventManager.instance.emit(UserEvent.ERA_CHANGE);
    this.removeUI();
  }
}
