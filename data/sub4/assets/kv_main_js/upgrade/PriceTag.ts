import { Component, type Label, type Node, type PictureName, type Sprite } from '#engine';
import { NumUtil } from '../../QoC/NumUtil';
import { userData } from '../../QoC/UserData';

/** The price on a button, whose look tells whether the coins suffice. */
export class PriceTag extends Component {
  button!: Node;
  priceLabel!: Label;
  face!: Sprite;
  canSF: PictureName = 'ui/button_green';
  notSF: PictureName = 'ui/button_grey';

  /** True if the player can pay it. */
  show(price: number): boolean {
    const affordable = NumUtil.diffIntNum(userData.coin, price) >= 0;
    this.priceLabel.text = NumUtil.num2Str(price);
    this.face.frame = affordable ? this.canSF : this.notSF;
    return affordable;
  }
}
