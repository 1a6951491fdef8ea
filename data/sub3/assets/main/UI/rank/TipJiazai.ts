import { Component } from '#engine';
import { Spin } from '../../Game/widgets/Spin';

/** The loading spinner: rotates its child "jiazai" once every three seconds. */
export class TipJiazai extends Component {
  override start(): void {
    this.node.getChildByName('jiazai')!.addComponent(Spin, { degreesPerSecond: 360 / 3 });
  }
}
