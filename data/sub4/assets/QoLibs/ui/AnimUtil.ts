import { type Node, type Point, tween } from '#engine';

const SINE = { easing: 'sineInOut' } as const;

/** Fire-and-forget animations. */
export class AnimUtil {
  /** Moves the node up by `distance` and back, once per `period` seconds, forever. */
  static floatAnim(node: Node, period: number, distance: number): void {
    tween(node)
      .by(period / 2, { y: distance }, SINE)
      .by(period / 2, { y: -distance }, SINE)
      .repeatForever()
      .start();
  }

  /** Scales the node to `scale` and back, `time` seconds each way, forever. */
  static breathAnim(node: Node, scale: number, time: number): void {
    tween(node).to(time, { scale }, SINE).to(time, { scale: node.scale }, SINE).repeatForever().start();
  }

  /**
   * The icons burst from `from` into a ring of radius about 2 x `spread`, then fly to `to` one by one and are
   * destroyed.
   */
  static flyAnim(icons: readonly Node[], spread: number, from: Point, to: Point, onArrival?: () => void): void {
    const turn = Math.random() * 2 * Math.PI;
    icons.forEach((icon, i) => {
      const angle = turn + (2 * Math.PI * i) / icons.length;
      const radius = spread * (1.5 + Math.random());
      const size = icon.scale;
      const ring = { x: from.x + radius * Math.cos(angle), y: from.y + radius * Math.sin(angle) };
      icon.position = from;
      icon.scale = 0;
      tween(icon)
        .to(0.3, { ...ring, scale: size * 1.35 }, { easing: 'backOut' })
        .delay(0.08 + 0.06 * i)
        .parallel(
          tween<Node>().to(0.42, { x: to.x, scale: size }, { easing: 'sineIn' }),
          tween<Node>().to(0.42, { y: to.y }, { easing: 'cubicIn' }),
        )
        .call(() => {
          icon.destroy();
          onArrival?.();
        })
        .start();
    });
  }
}
