import { expect, test } from 'vitest';
import { Mixer } from './Mixer';

const HIT = { name: 'hit', atOnce: 3, gap: 0.05, rank: 1 };
const SIGNAL = { name: 'signal', atOnce: 1, gap: 0.5, rank: 9 };

test('a crowd keeps its gaps, grows softer and drops the newcomer until a voice has ended', () => {
  const mixer = new Mixer(23);
  const voices = [0, 0.02, 0.1, 0.2, 0.3].map((now) => mixer.ask('thud', HIT, 3, now));
  expect(voices.map((voice) => voice?.gain.toFixed(2))).toEqual(['1.00', undefined, '0.79', '0.67', undefined]);
  mixer.end(voices[0]!);
  expect(mixer.ask('thud', HIT, 3, 0.4)).not.toBeNull();
});

test('a signal takes a channel from the crowd, then replaces its own oldest, and keeps its pitch', () => {
  const mixer = new Mixer(1);
  const silenced: string[] = [];
  mixer.ask('thud', HIT, 1, 0)!.giveWay = () => silenced.push('thud');
  mixer.ask('horn', SIGNAL, 1, 1)!.giveWay = () => silenced.push('horn');
  expect(mixer.ask('thud', HIT, 1, 2)).toBeNull();
  expect(mixer.ask('bell', SIGNAL, 1, 3)).toMatchObject({ speed: 1, gain: 1, take: 0 });
  expect(silenced).toEqual(['thud', 'horn']);
});

test('every take is heard, and none twice running', () => {
  const mixer = new Mixer(23);
  const takes = Array.from({ length: 60 }, (_, now) => mixer.ask('horn', SIGNAL, 3, now)!.take);
  expect(new Set(takes)).toEqual(new Set([0, 1, 2]));
  expect(takes.join('')).not.toMatch(/(\d)\1/);
});
