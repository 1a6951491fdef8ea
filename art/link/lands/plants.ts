/*
 * Draws the plants that the lands share, each around its foot at 0,0 and then placed and scaled.
 * Callers give one main colour, and the lighter and darker tones are mixed from it, so a hazy
 * colour gives a hazy plant throughout.
 */
import { mix } from '../../core/colour';
import { brush, fill, place, times } from '../../core/markup';
import { ball, blob, rect } from '../../core/paths';

/** A tree with a round crown of three tones; 0,0 = its foot. */
export const roundTree = (x: number, y: number, size: number, leaves: string, trunk: string) =>
  place(
    brush('M0 4C2 -50 -4 -70 0 -110M0 -62L34 -104M-1 -76L-32 -110', trunk, 13) +
      fill(blob('-78,-120 -56,-176 -8,-206 46,-184 80,-136 62,-92 10,-84 -46,-86'), leaves) +
      fill(blob('-66,-134 -44,-176 -4,-196 36,-178 20,-150 -26,-136'), mix(leaves, '#ffffff', 0.3)) +
      fill(ball(38, -118, 20, 13) + ball(-34, -106, 18, 10), mix(leaves, '#4a2a78', 0.14)),
    x,
    y,
    size,
  );

export const pine = (x: number, y: number, size: number, needles: string, snow?: string) =>
  place(
    fill(rect(-7, -20, 14, 26), mix(needles, '#5a3a4a', 0.5)) +
      times(3, (i) => {
        // Tiers go from the bottom up: half widths 58, 45, 32 and tops -78, -120, -162. Each is 64
        // high at its corners but only 42 above the last, so it covers the tip beneath.
        const [w, top] = [58 - i * 13, -78 - i * 42];
        const skirt = `M0 ${top}L${w} ${top + 64}Q0 ${top + 80} ${-w} ${top + 64}Z`;
        // The middle tier is lighter, to part it from its neighbours. Without `snow` an empty
        // string is joined, or the word undefined would land in the SVG.
        return (
          fill(skirt, i % 2 ? mix(needles, '#ffffff', 0.1) : needles) +
          (snow
            ? fill(
                `M0 ${top}L${w * 0.62} ${top + 40}L${w * 0.28} ${top + 30}L0 ${top + 46}L${-w * 0.3} ${top + 30}L${-w * 0.62} ${top + 40}Z`,
                snow,
              )
            : '')
        );
      }),
    x,
    y,
    size,
  );

/**
 * The trunk bends, so the crown sits 34 to the right of the foot and 170 above it, times size; all
 * leaves turn about that point. Of the six turns, -70 and -34 don't divide by 4 and get the
 * lighter tone.
 */
export const palm = (x: number, y: number, size: number, leaves: string, trunk: string) =>
  place(
    brush('M0 4C-4 -70 10 -120 34 -168', trunk, 15) +
      [-168, -140, -104, -70, -34, -4]
        .map((turn) =>
          place(
            fill('M0 0Q48 -34 104 6Q50 -8 0 10Z', turn % 4 ? mix(leaves, '#ffffff', 0.18) : leaves),
            34,
            -170,
            1,
            turn,
          ),
        )
        .join('') +
      fill(ball(24, -160, 10) + ball(42, -158, 10), mix(trunk, '#5a2a1a', 0.4)),
    x,
    y,
    size,
  );
