/*
 * Draws a fairground at dusk as one SVG string. `fair` holds stamps for the wheel and the tents
 * and paints them over the ground, and `garland` supplies the cord of lamps that goes on last, in
 * front of everything.
 */
import { brush, fill, place, times } from '../../core/markup';
import { ball, line, rect, round } from '../../core/paths';
import { air, stars, ground } from './parts';

/** Lamps on a cord from side to side; `sag` is how deep it hangs. */
function garland(y: number, sag: number): string {
  // The sine starts afresh after 385, so the cord hangs in two arcs, from -10 to 375 and on to
  // 760. x must not go below -10, where the remainder would turn negative and the cord would rise.
  const at = (x: number): [number, number] => [x, y + sag * Math.sin((Math.PI * ((x + 10) % 385)) / 385)];
  // Steps of 11 hit x 375 exactly (i = 35), which keeps the knot between the arcs sharp.
  const steps = Array.from({ length: 71 }, (_, i) => at(i * 11 - 10));
  const lamps = times(15, (i) => {
    // Seven lamps at 55 apart make 385, so both arcs carry them at the same places.
    const [x, hang] = at(i * 55 - 2);
    return fill(ball(x, hang + 11, 9), ['#ffe27a', '#ff9ab0', '#9af0d8'][i % 3]);
  });
  return brush(line(steps), '#4a2a80', 3.5) + lamps;
}

export function fair(): string {
  const { view, far } = air({ top: '#6a3fd0', bottom: '#ffc49a', ring: '#ffe0c0' }, 230, 720);
  const wheel = (x: number, y: number, r: number, colour: string) =>
    brush(`M${x} ${y}L${x - r * 0.55} ${y + r * 1.35}M${x} ${y}L${x + r * 0.55} ${y + r * 1.35}`, colour, 13) +
    brush(ball(x, y, r), colour, 10) +
    brush(ball(x, y, r * 0.78), colour, 5) +
    times(12, (i) => {
      // The extra 0.2 turns the wheel by about 11 degrees, so no spoke is level or upright.
      const angle = (i * Math.PI) / 6 + 0.2;
      const [dx, dy] = [Math.cos(angle) * r, Math.sin(angle) * r];
      // The cabin is centred under the end of its spoke but not turned with it, so it hangs
      // upright.
      return (
        brush(line([x, y], [x + dx, y + dy]), colour, 4) +
        fill(
          rect(round(x + dx - 15), round(y + dy + 2), 30, 26, 9),
          ['#ff5a7a', '#ffc23d', '#3fc9b0', '#5aa8ff'][i % 4],
        )
      );
    }) +
    fill(ball(x, y, 15), '#ffe08a');
  const tent = (x: number, y: number, size: number, colour: string) =>
    place(
      fill('M-90 0V-70H90V0Z', '#fff4e4') +
        fill('M-90 0V-70h36V0ZM-18 0V-70h36V0ZM54 0V-70h36V0Z', colour) +
        fill(
          'M0 -150L104 -66Q86 -48 69 -66Q52 -48 35 -66Q17 -48 0 -66Q-17 -48 -35 -66Q-52 -48 -69 -66Q-86 -48 -104 -66Z',
          colour,
        ) +
        fill('M0 -150L35 -66Q17 -48 0 -66Q-17 -48 -35 -66Z', '#fff4e4') +
        fill('M0 -152v-28l26 9l-26 9Z', '#ffc23d'),
      x,
      y,
      size,
    );
  return (
    view +
    stars(8, '#ffe9d0') +
    ground(840, far('#7a4ab0', 0.35), far('#6a3a9c', 0.15), 0.8) +
    wheel(490, 690, 132, far('#a06ae8', 0.1)) +
    tent(310, 872, 0.62, far('#f0527a', 0.2)) +
    tent(676, 910, 1.15, '#f2486a') +
    tent(58, 914, 1.1, '#7a4ff0') +
    fill('M0 930Q200 890 400 908T750 900V1150H0Z', '#55307f') +
    garland(500, 90)
  );
}
