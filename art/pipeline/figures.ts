// Rigs and figures, from the drawings' space (y down) into the engine's files (y up).
import type { ClipData, FigureData, RigData } from '../../engine/assets/formats';
import { solve } from '../core/bones';
import type { Clip, Figure, Rig } from '../core/content';

const POSES_PER_SECOND = 30;

const rounded = (value: number, steps: number) => Math.round(value * steps) / steps + 0;

function sampleClip(rig: Rig, name: string, clip: Clip): ClipData {
  const { seconds, rate = POSES_PER_SECOND, events } = clip;
  const steps = Math.max(1, Math.round(seconds * rate));
  const samples: number[] = [];
  for (let step = 0; step <= steps; step++) {
    for (const { matrix, opacity, look } of Object.values(solve(rig.bones, clip.pose(step / steps)))) {
      const [a, b, c, d, x, y] = matrix;
      samples.push(...[a, -b, -c, d].map((value) => rounded(value, 1000)), rounded(x, 10), rounded(-y, 10));
      samples.push(rounded(Math.max(0, Math.min(1, opacity)), 100), Math.floor(look));
    }
  }
  if (!(seconds > 0 && seconds < Infinity) || !samples.every(Number.isFinite)) {
    throw new Error(`The clip "${name}" of the rig "${rig.name}" has no length, or a pose that is not a number`);
  }
  return {
    duration: seconds,
    samples,
    events: events?.map((event) => ({ time: event.at * seconds, name: event.name })),
  };
}

export function sampleRig(rig: Rig): RigData {
  const clips = Object.entries(rig.clips).map(([name, clip]) => [name, sampleClip(rig, name, clip)]);
  return { bones: Object.keys(rig.bones), clips: Object.fromEntries(clips) };
}

export const picturesOf = (figure: Figure) =>
  Object.values(figure.skins).flatMap((parts) =>
    parts.flatMap((part) => part.pictures.filter((name) => name !== null)),
  );

const mapValues = <From, To>(record: Record<string, From>, change: (value: From, key: string) => To) =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, change(value, key)]));

export function describeFigure({ rig, animations, skins, points, scale }: Figure): FigureData {
  return {
    animations: animations ?? mapValues(rig.clips, (_, name) => name),
    skins: mapValues(skins, (parts) => parts.map((part) => (part.y ? { ...part, y: -part.y } : part))),
    points: points && mapValues(points, ([bone, x, y]): [string, number, number] => [bone, x, 0 - y]),
    scale,
  };
}
