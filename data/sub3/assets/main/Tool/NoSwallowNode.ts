// Not used by any screen yet: for a layer that answers each touch with a burst.

import {
  Component,
  instantiate,
  type Node,
  NodePool,
  Particles,
  type Prefab,
  type TouchEvent,
  TouchType,
} from '#engine';

const EFFECT_SECONDS = 0.5;

/** Shows a burst wherever its node is touched, and lets the touch pass on to what lies beneath. */
export class NoSwallowNode extends Component {
  /** A node with particles. */
  touchTx: Prefab | null = null;
  private readonly touchTxPool = new NodePool();

  override onLoad(): void {
    for (const type of Object.values(TouchType)) this.node.on(type, this.onTouch, this);
  }

  override onDestroy(): void {
    this.touchTxPool.clear();
  }

  private onTouch(event: TouchEvent): void {
    event.passOn = true;
    if (event.type === TouchType.START) this.createTouchTx().position = this.node.toLocal(event.location);
  }

  private createTouchTx(): Node {
    const effect = this.node.addChild(this.touchTxPool.get() ?? instantiate(this.touchTx!));
    effect.requireComponent(Particles).restart();
    this.scheduleOnce(() => this.touchTxPool.put(effect), EFFECT_SECONDS);
    return effect;
  }
}
