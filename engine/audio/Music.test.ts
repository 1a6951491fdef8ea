import { beforeEach, expect, test, vi } from 'vitest';
import { Sound } from '../assets/Sound';
import { audio } from './audio';
import { type PlayRequest, SILENCE } from './AudioOutput';
import { Music } from './Music';

let played: PlayRequest[];
beforeEach(() => {
  played = [];
  audio.output = {
    ...SILENCE,
    now: 100,
    play: (request) => (played.push(request), { elapsed: 0, setGain() {}, stop() {} }),
  };
});

const settle = () => new Promise(setImmediate);

test('music runs on from piece to piece and round again; the first one stands in for one that does not come', async () => {
  const takes = ['a', 'b', 'lost', 'd'].map((file) => ({ file, start: 0, length: 5 }));
  const sound = new Sound('tune', { takes }, async (file) => (file === 'lost' ? Promise.reject(new Error()) : file));
  await sound.load();
  const music = new Music(sound, { from: 27, loop: true, gain: 1, onEnded() {} });
  for (let ended = 0; ended < 3; ended++) {
    await settle();
    played[ended].onEnded();
  }
  await settle();
  music.stop();
  expect(played.map(({ buffer, at, start }) => [buffer, at, start])).toEqual([
    ['b', 100, 2],
    ['a', 103, 0],
    ['b', 108, 0],
    ['a', 113, 0],
    ['b', 118, 0],
  ]);
});

test('a piece that comes only after the last one has ended is played once, and is no end of the music', async () => {
  const takes = ['a', 'b', 'c'].map((file) => ({ file, start: 0, length: 5 }));
  let comes = () => {};
  const late = new Promise<string>((resolve) => (comes = () => resolve('b')));
  const sound = new Sound('tune', { takes }, async (file) => (file === 'b' ? late : file));
  await sound.load();
  const onEnded = vi.fn();
  new Music(sound, { from: 0, loop: false, gain: 1, onEnded });
  await settle();
  played[0].onEnded();
  expect(onEnded).not.toHaveBeenCalled();
  comes();
  await settle();
  expect(played.map(({ buffer }) => buffer)).toEqual(['a', 'b', 'c']);
  played[1].onEnded();
  played[2].onEnded();
  expect(onEnded).toHaveBeenCalledOnce();
});
