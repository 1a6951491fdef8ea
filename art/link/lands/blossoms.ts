/*
 * Stacks a snowy mountain, pale far ground, pink trees and drifting petals over the sky, from back
 * to front.
 */
import { fill, place } from '../../core/markup';
import { ball } from '../../core/paths';
import { air, cloudlet, range, snowCap, adrift, ground } from './parts';
import { roundTree } from './plants';

export function blossoms(): string {
  const { view, far } = air({ top: '#ff8fc0', bottom: '#fff1e0' });
  const peak = far('#b48ad8', 0.45);
  // The highest peak rises 330 from 880, so its point is at y 550 and the snow starts just below,
  // at 557. Whoever moves the peak must move the cap too.
  return (
    view +
    cloudlet +
    range(880, '150,60 410,330 560,150 700,90', peak) +
    snowCap(411, 557, 150, '#fffaf5') +
    ground(826, far('#8fd08a', 0.35), far('#6cbf7c', 0.12)) +
    roundTree(330, 850, 0.62, far('#ff9ac4', 0.25), far('#9a5a5a', 0.3)) +
    roundTree(690, 900, 1.35, '#ff8dbd', '#8a4a52') +
    roundTree(60, 900, 1.2, '#ff9ec9', '#8a4a52') +
    roundTree(500, 886, 0.85, '#ffa9cf', '#95525a') +
    adrift(5, 44, (x, y, chance) => place(fill(ball(0, 0, 8, 4.5), '#ffd7e8', 0.85), x, y, 0.6 + chance, chance * 180))
  );
}
