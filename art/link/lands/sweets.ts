/*
 * Builds a land of sweets from three local stamps: lollipop, cane and icing. A layer of icing
 * covers the feet of the hazy hills, a second one makes the near ground, and the sprinkles fall in
 * front of it all.
 */
import { brush, fill, place } from '../../core/markup';
import { ball, poly, rect } from '../../core/paths';
import { air, cloudlet, adrift } from './parts';

export function sweets(): string {
  const { view, far } = air({ top: '#a784f8', bottom: '#ffe6f4' });
  const lollipop = (x: number, y: number, size: number, colour: string) =>
    place(
      brush('M0 4V-140', '#fff8fb', 12) +
        fill(ball(0, -180, 56), colour) +
        brush('M0 -180a10 10 0 0 1 18 8a26 26 0 0 1 -46 4a34 34 0 0 1 52 -42a44 44 0 0 1 10 62', '#fff', 9, 0.9),
      x,
      y,
      size,
    );
  const cane = (x: number, y: number, size: number) => {
    // The same path is drawn twice: white, then pink in dashes of 15 with gaps of 17, through
    // which the white shows as stripes.
    const d = 'M0 4V-130a32 32 0 0 1 64 0v10';
    return place(
      brush(d, '#fff', 22) + `<path d="${d}" fill="none" stroke="#ff5a86" stroke-width="22" stroke-dasharray="15 17"/>`,
      x,
      y,
      size,
    );
  };
  // Cake and cream share their upper edge, so change both together. The cream's drips run back
  // from the right, and their widths add up to 750, which brings the path to x 0 before it closes.
  const icing = (y: number, cake: string, cream: string) =>
    fill(`M0 ${y}Q190 ${y - 80} 380 ${y - 16}T750 ${y - 40}V1150H0Z`, cake) +
    fill(
      `M0 ${y}Q190 ${y - 80} 380 ${y - 16}T750 ${y - 40}v34q-24 30 -44 4t-46 10t-50 8t-46 -2t-50 12t-48 -4t-52 -16t-50 -18t-48 0t-54 -8t-50 2t-48 10t-54 14t-60 10t-50 -4Z`,
      cream,
    );
  // `replace` with a string changes just the first '#fff' in the cloud, and nothing if there is
  // none. For the sprinkles one chance picks colour and turn: 0.3 gives index 1 and 54 degrees.
  return (
    view +
    cloudlet.replace('#fff', '#ffb4dc') +
    fill(poly('410,880 440,650 500,590 560,650 590,880', 30), far('#ffb0d4', 0.35)) +
    fill(poly('240,880 262,730 300,690 338,730 360,880', 22), far('#b9a0ff', 0.35)) +
    fill(ball(500, 588, 17) + ball(300, 690, 12), far('#ff5a7a', 0.2)) +
    icing(866, far('#e8a86a', 0.3), far('#ff9ccc', 0.25)) +
    lollipop(390, 874, 0.5, far('#5ac8f0', 0.2)) +
    icing(936, '#c98049', '#ff8ec4') +
    lollipop(684, 930, 1.25, '#ff5a8a') +
    lollipop(560, 908, 0.8, '#3fc4d8') +
    cane(34, 926, 1.2) +
    lollipop(140, 920, 0.75, '#ffb02e') +
    adrift(6, 40, (x, y, chance) =>
      place(
        fill(rect(-9, -3, 18, 6, 3), ['#ff7fb6', '#fff', '#ffe27a', '#7fe0f0'][Math.floor(chance * 4)], 0.9),
        x,
        y,
        1,
        chance * 180,
      ),
    )
  );
}
