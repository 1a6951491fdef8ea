import { clamp, type Node, type Point, type ProgressBar, RigidBody, Vec2 } from '#engine';
import { GameAudio } from '../../../kv_battle/core/GameAudio';
import { SoundsName } from '../../../QoC/SoundsName';
import { CannonShell } from './CannonShell';
import { Gun } from './Gun';

export const POWER = { min: 15, max: 75 };
export const DEGREES_PER_PIXEL = 0.25;
const KICK = 14;
/** The preview uses its own formula, in pixels and seconds. `SHELL` is tuned so that the real shell follows it. */
const PREVIEW = { gravity: 9.8, step: 0.2, samples: 20, leastGap: 15 };

const [muzzle, sample, lastDot] = [new Vec2(), new Vec2(), new Vec2()];

/** A cannon that a vertical drag turns, and whose power swings up and down while the finger is held. */
export abstract class ChargedCannon extends Gun {
  powBar!: ProgressBar;
  /** The label's text before the number of shells. */
  protected abstract readonly caption: string;
  protected _boomerNums = 0;
  protected _pow = POWER.min;
  /** Power per second; its sign is the direction of the swing. */
  protected _addSp = 40;

  get power(): number {
    return this._pow;
  }

  override start(): void {
    this.aimFrom(this.node);
    this.refBoomNums(0);
    this.refPow(0);
  }

  getBombNum(): number {
    return this._boomerNums;
  }

  refBoomNums(delta: number): void {
    this._boomerNums += delta;
    this.boomLb.text = this.caption + this._boomerNums;
  }

  changeRotation(_location: Point, deltaY = 0): void {
    this.node.angle = (this.node.angle + DEGREES_PER_PIXEL * deltaY) % 360;
    this.aimFrom(this.node);
  }

  /** Advances the power. At a bound the overshoot is dropped and the swing reverses. */
  refPow(dt: number): void {
    const wanted = this._pow + dt * this._addSp;
    this._pow = clamp(wanted, POWER.min, POWER.max);
    if (wanted !== this._pow) this._addSp = -this._addSp;
    this.powBar.progress = this._pow / POWER.max;
  }

  /** Draws the first part of the arc that a shot would follow at the current power. */
  getPhyPoints(): void {
    const { _dir: direction, _pow: power } = this;
    this.clearLine();
    lastDot.copy(this.shooterPos.getWorldPosition(muzzle));
    for (let i = 1; i < PREVIEW.samples; i++) {
      const t = i * PREVIEW.step;
      sample.x = muzzle.x + direction.x * power * t;
      sample.y = muzzle.y + direction.y * power * t - 0.5 * PREVIEW.gravity * t * t;
      if (sample.distanceTo(lastDot) > PREVIEW.leastGap) this.drawDot(lastDot.copy(sample));
    }
  }

  /** Back to the lowest power, without a shot. */
  discharge(): void {
    this._pow = POWER.min;
    this.refPow(0);
    this.clearLine();
  }

  /** Sets the charge speed after a shot. */
  protected randPowSp(): void {
    this._addSp = Math.abs(this._addSp);
  }

  protected fireShell(shell: Node, power = this._pow): void {
    this.sendOff(shell);
    shell.requireComponent(RigidBody).applyImpulse(this._dir.x * power, this._dir.y * power);
    shell.requireComponent(CannonShell).setPhyExParams(true);
    this.refBoomNums(-1);
    this.discharge();
    this.randPowSp();
  }

  protected sendOff(shell: Node): void {
    this.leaveMuzzle(shell, KICK);
    GameAudio.instance.play(SoundsName.BATTLE_ATK_SHOT);
  }
}
