import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { content } from '../assets/content';
import { Sound } from '../assets/Sound';
import { audio } from './audio';
import { type PlayRequest, SILENCE } from './AudioOutput';
import { playSound } from './Playing';

afterEach(() => void vi.restoreAllMocks());

test.each(['ended by itself', 'stopped'])('a sound that was %s lets go of its playback', (how) => {
  const sound = new Sound('hit', { takes: [{ file: 'hit.mp3', start: 0, length: 1 }] }, () => Promise.resolve({}));
  sound.buffers = [{}];
  vi.spyOn(content, 'sound').mockReturnValue(sound);
  const playback = { elapsed: 0.5, setGain: vi.fn(), stop: vi.fn() };
  const play = vi.fn((_request: PlayRequest) => playback);
  audio.output = { ...SILENCE, isAwake: true, play };

  const playing = playSound('hit' as never);
  playing.volume = 0.5;
  if (how === 'stopped') playing.stop();
  else play.mock.lastCall![0].onEnded();
  playing.volume = 0.2;
  expect([playing.isOver, playing.position, playback.setGain.mock.calls]).toEqual([true, 0, [[0.5]]]);
});

test('a sound that is never decoded still ends', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const sound = new Sound(
    'hit',
    { takes: [{ file: 'hit.mp3', start: 0, length: 1 }], plan: {} as never },
    () => new Promise(() => {}),
  );
  vi.spyOn(content, 'sound').mockReturnValue(sound);
  audio.output = { ...SILENCE, isAwake: true };
  const onEnded = vi.fn();
  playSound('hit' as never, { onEnded });
  await vi.advanceTimersByTimeAsync(2000);
  expect(onEnded).toHaveBeenCalledOnce();
});
