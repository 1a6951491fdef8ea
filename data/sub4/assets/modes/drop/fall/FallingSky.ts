import { assign, type Node, view } from '#engine';
import { framesIn } from '../../../kv_battle/core/framesIn';
import { userData, UserEvent } from '../../../QoC/UserData';
import { ComponentBase } from '../../../QoLibs/ui/ComponentBase';

/** Pixels a frame once the crowd has passed the portal. */
const LANDING_SPEED = { usual: 50, tallScreen: 25 };

/**
 * The backdrop of the fall: two skies that scroll up in turn, then the battle ground. All are anchored at their bottom
 * edge.
 */
export class FallingSky extends ComponentBase {
  farBg1!: Node;
  farBg2!: Node;
  battlebg!: Node;
  private onLanded: (() => void) | null = null;
  /** False once the last plank is up: the ground then follows the lower sky. */
  private bStartChangeBg = true;
  private bStopFall = false;
  /** The start and top speed in pixels a frame, and the gain per second of fall. */
  private speed = 0;
  private top = 0;
  private gain = 0;

  override onLoad(): void {
    super.onLoad();
    this.hear(UserEvent.DROP_STOP_GEN_PLANK, this.onStopGenPlank);
    this.hear(UserEvent.DROP_GAME_STOP_FALL, () => (this.bStopFall = true));
    this.farBg1.y = view.height - this.farBg1.height;
    this.farBg2.y = this.farBg1.y - this.farBg2.height;
  }

  /** The sky scrolls slightly slower than the planks, so that it looks further away. */
  startFall(onLanded: () => void, fallSpeed: readonly number[] = []): void {
    this.speed = fallSpeed[0] || 6;
    this.top = (fallSpeed[1] || 11) - 1;
    this.gain = (fallSpeed[2] || 12) - 1;
    this.onLanded = onLanded;
  }

  override update(dt: number): void {
    if (this.onLanded && !userData.dropFallPause) this.moveFarBg(dt);
  }

  private getSpeed(dt: number): number {
    if (this.bStopFall) return view.height / view.width < 2 ? LANDING_SPEED.usual : LANDING_SPEED.tallScreen;
    this.speed += dt * this.gain;
    return Math.min(this.speed, this.top);
  }

  private moveFarBg(dt: number): void {
    const { farBg1, farBg2, battlebg } = this;
    const step = this.getSpeed(dt) * framesIn(dt);
    farBg1.y += step;
    farBg2.y += step;
    if (this.bStartChangeBg) {
      if (farBg1.y > view.height) farBg1.y = farBg2.y - farBg1.height;
      if (farBg2.y > view.height) farBg2.y = farBg1.y - farBg2.height;
    } else if (battlebg.y < -battlebg.height / 2) battlebg.y = Math.min(battlebg.y + step, -battlebg.height / 2);
    else if (this.bStopFall) {
      this.onLanded!();
      this.onLanded = null;
    }
  }

  private onStopGenPlank(): void {
    const { farBg1, farBg2, battlebg } = this;
    this.bStartChangeBg = false;
    assign(battlebg, { active: true, height: view.height, y: Math.min(farBg1.y, farBg2.y) - view.height });
  }
}
