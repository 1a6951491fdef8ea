// Bone hierarchies, and where a pose puts each bone.

/** Each bone with its joint as seen from its parent's joint. Parents stand before their children. */
export type Bones<Bone extends string = string> = Record<Bone, readonly [parent: string | null, x: number, y: number]>;

/** A bone's offset from its rest pose: shifted, then turned, then scaled. */
export interface BonePose {
  x?: number;
  y?: number;
  /** Degrees, clockwise. */
  turn?: number;
  scale?: number;
  scaleX?: number;
  scaleY?: number;
  /** 0 to 1, handed down to the bone's children. */
  opacity?: number;
  /** Which of a part's pictures is shown. Children don't inherit it. */
  look?: number;
}

/** A bare number is a rotation; bones that are left out stay in their rest pose. */
export type Pose<Bone extends string = string> = { [Name in Bone]?: BonePose | number };

export type Matrix = [a: number, b: number, c: number, d: number, x: number, y: number];

export interface PlacedBone {
  matrix: Matrix;
  opacity: number;
  look: number;
}

export const bonePose = (pose: BonePose | number = {}): BonePose => (typeof pose === 'number' ? { turn: pose } : pose);

export const shift = (pose: BonePose, x = 0, y = 0): BonePose => ({
  ...pose,
  x: x + (pose.x ?? 0),
  y: y + (pose.y ?? 0),
});

export const apply = ([a, b, c, d, e, f]: Matrix, x: number, y: number): [number, number] => [
  a * x + c * y + e,
  b * x + d * y + f,
];

const within = (parent: Matrix, [a, b, c, d, x, y]: Matrix): Matrix => [
  parent[0] * a + parent[2] * b,
  parent[1] * a + parent[3] * b,
  parent[0] * c + parent[2] * d,
  parent[1] * c + parent[3] * d,
  ...apply(parent, x, y),
];

/** Computes every bone's transform in the figure's space. */
export function solve<Bone extends string>(bones: Bones<Bone>, pose: Pose<NoInfer<Bone>>): Record<Bone, PlacedBone> {
  const placed: Record<string, PlacedBone> = {};
  for (const name of Object.keys(bones) as Bone[]) {
    const [parentName, restX, restY] = bones[name];
    const { x = 0, y = 0, turn = 0, scale = 1, scaleX = 1, scaleY = 1, opacity = 1, look = 0 } = bonePose(pose[name]);
    const cos = Math.cos((turn * Math.PI) / 180) * scale;
    const sin = Math.sin((turn * Math.PI) / 180) * scale;
    const matrix: Matrix = [cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, restX + x, restY + y];
    if (parentName === null) {
      placed[name] = { matrix, opacity, look };
      continue;
    }
    const parent = placed[parentName];
    if (!parent) throw new Error(`The bone "${name}" stands before its parent "${parentName}"`);
    placed[name] = { matrix: within(parent.matrix, matrix), opacity: parent.opacity * opacity, look };
  }
  return placed;
}
