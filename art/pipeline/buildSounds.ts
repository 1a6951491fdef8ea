// Sounds become MP3, which every web view plays. The takes of one effect share a file.
import { setImmediate as nextTurn } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { createMp3Encoder } from 'wasm-media-encoders';
import type { Manifest, SoundData } from '../../engine/assets/formats';
import { perform } from '../sound/music/perform';
import { PLANS } from '../sound/plans';
import { renderTakes, type Effect, type Sounds } from '../sound/render';
import { mix, RATE, type Layer, type Signal } from '../sound/synth/dsp';
import type { Progress } from './Progress';
import { queue } from './queue';
import { sourceStamp } from './sourceStamp';
import type { Store } from './Store';

/**
 * A decoded file starts late by the encoder's delay and, unless the decoder drops it, by its own.
 * Takes are timed for the early case and made long enough for the late one, so no decoder loses an attack.
 */
const ENCODER_DELAY = 576 / RATE;
const DECODER_DELAY = 529 / RATE;
/** Silence between takes: MP3 smears a sound over its neighbouring frames. */
const GAP = 0.08;
/** A loop is written with this much of its end before it and of its start behind it: any delay then cancels out. */
const OVERLAP = 0.25;
/** Music is cut into pieces of about this length, since a page stands still while a long file is decoded. */
const PIECE = 5;
/** Two pieces overlap for this long, the one fading into the other. */
const CROSSFADE = 0.01;
/** Silence before each piece, so that no decoder's delay can cut it. As all have it, they still meet. */
const LEAD = 0.05;

const KILOBITS = 64;

type Write = (signal: Signal) => string;

const rounded = (seconds: number) => Math.round(seconds * 1e6) / 1e6;

function looped(signal: Signal, write: Write): SoundData {
  const length = signal.length / RATE;
  const overlap = OVERLAP * RATE;
  const file = write(
    mix([signal.subarray(-overlap)], [signal, 1, OVERLAP], [signal.subarray(0, overlap), 1, OVERLAP + length]),
  );
  const start = OVERLAP + ENCODER_DELAY;
  return {
    takes: [{ file, start: rounded(start), length: rounded(length) }],
    loop: [rounded(start), rounded(start + length)],
  };
}

function inPieces(music: Signal, write: Write): SoundData {
  const fade = CROSSFADE * RATE;
  const size = Math.ceil(music.length / Math.round(music.length / RATE / PIECE));
  const cut = (first: number): SoundData['takes'][number] => {
    const length = Math.min(size, music.length - first);
    const piece = Float32Array.from({ length: length + fade }, (_, i) => {
      const loudness = Math.min(1, i / fade, (length + fade - i) / fade);
      return loudness * music[(first + i) % music.length];
    });
    return { file: write(mix([piece, 1, LEAD])), start: 0, length: rounded(length / RATE) };
  };
  return { takes: Array.from({ length: Math.ceil(music.length / size) }, (_, index) => cut(index * size)) };
}

function inOneFile(takes: Signal[], write: Write): SoundData {
  let end = 0;
  const layers = takes.map((take): Layer => {
    const start = end;
    end += take.length / RATE + GAP;
    return [take, 1, start];
  });
  const file = write(mix(...layers));
  return {
    takes: layers.map(([take, , start = 0]) => ({
      file,
      start: rounded(start + ENCODER_DELAY),
      length: rounded(take.length / RATE + DECODER_DELAY),
    })),
  };
}

function describeEffect(effect: Effect, write: Write): SoundData {
  const takes = renderTakes(effect);
  const { loud: _, ...plan } = PLANS[effect.plan];
  return {
    ...(effect.plan === 'air' ? looped(takes[0], write) : inOneFile(takes, write)),
    plan: { name: effect.plan, ...plan },
  };
}

export async function buildSounds(
  { effects, music }: Sounds,
  store: Store,
  progress: Progress,
): Promise<Manifest['sounds']> {
  const encoder = await createMp3Encoder();
  const writer =
    ({ emit }: Store, name: string): Write =>
    (signal) => {
      encoder.configure({ channels: 1, sampleRate: RATE, outputSampleRate: RATE, bitrate: KILOBITS });
      // The encoder uses its buffer again, so the first answer must be copied.
      return emit(
        name.split('/').at(-1)!,
        'mp3',
        Buffer.concat([encoder.encode([signal]).slice(), encoder.finalize()]),
      );
    };

  // Synthesis blocks the main thread, so sounds are made one at a time: in between, the drawing threads get their work.
  const inTurn = queue(1);
  const step = (name: string, make: () => SoundData) => progress.step(name, () => inTurn(() => nextTurn().then(make)));
  const ownStamp = sourceStamp(fileURLToPath(import.meta.url));
  const built = [
    ...effects.map(async (effect) => [
      effect.name,
      await step(effect.name, () => describeEffect(effect, writer(store, effect.name))),
    ]),
    ...Object.entries(music).map(async ([name, score]) => [
      name,
      await store.cached(ownStamp + name + JSON.stringify(score), (inner) =>
        step(name, () => inPieces(perform(score), writer(inner, name))),
      ),
    ]),
  ];
  return Object.fromEntries(await Promise.all(built));
}
