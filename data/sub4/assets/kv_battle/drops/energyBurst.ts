import { type Node, type Point, Rect, tween, Vec2 } from '#engine';
import { AnimNode } from '../core/GameConst';
import { gameNodePool } from '../core/GameNodePool';
import { MathHelper } from '../core/MathHelper';

/** The area in which the icons pause, relative to the source. */
const SPREAD = new Rect(-10, 10, 80, 200);

/** Shows energy icons that burst out of `source`, pause, and fly to `target`. Both are world points. */
export function energyBurst(layer: Node, source: Point, target: Point, count: number, onArrival?: () => void): void {
  const from = layer.toLocal(source);
  const goal = layer.toLocal(target);
  for (let i = 0; i < count; i++) {
    const icon = gameNodePool.getNode(AnimNode.ENERGY_ITEM);
    if (!icon) return;
    const pause = new Vec2();
    MathHelper.getRandomPointInRect(SPREAD, pause);
    layer.addChild(icon).position = from;
    tween(icon)
      .to(0.25, { position: pause.add(from) })
      .delay(0.5)
      .to(0.25, { position: goal }, { easing: 'backIn' })
      .call(() => {
        onArrival?.();
        gameNodePool.putNode(AnimNode.ENERGY_ITEM, icon);
      })
      .start();
  }
}
