import { Quad } from '../draw/Quad';
import { CompoundAsset } from './Asset';
import { BONE_STRIDE, type FigureData, type PartData, type RigData } from './formats';
import type { FigureName } from './names';
import type { Picture } from './Picture';

export interface Clip {
  readonly duration: number;
  readonly samples: Float32Array;
  /** The index of the last pose. */
  readonly last: number;
  readonly events: readonly { time: number; name: string }[];
}

/** Bones and sampled motions, shared by all figures of a family. */
export class Rig {
  readonly bones: readonly string[];
  readonly clips: ReadonlyMap<string, Clip>;

  constructor({ bones, clips }: RigData) {
    this.bones = bones;
    this.clips = new Map(
      Object.entries(clips).map(([name, { duration, samples, events = [] }]) => {
        const last = samples.length / (bones.length * BONE_STRIDE) - 1;
        return [name, { duration, samples: Float32Array.from(samples), last, events }];
      }),
    );
  }
}

export interface FigurePart {
  readonly bone: number;
  /** The part's quads, indexed by the bone's `look`. */
  readonly quads: readonly (Quad | null)[];
  readonly additive: boolean;
}

export interface BonePoint {
  readonly bone: number;
  readonly x: number;
  readonly y: number;
}

/** What a skeleton shows: parts on a rig, under the figure's own animation and skin names. */
export class Figure extends CompoundAsset {
  declare readonly name: FigureName;
  readonly scale: number;
  readonly animations: ReadonlyMap<string, Clip>;
  /** The default skin stands first. */
  readonly skins: ReadonlyMap<string, readonly FigurePart[]>;
  /** The rig's bones and the figure's own points. */
  readonly points: ReadonlyMap<string, BonePoint>;

  constructor(
    name: string,
    data: FigureData,
    readonly rig: Rig,
    readonly pictures: ReadonlyMap<string, Picture>,
  ) {
    super(name, [...new Set([...pictures.values()].map((picture) => picture.atlas))]);
    this.scale = data.scale ?? 1;
    this.animations = mapOf(data.animations, (clip) => rig.clips.get(clip) ?? this.lacks(`clip "${clip}"`));
    this.skins = mapOf(data.skins, (parts) => parts.map((part) => this.partOf(part)));
    this.points = new Map([
      ...rig.bones.map((name, bone) => [name, { bone, x: 0, y: 0 }] as const),
      ...mapOf(data.points ?? {}, ([bone, x, y]) => ({ bone: this.boneIndex(bone), x, y })),
    ]);
  }

  private partOf({ bone, pictures, x = 0, y = 0, scale = 1, additive = false }: PartData): FigurePart {
    const quads = pictures.map((name) => (name ? Quad.atPivot(this.pictures.get(name)!, x, y, scale) : null));
    return { bone: this.boneIndex(bone), quads, additive };
  }

  private boneIndex(name: string): number {
    return this.rig.bones.includes(name) ? this.rig.bones.indexOf(name) : this.lacks(`bone "${name}"`);
  }

  private lacks(what: string): never {
    throw new Error(`The rig of "${this.name}" has no ${what}`);
  }
}

const mapOf = <A, B>(record: Record<string, A>, convert: (value: A) => B) =>
  new Map(Object.entries(record).map(([key, value]) => [key, convert(value)] as const));
