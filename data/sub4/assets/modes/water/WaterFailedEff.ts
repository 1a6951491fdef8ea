import { Component, type Node, tween, type Vec2 } from '#engine';
import { RandomUtil } from '../../QoLibs/math/RandomUtil';

/** How fast the effect spreads, in pixels a second. */
const SPREAD = 300;
const SMALL = 0.2;
const SECONDS = 0.5;

function scaleWhenReached(part: Node, origin: Vec2, scale: number): void {
  tween(part)
    .delay(part.worldPosition.distanceTo(origin) / SPREAD)
    .to(SECONDS, { scale })
    .start();
}

/** The end of a level: from one spot outwards the farm shrinks, and zombies grow in its place. */
export class WaterFailedEff extends Component {
  farmRoot!: Node;
  /** The parent of the zombies, which are inactive until `showLoss`. */
  enemyRoot!: Node;

  showLoss(): void {
    const farm = this.farmRoot.children;
    const origin = farm[RandomUtil.randomInt(farm.length)].worldPosition;
    for (const part of farm) scaleWhenReached(part, origin, SMALL);
    for (const enemy of this.enemyRoot.children) {
      enemy.active = true;
      enemy.scale = SMALL;
      scaleWhenReached(enemy, origin, 1);
    }
  }
}
