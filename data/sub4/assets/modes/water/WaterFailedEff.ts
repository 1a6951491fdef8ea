import { assign, Component, type Node, type Tween, tween } from '#engine';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';

/** How fast the effect spreads, in pixels a second. */
const SPREAD = 300;
const SMALL = 0.2;
const SECONDS = 0.5;

const SHRINK = tween<Node>().to(SECONDS, { scale: SMALL });
const GROW = tween<Node>().to(SECONDS, { scale: 1 });
const HOP = tween<Node>()
  .to(0.15, { scaleX: 0.9, scaleY: 1.3 }, { easing: 'sineOut' })
  .to(0.35, { scaleX: 1, scaleY: 1 }, { easing: 'backOut' });

/** The end of a level, which spreads over the farm from one of its parts, chosen at random. */
export class WaterFailedEff extends Component {
  farmRoot!: Node;
  /** The parent of the zombies, which are inactive until `showLoss`. */
  enemyRoot!: Node;

  /** The farm shrinks, and zombies grow in its place. */
  showLoss(): void {
    for (const enemy of this.enemyRoot.children) assign(enemy, { active: true, scale: SMALL });
    this.spread([this.farmRoot, SHRINK], [this.enemyRoot, GROW]);
  }

  /** The farm jumps for joy. */
  showWin(): void {
    this.spread([this.farmRoot, HOP]);
  }

  private spread(...motions: [root: Node, motion: Tween<Node>][]): void {
    const farm = this.farmRoot.children;
    const origin = farm[RandomUtil.randomInt(farm.length)].worldPosition;
    for (const [root, motion] of motions) {
      for (const part of root.children) {
        tween(part)
          .delay(part.worldPosition.distanceTo(origin) / SPREAD)
          .sequence(motion)
          .start();
      }
    }
  }
}
