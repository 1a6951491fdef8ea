// Poses are sampled ahead and shared by all figures of a family; showing one is a blend of two samples.
import type { BonePoint, Figure, FigurePart } from '../assets/Figure';
import { BONE_STRIDE } from '../assets/formats';
import type { Drawable } from '../draw/Drawable';
import { ALPHA, FRAME, GREY, type QuadList } from '../draw/QuadList';
import type { Vec2 } from '../math/Vec2';
import type { TrackEntry } from './TrackEntry';

const OPACITY = 6;
const LOOK = 7;

/** The two samples before and after the entry's time, and the blend between them. */
const moment = { earlier: 0, later: 0, blend: 0 };

function seek(figure: Figure, { clip, time }: TrackEntry): Float32Array {
  const { duration, last, samples } = clip!;
  const stride = figure.rig.bones.length * BONE_STRIDE;
  const position = time < duration ? (time / duration) * last : last;
  const index = position | 0;
  moment.earlier = index * stride;
  moment.later = index < last ? moment.earlier + stride : moment.earlier;
  moment.blend = position - index;
  return samples;
}

export function pointOf(figure: Figure, entry: TrackEntry, { bone, x, y }: BonePoint, out: Vec2): Vec2 {
  const samples = seek(figure, entry);
  const from = moment.earlier + bone * BONE_STRIDE;
  const to = moment.later + bone * BONE_STRIDE;
  const fromX = samples[from] * x + samples[from + 2] * y + samples[from + 4];
  const fromY = samples[from + 1] * x + samples[from + 3] * y + samples[from + 5];
  const toX = samples[to] * x + samples[to + 2] * y + samples[to + 4];
  const toY = samples[to + 1] * x + samples[to + 3] * y + samples[to + 5];
  out.x = (fromX + (toX - fromX) * moment.blend) * figure.scale;
  out.y = (fromY + (toY - fromY) * moment.blend) * figure.scale;
  return out;
}

export function drawFigure(
  out: QuadList,
  at: number,
  skeleton: Drawable,
  figure: Figure,
  parts: readonly FigurePart[],
  entry: TrackEntry,
): void {
  const samples = seek(figure, entry);
  const { earlier, later, blend } = moment;
  const { stack } = out;
  const own = at + FRAME;
  const a = stack[at] * figure.scale;
  const b = stack[at + 1] * figure.scale;
  const c = stack[at + 2] * figure.scale;
  const d = stack[at + 3] * figure.scale;
  const x = stack[at + 4];
  const y = stack[at + 5];
  stack[own + GREY] = stack[at + GREY];
  let paintedOpacity = -1;
  let paintedAdditive = false;

  for (let i = 0; i < parts.length; i++) {
    const { bone, quads, additive } = parts[i];
    const from = earlier + bone * BONE_STRIDE;
    const to = later + bone * BONE_STRIDE;
    const opacity = samples[from + OPACITY] + (samples[to + OPACITY] - samples[from + OPACITY]) * blend;
    const look = samples[from + LOOK] | 0;
    const quad = quads[look < quads.length ? look : 0];
    if (opacity <= 0 || !quad) continue;
    const boneA = samples[from] + (samples[to] - samples[from]) * blend;
    const boneB = samples[from + 1] + (samples[to + 1] - samples[from + 1]) * blend;
    const boneC = samples[from + 2] + (samples[to + 2] - samples[from + 2]) * blend;
    const boneD = samples[from + 3] + (samples[to + 3] - samples[from + 3]) * blend;
    const boneX = samples[from + 4] + (samples[to + 4] - samples[from + 4]) * blend;
    const boneY = samples[from + 5] + (samples[to + 5] - samples[from + 5]) * blend;
    stack[own] = a * boneA + c * boneB;
    stack[own + 1] = b * boneA + d * boneB;
    stack[own + 2] = a * boneC + c * boneD;
    stack[own + 3] = b * boneC + d * boneD;
    stack[own + 4] = a * boneX + c * boneY + x;
    stack[own + 5] = b * boneX + d * boneY + y;
    if (opacity !== paintedOpacity || additive !== paintedAdditive) {
      paintedOpacity = opacity;
      paintedAdditive = additive;
      stack[own + ALPHA] = stack[at + ALPHA] * opacity;
      out.setPaint(skeleton, skeleton._tint, own, additive || skeleton.additive);
    }
    out.put(quad, own);
  }
}
