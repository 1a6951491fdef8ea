import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { audio, AudioEvent, AudioSource, content } from '#engine';
import { headless } from '#engine/testing/headless';
import { settle } from '../../../testing/settle';
import { AdEvent } from '../ads/AdProxy';
import { EventManager } from '../core/EventManager';
import { basicsProxy } from '../save/basicsProxy';
import { AppBase, rootNode } from '../ui/AppBase';
import { AudioManager } from './AudioManager';

let sound: AudioManager;
let started: string[];

beforeEach(async () => {
  await headless({ game: 'data/sub4' });
  AppBase.init();
  basicsProxy.init({ bgm_volume: 1, effect_volume: 1 });
  sound = new AudioManager();
  started = [];
  audio.on(AudioEvent.REQUESTED, (name: string) => started.push(name));
});

afterEach(() => {
  audio.offAll();
  EventManager.instance.offAll();
  vi.restoreAllMocks();
});

it('takes the first free slot, and leaves one channel to the music', async () => {
  const slots = Array.from({ length: audio.maxChannels }, () => sound.playEffect({ clip: 'btn' }));
  expect([slots[0], slots[1], slots.at(-2), slots.at(-1)]).toEqual([0, 1, audio.maxChannels - 2, -1]);
  sound.stopEffect(5);
  expect(sound.playEffect({ clip: 'btn' })).toBe(5);
  await settle();
  expect(sound.playEffect({ clip: 'btn' })).toBe(0);
});

it('takes no slot with the effects off, and frees that of a missing sound', () => {
  expect([sound.playEffect({ path: 'no such sound' }), sound.playEffect({ clip: 'glide', loop: true })]).toEqual([
    0, 0,
  ]);
  sound.setVolume(0);
  expect([sound.isEffectPlaying(0), sound.playEffect({ clip: 'btn' }), basicsProxy.bgmVolume]).toEqual([false, -1, 0]);
});

it('never starts an effect that was stopped while it loaded, even when its slot is in use again', async () => {
  const first = sound.playEffect({ url: '/late.mp3' });
  sound.stopEffect(first);
  const second = sound.playEffect({ url: '/wanted.mp3' });
  sound.pauseEffect(second);
  await settle();
  expect([second, started]).toEqual([first, []]);
  sound.resumeEffect(second);
  expect(started).toEqual(['/wanted.mp3']);
});

it('plays the music that was asked for last, however the loads end, and keeps it when another fails', async () => {
  const load = content.loadSound.bind(content);
  vi.spyOn(content, 'loadSound').mockImplementationOnce((name) => settle().then(() => load(name)));
  await Promise.all([sound.playBgm({ clip: 'BGM' }), sound.playBgm({ clip: 'BGM2' })]);
  await expect(sound.playBgm({ path: 'no such music' })).rejects.toThrow();
  expect([started, sound.isBgmPlaying()]).toEqual([['BGM2'], true]);
});

it('keeps the music silent for a player whose saved volume came in after the first click', async () => {
  basicsProxy.init({ bgm_volume: 0 });
  await sound.playBgm({ clip: 'BGM' });
  expect(rootNode.getComponents(AudioSource).find((source) => source.playing)?.volume).toBe(0);
});

it.each([true, false])('after a video plays the music only if it played before: %s', async (wasPlaying) => {
  await sound.playBgm({ clip: 'BGM' });
  if (!wasPlaying) sound.stopBgm();
  EventManager.instance.emit(AdEvent.RV_START);
  sound.pauseBgm();
  EventManager.instance.emit(AdEvent.RV_END);
  EventManager.instance.emit(AdEvent.RV_END);
  expect([sound.isBgmPlaying(), started.length]).toEqual([wasPlaying, wasPlaying ? 2 : 1]);
});
