import type { Label, TouchEvent } from '#engine';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { GameConfig } from '../../QoC/GameConfig';
import { PopupBase } from '../../QoLibs/ui/PopupBase';
import { afterKey } from './numberPad';

const PROMPT = '请输入验证码';

/**
 * Covers the GM panel until the config's access code has been typed, once per run. The code is no protection, since
 * every client receives it: players are kept out by the page's `debug` setting.
 */
export class GMCaptchaPopup extends PopupBase {
  static passed = false;

  inputResultLb!: Label;
  private _digits = '';

  override init(): void {
    this._showDigits('');
  }

  onKeyInputNum(_event: TouchEvent, key: string): void {
    this._showDigits(afterKey(this._digits, key));
  }

  onBtnSure(): void {
    if (!this._digits) return ToastMgr.instance.showToast('验证码不能为空');
    if (Number(this._digits) !== GameConfig.basic.password) {
      this._showDigits('');
      return ToastMgr.instance.showToast('验证码不正确');
    }
    GMCaptchaPopup.passed = true;
    this.removeUI();
  }

  private _showDigits(digits: string): void {
    this._digits = digits;
    this.inputResultLb.text = digits || PROMPT;
  }
}
