import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { AimBoard } from '../shared/cannon/AimBoard';
import { waterRow } from './rules';
import type { WaterShooter } from './WaterShooter';

/** The burst size if the level's row has none. */
const USUAL_BURST = 3;
/** Seconds between the balls of a burst. */
const BALL_INTERVAL = 0.05;

/** The board of a water level: a drag aims the cannon, and letting go fires a burst. */
export class WaterModelBase extends AimBoard {
  dfShooter!: WaterShooter;
  private _curWeaponId = 0;
  /** The extra shots that have been picked up in this level. */
  private _addAtkTimes = 0;
  private _singleAtkTimes = USUAL_BURST;
  private _curAtkTimes = 0;

  protected get gun(): WaterShooter {
    return this.dfShooter;
  }

  init(): void {
    this._Cd = waterRow().cooling * 1000;
    this.updateWeaponCfg();
  }

  setNewWeaponId(id = 0): void {
    this._curWeaponId = id;
    this.updateWeaponCfg();
  }

  addAttTimes(count = 1): void {
    this._addAtkTimes += count;
    this.updateWeaponCfg();
  }

  /** Nothing is charged here, so a quick swipe is a proper shot. */
  protected override knowsHow(): boolean {
    return this.hasAimed;
  }

  protected whileReady(): void {
    if (!this._hasBegin) return;
    this.dfShooter.clearLine();
    this.dfShooter.drawRayCast();
  }

  /** A release during the cool-down still fires: the cool-down only hides the aim line. */
  protected _touchEnd(): void {
    if (this.dfShooter._Rounding) return ToastMgr.instance.showToast('请等待回合结束...');
    if (!this._hasBegin) return;
    this.closeHold();
    this._curAtkTimes = 0;
    this.schedule(this.handleAtk, BALL_INTERVAL);
  }

  protected _touchCancel(): void {
    if (!this._hasBegin) return;
    // Whoever was interrupted has not shot yet, and may still need the hint.
    this.hasAimed = false;
    this.closeHold();
  }

  private closeHold(): void {
    this.coolDown();
    this.dfShooter.clearLine();
  }

  /** A pickup applies at once, even to a burst that is being fired. */
  private updateWeaponCfg(): void {
    const row = waterRow();
    const [burst = USUAL_BURST, damage]: (number | undefined)[] =
      this._curWeaponId === 0 ? [row.burstShots1, row.bulletDamage1] : [row.burstShots2, row.bulletDamage2];
    this._singleAtkTimes = burst + this._addAtkTimes;
    this.dfShooter.refWeapon(this._curWeaponId);
    this.dfShooter.refBoomNums(this._singleAtkTimes, damage);
  }

  private handleAtk(): void {
    if (this._curAtkTimes++ < this._singleAtkTimes) this.dfShooter.doWaterAtk();
    else this.unschedule(this.handleAtk);
  }
}
