// What acts on the stage, and so has an ink rim: claw, spikes, boards, the gold block, the pipe.
import { times } from '../core/markup';
import { ball, rect, round } from '../core/paths';
import { CURTAIN, GOLD, INK, STEEL, WOOD } from './palettes';
import { flat, shaded, stroke } from './shading';

/** A grabber on a rope; 0,0 = top middle of what it carries. */
export const claw = (rope = 120) => {
  // `side` is -1 or 1 and multiplies each x, which mirrors the finger. The shadow and glint are
  // not mirrored, so light falls on both from the same side. The tips reach 26 below the top of
  // the load.
  const finger = (side: number) =>
    shaded(
      `M${side * 12} -34C${side * 52} -40 ${side * 66} -6 ${side * 50} 26L${side * 38} 22C${side * 48} -2 ${side * 34} -20 ${side * 10} -16Z`,
      STEEL.base,
      { rim: 4.5, shadow: [-4, -4], glint: [2, 3], dark: STEEL.dark },
    );
  // The plate comes after rope and fingers and hides where they join. The gold stroke of 6 over
  // the one of 15 leaves a rim of 4.5 on each side of the rope.
  return (
    stroke(`M0 ${-rope}V-50`, 15) +
    stroke(`M0 ${-rope}V-50`, 6, GOLD.base) +
    finger(-1) +
    finger(1) +
    shaded(rect(-28, -66, 56, 44, 12), STEEL.plate, { rim: 5, shadow: [-6, -6] }) +
    flat(ball(0, -44, 8), GOLD.base, 3)
  );
};

/** Spikes that point to the right; x = their wall. */
export const spikes = (x: number, y: number, height: number, count: number, length = 64) => {
  // `count` must be at least 1, as the rivets divide by it too and 0 would write NaN into the
  // path.
  const step = height / count;
  // Where the tip's colour begins: with the default length of 64, about 40 from the wall.
  const clip = x + length * 0.62;
  let svg = '';
  for (let i = 0; i < count; i++) {
    // The middle of this spike's share of the height. For height 200 and count 4 the middles lie
    // 25, 75, 125 and 175 below y.
    const mid = y + step * (i + 0.5);
    // A little less than half a step, so neighbours keep a gap: 4 for a step of 50.
    const half = step * 0.46;
    // The two tip areas are plain boxes that reach 40 up and down from the middle, which is enough
    // while `half` is at most 40, a step of about 86. The point is rounded off over 6 units.
    svg += shaded(
      `M${x + 10} ${round(mid - half)}L${x + length - 5} ${round(mid - 3)}Q${x + length + 2} ${round(mid)} ${x + length - 5} ${round(mid + 3)}L${x + 10} ${round(mid + half)}Z`,
      STEEL.base,
      {
        rim: 3.5,
        shadow: [0, -half * 0.7],
        glint: 0,
        dark: STEEL.dark,
        inside: `<path d="M${clip} ${mid - 40}H${x + length + 20}V${mid + 40}H${clip}Z" fill="${STEEL.tip}"/><path d="M${clip} ${round(mid + half * 0.12)}H${x + length + 20}V${mid + 40}H${clip}Z" fill="${STEEL.tipDark}"/>`,
      },
    );
  }
  // Drawn after the spikes, because it spans x - 14 to x + 16 and so covers their flat ends at x +
  // 10.
  svg += shaded(rect(x - 14, y - 4, 30, height + 8, 7), STEEL.plate, { rim: 3.5, shadow: [-5, 0] });
  // One rivet more than there are spikes, the first and last 8 from the ends: height 200 and count
  // 4 put them at 8, 54, 100, 146 and 192.
  for (let i = 0; i <= count; i++)
    svg += `<path d="${ball(x + 1, round(y + 8 + (i * (height - 16)) / count), 3.4)}" fill="${STEEL.rivet}" stroke="${INK}" stroke-width="2"/>`;
  return svg;
};

/**
 * A gap follows each full 64 of width: w 200 has them at 64, 128 and 192, a board under 64 has
 * none, and an exact multiple puts the last on the right edge.
 */
export const floorBoard = (x: number, y: number, w: number, h: number) =>
  shaded(rect(x, y, w, h, 6), WOOD.plank, {
    rim: 3.5,
    shadow: [0, -h * 0.42],
    glint: [0, 3],
    inside: times(
      Math.floor(w / 64),
      (i) => `<path d="M${x + 64 * (i + 1)} ${y}v${h}" stroke="${WOOD.gap}" stroke-width="3"/>`,
    ),
  });

/** The gold block that presses on the stones. */
export const goldBlock = (
  x: number,
  y: number,
  w: number,
  h: number,
  mood: 'angry' | 'beaten' | 'gloating' = 'angry',
) => {
  // px and py turn a share of the block's width or height into a place in the picture, so the
  // faces follow its size: with x 20 and w 100, px(0.36) is 56.
  const px = (t: number) => round(x + w * t);
  const py = (t: number) => round(y + h * t);
  const body = shaded(rect(x, y, w, h, 12), '#ffc42e', {
    rim: 4,
    shadow: [-8, -8],
    glint: [5, 5],
    light: '#fff0a6',
    dark: '#e8871a',
  });
  if (mood === 'beaten') {
    // An eye crossed out around t. The first line goes down to the right, m0 lifts the pen back up
    // by the same height, and the second goes down to the left.
    const cross = (t: number) =>
      stroke(
        `M${px(t - 0.08)} ${py(0.32)}l${round(w * 0.16)} ${round(h * 0.17)}m0 ${round(-h * 0.17)}l${round(-w * 0.16)} ${round(h * 0.17)}`,
        round(w * 0.06),
      );
    // Each t mirrors the curve before it, so the mouth waves up and down in four parts of 0.1,
    // from 0.34 to 0.74 of the width.
    return (
      body +
      cross(0.36) +
      cross(0.72) +
      stroke(
        `M${px(0.34)} ${py(0.72)}q${round(w * 0.05)} ${round(-h * 0.09)} ${round(w * 0.1)} 0t${round(w * 0.1)} 0t${round(w * 0.1)} 0t${round(w * 0.1)} 0`,
        round(w * 0.055),
      )
    );
  }
  // The brows fall towards the middle and the eyes are closed arches. The white teeth come after
  // the mouth, to lie on its dark fill.
  if (mood === 'gloating')
    return (
      body +
      stroke(
        `M${px(0.2)} ${py(0.26)}L${px(0.4)} ${py(0.33)}M${px(0.76)} ${py(0.26)}L${px(0.58)} ${py(0.33)}`,
        round(w * 0.055),
      ) +
      stroke(
        `M${px(0.2)} ${py(0.5)}q${round(w * 0.09)} ${round(-h * 0.16)} ${round(w * 0.18)} 0M${px(0.58)} ${py(0.5)}q${round(w * 0.09)} ${round(-h * 0.16)} ${round(w * 0.18)} 0`,
        round(w * 0.055),
      ) +
      `<path d="M${px(0.18)} ${py(0.6)}H${px(0.78)}Q${px(0.76)} ${py(0.88)} ${px(0.48)} ${py(0.88)}Q${px(0.2)} ${py(0.88)} ${px(0.18)} ${py(0.6)}Z" fill="#8a1238" stroke="${INK}" stroke-width="${round(w * 0.04)}" stroke-linejoin="round"/>` +
      `<path d="M${px(0.21)} ${py(0.62)}H${px(0.75)}L${px(0.73)} ${py(0.71)}H${px(0.23)}Z" fill="#fff"/>`
    );
  // The angry face, also the default, sits right of the middle, so the block looks that way.
  // Strokes, eyes and the mouth's height have fixed sizes here; the v11 of the tooth lines must
  // match the mouth's 11.
  return (
    body +
    stroke(`M${px(0.36)} ${py(0.28)}L${px(0.58)} ${py(0.39)}M${px(0.92)} ${py(0.26)}L${px(0.74)} ${py(0.39)}`, 5) +
    `<path d="${ball(x + w * 0.5, y + h * 0.5, 5.5, 7)}${ball(x + w * 0.8, y + h * 0.5, 5, 7)}" fill="${INK}"/>` +
    `<path d="${ball(x + w * 0.485, y + h * 0.465, 2)}${ball(x + w * 0.785, y + h * 0.465, 2)}" fill="#fff"/>` +
    `<path d="${rect(x + w * 0.5, y + h * 0.68, w * 0.32, 11, 5)}" fill="#fff" stroke="${INK}" stroke-width="3"/>` +
    `<path d="M${px(0.61)} ${py(0.68)}v11M${px(0.71)} ${py(0.68)}v11" stroke="${INK}" stroke-width="2"/>`
  );
};

/** The hinged plank, upright with its hinge at 0,0. It is drawn to the left of the hinge line, where the stones lie. */
export const hingedPlank = (length: number, thick: number) =>
  shaded(rect(-thick, -length, thick, length + 8, 7), WOOD.plank, {
    rim: 4,
    shadow: [-thick * 0.36, -3],
    glint: [3, 3],
    reach: 400,
    inside: [0.33, 0.66]
      .map((t) => `<path d="M${-thick} ${round(-length * t)}h${thick}" stroke="${WOOD.gap}" stroke-width="3"/>`)
      .join(''),
  }) +
  [0.1, 0.86]
    .map((t) =>
      shaded(rect(-thick - 3, round(-length * t - 7), thick + 6, 14, 4), STEEL.dark, {
        rim: 3,
        shadow: [-4, -3],
        glint: [2, 2],
        reach: 400,
      }),
    )
    .join('');

/** The stone post that carries the hinge; 0,0 = foot of the hinge line. */
export const plankPost = (height: number, width = 38) =>
  shaded(rect(6 - width, -height, width, height + 2, 8), '#94a9d3', {
    rim: 4,
    shadow: [-7, -4],
    glint: [4, 4],
    reach: 200,
  }) +
  shaded(rect(-width, -height, width + 12, 15, 6), '#bccdec', { rim: 3.5, shadow: [-4, -4], reach: 200 }) +
  flat(ball(-10, 2 - height, 11), GOLD.base, 3.5) +
  `<path d="${ball(-10, 2 - height, 4)}" fill="${INK}"/>`;

/** The mouth of the pipe that the stones come from. */
export const pipe = (x: number, y: number, size: number) =>
  `<path d="${rect(x - 20, y - size * 0.42, size + 20, size * 0.84, 6)}" fill="${INK}"/>` +
  shaded(rect(x - 20, y - size * 0.38, size + 10, size * 0.76, 6), CURTAIN.base, {
    rim: 4,
    shadow: [0, -size * 0.24],
    glint: [0, 5],
  }) +
  shaded(rect(x + size - 22, y - size * 0.5, 28, size, 9), GOLD.base, { rim: 4, shadow: [-6, -8], glint: [4, 4] });
