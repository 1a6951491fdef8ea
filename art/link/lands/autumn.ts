/*
 * Paints the autumn land back to front as one SVG string: sky, mountains, a hazy row of trees, the
 * near ground with three big trees, and leaves in the air over it all.
 */
import { fill, place, times } from '../../core/markup';
import { air, cloudlet, range, adrift, ground } from './parts';
import { roundTree } from './plants';

export function autumn(): string {
  const { view, far } = air({ top: '#ff8a3d', bottom: '#fff0c0' });
  // Shared by the far trees and the leaves. The leaves need a chance below 1: 0.6 * 4 floors to
  // index 2, while 1 would run past the list.
  const crowns = ['#f2602c', '#ffb02e', '#d9432f', '#f98a2a'];
  return (
    view +
    cloudlet +
    range(880, '80,150 250,230 430,160 600,250 740,170', far('#d98a5a', 0.5)) +
    ground(806, far('#e8a04a', 0.3), far('#cf7a34', 0.1)) +
    times(7, (i) => roundTree(60 + i * 108, 836 + (i % 2) * 12, 0.5, far(crowns[i % 4], 0.28), far('#8a5238', 0.3))) +
    ground(880, '#d98a3a', '#b9622a', 0.8) +
    roundTree(690, 916, 1.4, '#e8482c', '#7a4030') +
    roundTree(510, 892, 0.95, '#ffab2b', '#7a4030') +
    roundTree(50, 920, 1.3, '#f9832a', '#7a4030') +
    adrift(9, 36, (x, y, chance) =>
      place(
        fill('M0 -9Q9 0 0 10Q-9 0 0 -9Z', crowns[Math.floor(chance * 4)], 0.85),
        x,
        y,
        0.8 + chance * 0.7,
        chance * 360,
      ),
    )
  );
}
