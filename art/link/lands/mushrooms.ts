/*
 * Paints a forest of giant mushrooms, back to front. Slanted beams of light and dim trunks fill
 * the height, then far mushrooms, a near hill, big mushrooms and glowing specks follow.
 */
import { mix } from '../../core/colour';
import { fill, place, times } from '../../core/markup';
import { ball, rect } from '../../core/paths';
import { air, adrift, ground } from './parts';

export function mushrooms(): string {
  const { view, far } = air({ top: '#1f8f86', bottom: '#e4fcc0' });
  // 0,0 is the foot of the stem. The cap is painted after the stem and the dark underside, so it
  // hides their upper edges. It is 206 high before scaling, so size 1.45 at y 930 reaches up to
  // about 631.
  const mushroom = (x: number, y: number, size: number, cap: string) =>
    place(
      fill('M-20 4Q-14 -60 -17 -110H17Q14 -60 22 4Z', mix('#fff4dc', cap, 0.12)) +
        fill(ball(0, -108, 66, 14), mix(cap, '#4a2050', 0.35)) +
        fill('M-84 -106C-80 -184 -34 -206 0 -206S80 -184 84 -106Q0 -88 -84 -106Z', cap) +
        fill(
          ball(-34, -146, 15, 12) + ball(16, -174, 13, 9) + ball(42, -132, 12, 10) + ball(-2, -122, 9, 6),
          '#fff8e8',
          0.9,
        ),
      x,
      y,
      size,
    );
  // Beams and trunks begin at y -500, above the picture's top at -350, so their upper ends stay
  // out of sight.
  return (
    view +
    times(5, (i) =>
      fill(`M${i * 170 + 40} -500L${i * 170 + 120} -500L${i * 170 - 60} 900H${i * 170 - 190}Z`, '#fffbd0', 0.1),
    ) +
    times(9, (i) => fill(rect(i * 90 + (i % 2) * 20, -500, 22 + (i % 3) * 8, 1380), far('#2f7f6a', 0.55), 0.55)) +
    ground(826, far('#5cba7a', 0.3), far('#3d9f68', 0.1)) +
    mushroom(330, 850, 0.6, far('#f2788a', 0.35)) +
    mushroom(596, 850, 0.75, far('#a97af0', 0.3)) +
    fill('M0 930Q200 870 400 908T750 890V1150H0Z', '#2b8458') +
    mushroom(690, 930, 1.45, '#ff5a6a') +
    mushroom(490, 908, 0.9, '#ffa83a') +
    mushroom(56, 930, 1.25, '#8f66ee') +
    adrift(12, 40, (x, y, chance) => fill(ball(x, y, 3 + chance * 4), '#fdffb8', 0.4 + chance * 0.4))
  );
}
