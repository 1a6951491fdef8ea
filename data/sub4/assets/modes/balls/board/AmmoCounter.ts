import { Component, type Label } from '#engine';
import { userData } from '../../../QoC/UserData';

const SWELL = 1.25;
/** The share of the swelling that goes in a second. */
const SHRINK_RATE = 10;

/** The number on the tank: the balls that wait to be fired. It swells with each that arrives. */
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
