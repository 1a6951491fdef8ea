/*
 * Paints a volcano in eruption, back to front: smoke, mountains, the cone with its lava, dark
 * ground and rocks, and sparks over all. The sky's light is set at 490,610, right behind the
 * crater, so the glow seems to come out of it.
 */
import { fill, place } from '../../core/markup';
import { ball, blob } from '../../core/paths';
import { air, range, adrift, ground } from './parts';

export function volcano(): string {
  const { view, far } = air({ top: '#4a1a4c', bottom: '#ff9a52', ring: '#ffc07a', sun: '#ffd79a' }, 490, 610);
  const smoke = (x: number, y: number, size: number, colour: string) =>
    place(fill(ball(-44, 14, 50) + ball(10, -16, 62) + ball(56, 20, 46), colour), x, y, size);
  // Puffs go from the highest and largest to the small one at the crater, each lower one over the
  // one above, and the cone then covers what hangs below its rim. The pale lava lies inside the
  // orange. A spark's chance sets size and colour together: above 0.5 it is yellow and wider than
  // 4 in radius.
  return (
    view +
    smoke(420, 250, 1.5, '#5c2550') +
    smoke(530, 390, 1.25, '#6d3055') +
    smoke(460, 490, 0.95, '#843f5c') +
    smoke(500, 572, 0.66, '#a35560') +
    range(880, '60,130 200,210 330,110 700,190', far('#8a3a58', 0.4)) +
    fill('M250 884Q390 780 436 622Q490 606 548 622Q590 780 740 884Z', '#6b2c50') +
    fill('M250 884Q390 780 436 622L470 616Q430 780 360 884Z', '#86395c') +
    fill(
      'M440 622Q490 606 544 622Q520 646 524 690Q516 726 504 700Q496 790 520 830Q552 862 500 890H440Q500 856 476 810Q456 730 464 680Q446 700 440 622Z',
      '#ffa52e',
    ) +
    fill('M458 624Q490 614 526 624Q506 644 506 676Q488 700 490 790Q466 720 474 656Q460 664 458 624Z', '#fff0a0') +
    ground(858, far('#6a2a4c', 0.12), '#4f2042', 0.9) +
    fill(
      blob('600,1150 620,880 690,840 760,860 790,1150') + blob('-40,1150 -20,870 50,850 110,900 130,1150'),
      '#3b1736',
    ) +
    fill(blob('640,890 690,854 736,866 700,884') + blob('0,888 46,864 76,880 40,890'), '#6a3357') +
    adrift(4, 54, (x, y, chance) => fill(ball(x, y, 2 + chance * 4), chance > 0.5 ? '#ffd05a' : '#ff8a3a', 0.85))
  );
}
