import { Component, type Label } from '#engine';
import { userData } from '../../../QoC/UserData';

const SWELL = 1.25;
/** How fast the label shrinks back: the share of its extra scale lost per second. */
const SHRINK_RATE = 10;

/** The label on the tank that shows the hero's ammunition. It swells whenever a ball arrives. */
export class AmmoCounter extends Component {
  label!: Label;
  private shown = -1;

  override update(dt: number): void {
    const { node } = this.label;
    const ammo = userData.roleHaveBullet;
    node.scale = ammo > this.shown ? SWELL : 1 + (node.scaleX - 1) * Math.max(0, 1 - SHRINK_RATE * dt);
    if (ammo !== this.shown) this.label.text = this.shown = ammo;
  }
}
