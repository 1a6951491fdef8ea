import { expect, test } from 'vitest';
import { Sound } from '../assets/Sound';
import { audio } from './audio';
import { type PlayRequest, SILENCE } from './AudioOutput';
import { Music } from './Music';

test('music runs on from piece to piece and round again; the first one stands in for one that does not come', async () => {
  const played: PlayRequest[] = [];
  audio.output = {
    ...SILENCE,
    now: 100,
    play: (request) => (played.push(request), { elapsed: 0, setGain() {}, stop() {} }),
  };
  const takes = ['a', 'b', 'lost', 'd'].map((file) => ({ file, start: 0, length: 5 }));
  const sound = new Sound('tune', { takes }, async (file) => (file === 'lost' ? Promise.reject(new Error()) : file));
  await sound.load();
  const music = new Music(sound, { from: 27, loop: true, gain: 1, onEnded() {} });
  for (let ended = 0; ended < 3; ended++) {
    await new Promise(setImmediate);
    played[ended].onEnded();
  }
  await new Promise(setImmediate);
  music.stop();
  expect(played.map(({ buffer, at, start }) => [buffer, at, start])).toEqual([
    ['b', 100, 2],
    ['a', 103, 0],
    ['b', 108, 0],
    ['a', 113, 0],
    ['b', 118, 0],
  ]);
});
