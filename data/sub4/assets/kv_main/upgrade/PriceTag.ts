import { Component, type Label, type Node, type PictureName, type Sprite } from '#engine';
import { NumUtil } from '../../QoC/NumUtil';
import { userData } from '../../QoC/UserData';

/** A price button, which is grey while the player cannot afford the price. */
export class PriceTag extends Component {
  button!: Node;
  priceLabel!: Label;
  face!: Sprite;
  canSF!: PictureName;
  notSF!: PictureName;

  /** Shows `price` and returns whether the player can pay it. */
  show(price: number): boolean {
    const affordable = NumUtil.diffIntNum(userData.coin, price) >= 0;
    this.priceLabel.text = NumUtil.num2Str(price);
    this.face.frame = affordable ? this.canSF : this.notSF;
    return affordable;
  }
}
