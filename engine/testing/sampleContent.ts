import { content } from '../assets/content';
import type { FigureFile, Manifest, RigData } from '../assets/formats';
import { figureNamed, pictureNamed, soundNamed } from '../assets/names';

export const BALL = pictureNamed('toys/ball');
/** Its bone "hand" goes from 0,0 to 100,0 in every animation; "strike" has two events. */
export const DOLL = figureNamed('toys/doll');
export const TUNE = soundNamed('tune');

const reach = [0, 100].flatMap((x) => [1, 0, 0, 1, x, 0, 1, 0]);
const events = [0.25, 0.75].map((time) => ({ time, name: `blow at ${time}` }));
const files: Record<string, Manifest | FigureFile | RigData> = {
  'manifest.json': {
    atlases: {
      toys: {
        pages: [{ width: 64, height: 64, files: ['toys', 'toys'] }],
        pictures: { ball: [0, 0, 0, 32, 32, 0, 0, 32, 32, 16, 16], trimmed: [0, 32, 0, 10, 20, 5, 10, 40, 40, 20, 20] },
        figures: 'figures',
      },
    },
    figures: { [DOLL]: 'toys' },
    rigs: { [DOLL]: 'rig' },
    sounds: { [TUNE]: { takes: [{ file: 'tune', start: 0, length: 60 }] } },
  },
  figures: {
    figures: {
      [DOLL]: {
        animations: { walk: 'half', strike: 'whole' },
        skins: { default: [{ bone: 'hand', pictures: [BALL] }], bare: [] },
      },
    },
  },
  rig: {
    bones: ['hand'],
    clips: { half: { duration: 0.5, samples: reach }, whole: { duration: 1, samples: reach, events } },
  },
};

/** A tiny content for the engine's own tests. While `network.down` is true every read fails. */
export async function openSampleContent(): Promise<{ down: boolean }> {
  const network = { down: false };
  const answer = <T>(value: T) => (network.down ? Promise.reject(new Error('no network')) : Promise.resolve(value));
  await content.open('manifest.json', {
    readJson: <T>(file: string) => answer(files[file] as T),
    readBytes: () => answer(new ArrayBuffer(0)),
    readTexture: () => answer({ width: 64, height: 64, dispose() {} }),
  });
  return network;
}
