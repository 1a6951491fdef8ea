/*
 * Builds the desert from two local stamps, a flat-topped rock and a cactus, whose colours the
 * caller gives. Far ones pass through `far` first and so fade into the sky, near ones keep their
 * full colour. The joined order is the depth.
 */
import { mix } from '../../core/colour';
import { brush, fill, place } from '../../core/markup';
import { poly, rect, round } from '../../core/paths';
import { air, cloudlet, ground } from './parts';

export function desert(): string {
  const { view, far } = air({ top: '#ffae2e', bottom: '#fff6cf' }, 470, 640);
  // All rocks stand on y 880, and x is their middle. With width 200 and height 170 at x 230, the
  // foot runs from 106 to 354 and the top lies at y 710, from 138 to 318.
  const mesa = (x: number, width: number, height: number, colour: string) =>
    fill(
      poly(
        [
          [x - width * 0.62, 880],
          [x - width * 0.46, 880 - height],
          [x + width * 0.44, 880 - height],
          [x + width * 0.62, 880],
        ],
        10,
      ),
      colour,
    ) +
    fill(rect(round(x - width * 0.45), 880 - height, round(width * 0.89), 14, 6), mix(colour, '#ffffff', 0.3)) +
    fill(rect(round(x - width * 0.5), 880 - height * 0.55, width, 9), mix(colour, '#7a3048', 0.18));
  // 0,0 is the foot, so scaling keeps the plant on the ground; at size 1.4 the stem's 130 becomes
  // 182.
  const cactus = (x: number, y: number, size: number, colour: string) =>
    place(
      brush('M0 0V-130M-36 -92V-66Q-36 -50 0 -50M38 -112V-84Q38 -68 0 -68', colour, 26) +
        brush('M-5 -12V-126', mix(colour, '#ffffff', 0.25), 4),
      x,
      y,
      size,
    );
  return (
    view +
    cloudlet +
    mesa(230, 200, 170, far('#e0805a', 0.5)) +
    mesa(590, 240, 230, far('#e0805a', 0.38)) +
    mesa(400, 90, 130, far('#e0805a', 0.55)) +
    ground(838, far('#f5b35a', 0.25), '#f0a24a', 0.8) +
    cactus(350, 868, 0.45, far('#5aa86a', 0.2)) +
    fill('M0 930Q160 860 380 904T750 880V1150H0Z', '#dd8438') +
    cactus(684, 926, 1.4, '#3f9a5c') +
    cactus(66, 930, 1.15, '#4aa765') +
    cactus(520, 912, 0.75, '#4aa765')
  );
}
