// The building blocks of effects. Times are fractions of the scene's length.
import { shift } from '../../core/bones';
import type { Actor, Scene } from '../../core/choreography';
import { dice } from '../../core/dice';
import { EASE, lerp, phase, track, wave } from '../../core/keys';
import { polar } from '../../core/paths';

export const actor = (picture: string, pose: Actor['pose']): Actor => ({ picture, pose });

export const several = (count: number, make: (i: number) => Actor | Actor[]) =>
  Array.from({ length: count }, (_, i) => make(i)).flat();

/** An actor that is visible from `start` to `end`; `pose` gets the time within that span, from 0 to 1. */
export const during = (start: number, end: number, picture: string, pose: Actor['pose']) =>
  actor(picture, (t) => ({ ...pose(phase(t, start, end)), ...(t < start || t >= end ? { opacity: 0 } : {}) }));

/** The same actors, offset by x and y. */
export const shifted = (x: number, y: number, ...actors: (Actor | Actor[])[]) =>
  actors.flat().map((each) => actor(each.picture, (t) => shift(each.pose(t), x, y)));

/** A scale curve: grows at once, holds, then shrinks to nothing. Flat art does not fade well. */
export const swell = (u: number) =>
  track(u, [
    [0, 0.3],
    [0.25, 1, 'fast'],
    [1, 0, 'late'],
  ]);

export const pop = (picture: string, size: number, start = 0, end = 1) =>
  during(start, end, picture, (u) => ({ scale: size * swell(u), turn: 30 * u }));

/** An expanding ring; with `flatness` below 1 it lies on the ground. */
export const ripple = (radius: number, start = 0, end = 1, flatness = 1) =>
  during(start, end, 'ring', (u) => ({
    scale: (radius / 50) * lerp(0.3, 1, EASE.fast(u)),
    scaleY: flatness,
    opacity: 2 - 2 * u,
  }));

/** Particles that fly out from the centre and vanish. */
export const burst = (
  picture: string,
  count: number,
  reach: number,
  size: number,
  { start = 0, end = 1, flatness = 0.75 } = {},
) =>
  several(count, (i) => {
    const [x, y] = polar(reach * (i % 2 ? 0.8 : 1), (i * 360) / count + 20);
    return during(start, lerp(start, end, i % 3 ? 1 : 0.8), picture, (u) => ({
      x: x * EASE.fast(u),
      y: y * flatness * EASE.fast(u) - reach * 0.25 * u,
      scale: size * swell(u) * (i % 2 ? 0.85 : 1),
      turn: x * 0.2 * u,
    }));
  });

/** Particles that are thrown up in a fan and fall. */
export function fountain(picture: string, count: number, reach: number, size: number, start = 0, end = 1): Actor[] {
  const next = dice(count + reach);
  return several(count, (i) => {
    const [side, height, spin] = [((i + 0.5) / count) * 2 - 1, reach * (0.25 + 0.9 * next()), 400 * next() - 200];
    const bulk = size * (0.65 + 0.5 * next());
    return during(start, end, picture, (u) => ({
      x: side * reach * u,
      y: 4 * height * u * (u - 1) + 0.4 * reach * u * u,
      turn: spin * (1 + 2 * u),
      scale: bulk * (1 - phase(u, 0.8, 1)),
    }));
  });
}

/** Fire, smoke and a shock ring, of radius 90 at size 1. */
export const explosion = (size: number, start = 0, end = 1) => [
  ripple(100 * size, start, lerp(start, end, 0.55)),
  ...burst('puff', 5, 58 * size, 1.1 * size, { start, end }),
  pop('flash', 1.25 * size, start, lerp(start, end, 0.6)),
];

/** One particle of an endless stream. It is invisible at the moment its time wraps around. */
export const looping = (picture: string, lag: number, pose: Actor['pose']) =>
  actor(picture, (t) => {
    const u = (t + lag) % 1;
    return { ...pose(u), opacity: u < 0.08 || u > 0.92 ? 0 : 1 };
  });

/** A flame that flickers in place. */
export const flicker = (picture: string, x: number, y: number, size: number, lag: number) =>
  actor(picture, (t) => ({
    x,
    y,
    scale: size,
    scaleX: 1 - 0.12 * wave(t, 2, lag),
    scaleY: 1 + 0.22 * wave(t, 2, lag),
    turn: 7 * wave(t, 1, lag),
  }));

/** The usual effect: one scene, called "animation". */
export const plays = (seconds: number, ...actors: Scene['actors']) => ({ animation: { seconds, actors } });
