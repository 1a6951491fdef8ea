import { Component } from '#engine';
import { Spin } from '../../Game/widgets/Spin';

/** Turns its child "jiazai", the loading spinner, once in three seconds. */
export class TipJiazai extends Component {
  override start(): void {
    this.node.getChildByName('jiazai')!.addComponent(Spin, { degreesPerSecond: 360 / 3 });
  }
}
