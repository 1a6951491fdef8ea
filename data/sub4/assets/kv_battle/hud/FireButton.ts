import { Button, Component, type Label, type Node, type PictureName, type Sprite, stopTweens, tween } from '#engine';
import { SLOT_PLATES } from '../../kv_res/theme/themeNames';
import type { HeroInfo } from '../../QoC/rows/battleRows';
import { slotIndex } from '../../QoC/rows/ids';
import { weaponPicture } from '../weapons/weaponArt';

/** One button that buys weapon pieces: in its car's colour while the player can afford a piece, otherwise grey. */
export class FireButton extends Component {
  plate!: Sprite;
  /** Shown while the player can afford a piece. `offer` replaces it with the plate of the weapon's car. */
  readyPlate!: PictureName;
  inset!: Sprite;
  icon!: Sprite;
  food!: Label;
  glow!: Node;

  get usable(): boolean {
    return this.node.requireComponent(Button).interactable;
  }
  set usable(value: boolean) {
    const { node } = this;
    const pops = value && !this.usable;
    node.requireComponent(Button).interactable = value;
    this.plate.frame = value ? this.readyPlate : 'ui/plate_off';
    this.inset.frame = value ? 'ui/inset' : 'ui/inset_off';
    this.icon.node.grey = !value;
    this.glow.active = value;
    if (!pops) return;
    stopTweens(node);
    tween(node).to(0.05, { scale: 1.1 }).to(0.05, { scale: 1 }).start();
  }

  /** Without a weapon the button is hidden. */
  offer(weapon: HeroInfo | undefined): void {
    this.node.active = weapon !== undefined;
    if (!weapon) return;
    // The player may have changed the order of the cars, which keep their colours.
    this.readyPlate = SLOT_PLATES[slotIndex(weapon.id)];
    this.icon.frame = weaponPicture('hero', weapon.id);
    this.food.text = weapon.food;
    this.usable = false;
  }
}
