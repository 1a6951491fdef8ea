import { type Node, type Particles, pictureNamed, type Sprite } from '#engine';
import { bounce } from '../../../kv_res/kit/bounce';
import { SLOT_PLATES } from '../../../kv_res/theme/themeNames';
import type { HeroInfo } from '../../../QoC/rows/battleRows';
import { SoundsName } from '../../../QoC/SoundsName';
import { userData } from '../../../QoC/UserData';
import { AudioManager } from '../../../QoLibs/audio/AudioManager';
import { ComponentBase } from '../../../QoLibs/ui/ComponentBase';
import type { PriceTag } from '../PriceTag';

/** One floor of the convoy with its card: the weapon, and its price while it is locked. */
export class CarBoxItem extends ComponentBase {
  car!: Node;
  floor!: Sprite;
  battery!: Sprite;
  plate!: Sprite;
  inset!: Sprite;
  equipSprite!: Sprite;
  selectedNode!: Node;
  /** Shown on an unlocked row without arrows: the drag grip, or a tick while this is the only unlocked row. */
  grip!: Node;
  tick!: Node;
  sparks!: Particles;
  priceTag!: PriceTag;
  carId = 0;
  unlockCoin = 0;
  private _index = 0;

  get unlockBtn(): Node {
    return this.priceTag.button;
  }

  get isSelected(): boolean {
    return this.selectedNode.active;
  }
  set isSelected(selected: boolean) {
    this.selectedNode.active = selected;
  }

  /** `index` is the weapon's slot in its era, not its position in the convoy. */
  setHeroInfo({ id, timeline, era, unlockCoin }: HeroInfo, index: number): void {
    this.carId = id;
    this._index = index;
    this.unlockCoin = userData.getUpgrapeWeaponCoin(index, unlockCoin);
    const picture = (part: string) => pictureNamed(`car/t${timeline}_${era}/${part}${id}`);
    this.floor.frame = picture('car');
    this.battery.frame = picture('battery');
    this.equipSprite.frame = picture('hero');
  }

  setUnlockStatus(unlocked: boolean): void {
    this.unlockBtn.active = this.car.grey = this.equipSprite.node.grey = !unlocked;
    this.plate.frame = unlocked ? SLOT_PLATES[this._index] : 'ui/plate_off';
    this.inset.frame = unlocked ? 'ui/inset' : 'ui/inset_off';
    if (!unlocked) this.priceTag.show(this.unlockCoin);
  }

  isUnlock(): boolean {
    return !this.unlockBtn.active;
  }

  celebrate(): void {
    AudioManager.instance.playEffect({ path: SoundsName.BTN_UPGRADE });
    bounce(this.car, 1.2);
    this.sparks.restart();
  }
}
