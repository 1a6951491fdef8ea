import { gameNodePool } from '../../kv_battle/core/GameNodePool';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { ChargedCannon } from '../shared/cannon/ChargedCannon';
import { defenseRow } from '../shared/wall/defenseRow';
import { SHELL_KEY } from './BaseBltPhy';

/** After each shot the charge speed gets a random extra up to this, so that the rhythm can't be memorised. */
const MOST_EXTRA_SPEED = 20;

/** The cannon on the tower. Its shells are never refilled. */
export class DefenseShooter extends ChargedCannon {
  protected readonly caption = '炮弹数量:';
  private chargingSpeed = 0;

  override start(): void {
    const { chargingSpeed, ammo } = defenseRow();
    this._addSp = this.chargingSpeed = chargingSpeed;
    this._boomerNums = ammo;
    super.start();
  }

  doDfAtk(): void {
    if (this._boomerNums <= 0) return ToastMgr.instance.showToast('炮弹数量不足');
    const shell = gameNodePool.getNode(SHELL_KEY);
    if (shell) this.fireShell(shell);
  }

  protected override randPowSp(): void {
    this._addSp = this.chargingSpeed + MOST_EXTRA_SPEED * Math.random();
  }
}
