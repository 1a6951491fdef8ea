import type { Label, Node } from '#engine';
import { bounce } from '../../../kv_res/kit/bounce';
import { NumUtil } from '../../../QoC/NumUtil';
import { userData } from '../../../QoC/UserData';
import { PopupBase } from '../../../QoLibs/ui/PopupBase';

const READING_SECONDS = 3;

interface EvolveTipParams {
  /** Continues with the evolution; the popup has no cancel button. */
  callback: () => void;
}

/** Before the first evolution, shows what an evolution resets. Can be closed only after a countdown. */
export class EvolveTipPopup extends PopupBase<EvolveTipParams> {
  btnClose!: Node;
  /** The countdown, shown instead of the close button. */
  waitLabel!: Label;
  /** Level, energy level, hit-point level and coins: now, and afterwards. */
  before: Label[] = [];
  after: Label[] = [];
  private _callback: (() => void) | null = null;

  override init({ callback }: EvolveTipParams): void {
    const { level, foodSpeedLv, roleHpLv, coin } = userData;
    [level, foodSpeedLv, roleHpLv, coin].forEach((value, row) => (this.before[row].text = NumUtil.num2Str(value)));
    [1, 0, 0, 0].forEach((value, row) => (this.after[row].text = NumUtil.num2Str(value)));
    this._callback = callback;
    this._countDown(READING_SECONDS);
  }

  clickClose(): void {
    if (!this.btnClose.active || this.closing) return;
    this.removeUI();
    this._callback?.();
  }

  private _countDown(seconds: number): void {
    this.waitLabel.text = seconds;
    this.waitLabel.node.active = seconds > 0;
    this.btnClose.active = seconds === 0;
    bounce(seconds > 0 ? this.waitLabel.node : this.btnClose, seconds > 0 ? 1.4 : 0.6);
    if (seconds > 0) this.scheduleOnce(() => this._countDown(seconds - 1), 1);
  }
}
