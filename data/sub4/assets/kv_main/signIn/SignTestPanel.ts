import type { EditBox } from '#engine';
import { DebugOnly } from '../../kv_res/kit/DebugOnly';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { resetSignState, setSignStart } from '../../QoC/gifts/signIn';
import { qo } from '../../QoLibs/host/qo';

const RESTART_DELAY = 2;

/** The testers' controls in the sign-in popup: set the cycle's start time, or restart the cycle. */
export class SignTestPanel extends DebugOnly {
  eTimeBox!: EditBox;

  onGMEditTime(): void {
    const { text } = this.eTimeBox;
    if (!/^\d{13}$/.test(text)) return ToastMgr.instance.showToast('输入的时间戳(毫秒)长度不对');
    setSignStart(Number(text));
    this._restartAfter('修改签到成功, 2s后重启');
  }

  onGMResetSgin(): void {
    resetSignState();
    this._restartAfter('重置签到成功, 2s后重启');
  }

  private _restartAfter(message: string): void {
    ToastMgr.instance.showToast(message);
    this.scheduleOnce(() => qo.restartGame(), RESTART_DELAY);
  }
}
