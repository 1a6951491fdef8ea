import { BONE_STRIDE, type ClipData, type FigureData, type RigData } from '../../engine/assets/formats';
import type { Library, Stamp } from './Library';

/** A figure drawn on a canvas, with its origin at 0,0 and y down. */
export class Puppet {
  private constructor(
    private readonly library: Library,
    readonly data: FigureData,
    private readonly rig: RigData,
    private readonly stamps: Map<string, Stamp>,
  ) {}

  static async load(library: Library, name: string): Promise<Puppet> {
    const { data, rig } = await library.figure(name);
    const names = Object.values(data.skins).flatMap((parts) =>
      parts.flatMap((part) => part.pictures.filter((one) => one !== null)),
    );
    const stamps = await Promise.all(names.map(async (picture) => [picture, await library.stamp(picture)] as const));
    return new Puppet(library, data, rig, new Map(stamps));
  }

  clip(animation: string): ClipData {
    return this.rig.clips[this.data.animations[animation]];
  }

  /** `t` runs from 0 to 1. */
  draw(context: CanvasRenderingContext2D, animation: string, skin: string, t: number): void {
    for (const { picture, matrix, opacity, additive } of this.parts(animation, skin, t)) {
      context.save();
      context.setTransform(context.getTransform().multiply(matrix));
      context.globalAlpha = opacity;
      if (additive) context.globalCompositeOperation = 'lighter';
      this.stamps.get(picture)!(context);
      context.restore();
    }
  }

  /** The room that an animation needs. */
  bounds(animation: string, skin: string): DOMRect {
    const corners = [new DOMPoint(-8, -8), new DOMPoint(8, 8)];
    for (let step = 0; step <= 12; step++) {
      for (const { picture, matrix } of this.parts(animation, skin, step / 12)) {
        const { left, top, width, height } = this.library.picture(picture).shown;
        for (const x of [left, left + width])
          for (const y of [top, top + height]) corners.push(matrix.transformPoint({ x, y }));
      }
    }
    const [xs, ys] = [corners.map(({ x }) => x), corners.map(({ y }) => y)];
    const [left, top] = [Math.min(...xs), Math.min(...ys)];
    return new DOMRect(left, top, Math.max(...xs) - left, Math.max(...ys) - top);
  }

  private *parts(animation: string, skin: string, t: number) {
    const { samples } = this.clip(animation);
    const poseSize = this.rig.bones.length * BONE_STRIDE;
    const position = t * (samples.length / poseSize - 1);
    for (const { bone, pictures, x = 0, y = 0, scale = 1, additive } of this.data.skins[skin]) {
      const at = Math.floor(position) * poseSize + this.rig.bones.indexOf(bone) * BONE_STRIDE;
      const [a, b, c, d, e, f, opacity] = samples
        .slice(at, at + BONE_STRIDE)
        .map((value, i) => value + ((samples[at + poseSize + i] ?? value) - value) * (position % 1));
      const look = samples[at + BONE_STRIDE - 1];
      const picture = pictures[look < pictures.length ? look : 0];
      if (!picture || !opacity) continue;
      const matrix = new DOMMatrix().scale(this.data.scale ?? 1).multiply(new DOMMatrix([a, -b, -c, d, e, -f]));
      yield { picture, matrix: matrix.translate(x, -y).scale(scale), opacity, additive };
    }
  }
}
