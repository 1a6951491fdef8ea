import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { settle } from '../../../testing/settle';
import { QoConfig } from '../config/QoConfig';
import type { ErrorRecord } from '../core/CustomError';
import { EventManager } from '../core/EventManager';
import type { FullScreenAd, VideoCloseRecord } from '../host/AdApi';
import { qo } from '../host/qo';
import { loginProxy } from '../net/loginProxy';
import type { AdReport } from '../report/ReportInterface';
import { basicsProxy } from '../save/basicsProxy';
import { AdManager, HOST_ANSWERS_WITHIN } from './AdManager';
import { AdEvent } from './AdProxy';

/** A platform ad that closes when the test says so. */
class SlowAd implements FullScreenAd {
  load: FullScreenAd['load'] = () => Promise.resolve();
  show: FullScreenAd['show'] = () => Promise.resolve();
  close!: (record?: VideoCloseRecord) => void;
  onLoad(): void {}
  onError(): void {}
  onClose(listener: (record?: VideoCloseRecord) => void): void {
    this.close = listener;
  }
}

const REQUEST = { name: '结算翻倍', pos: 3 };
const throwError = () => {
  throw new Error('The SDK is not ready');
};
let ads: AdManager;
let video: SlowAd;
let heard: string[];

beforeEach(() => {
  ads = new AdManager();
  video = new SlowAd();
  heard = [];
  QoConfig.ad = { open: true, rewardedVideoIds: ['unit'] };
  loginProxy.init({ ad_total: 0, isTest: false });
  basicsProxy.init({ rv_3: 0 });
  vi.spyOn(qo, 'createRewardedVideoAd').mockImplementation(() => video);
  vi.spyOn(qo, 'onEvent').mockImplementation((_, report) => {
    const { type, errMsg } = report as AdReport;
    heard.push(errMsg ? `${type} ${errMsg}` : type);
  });
  for (const event of [AdEvent.RV_START, AdEvent.RV_END, AdEvent.RV_WATCHED])
    EventManager.instance.on(event, () => heard.push(event));
});

afterEach(() => {
  vi.restoreAllMocks();
  EventManager.instance.offAll();
});

it.each([
  [{ isEnded: true }, 1],
  [{ isEnded: false, count: '2' }, 2],
  [{ isEnded: false }, 0],
])('credits the close %j as %i, once, however often the platform repeats it', async (record, count) => {
  const outcome = ads.showRewardedVideoAd(REQUEST).catch((error: unknown) => error);
  expect(heard).toEqual(['AD_RV_START', 'load_start']);
  await settle();
  video.close(record);
  video.close(record);
  expect(await outcome).toEqual(
    count ? { ecpm: 0, token: '', count } : { errCode: -1, errMsg: '看完视频，才能获取奖励' },
  );
  const watched = count ? ['AD_RV_WATCHED'] : [];
  expect(heard).toEqual(['AD_RV_START', 'load_start', 'load', 'play', 'AD_RV_END', 'end', ...watched]);
  expect([loginProxy.adSum, basicsProxy.getRewardAdNum(3)]).toEqual([count, count]);
});

it('refuses a second request and lets the first go on', async () => {
  const first = ads.showRewardedVideoAd(REQUEST);
  await expect(ads.showRewardedVideoAd(REQUEST)).rejects.toMatchObject({ errMsg: '视频正在加载中...' });
  expect(ads.isRewardedVideoAdShowing).toBe(true);
  await settle();
  video.close({ isEnded: true });
  await expect(first).resolves.toMatchObject({ count: 1 });
});

it.each<[string, () => unknown, string[]]>([
  ['视频出了小差，请稍后再来体验吧~', () => (QoConfig.ad = { open: true }), []],
  ['视频出了小差，请稍后再试', () => vi.spyOn(qo, 'createRewardedVideoAd').mockReturnValue(null), []],
  ['视频出了小差，请稍后再试', () => vi.spyOn(qo, 'createRewardedVideoAd').mockImplementation(throwError), []],
  ['视频加载失败，请稍后再试', () => (video.load = () => Promise.reject()), ['load_start', 'load 未知错误']],
  [
    '无广告',
    () => (video.show = () => Promise.reject({ errCode: 4, errMsg: '无广告' })),
    ['load_start', 'load', 'play 4_无广告'],
  ],
])('resumes the game after the refusal %s', async (errMsg, arrange, stages) => {
  arrange();
  await expect(ads.showRewardedVideoAd(REQUEST)).rejects.toMatchObject({ errMsg });
  expect(heard).toEqual(['AD_RV_START', ...stages, 'AD_RV_END']);
  expect(ads.isRewardedVideoAdShowing).toBe(false);
});

describe('a host that does not answer', () => {
  const never = () => new Promise<void>(() => {});
  const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
  let outcome: unknown;

  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['setTimeout'] });
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    outcome = 'open';
  });
  afterEach(() => void vi.useRealTimers());

  const watch = () =>
    ads.showRewardedVideoAd(REQUEST).then(
      ({ count }) => (outcome = count),
      (error: ErrorRecord) => (outcome = error.errMsg),
    );

  it('is given up after a while, and an ad that loads later is not shown', async () => {
    let loaded = () => {};
    video.load = () => new Promise<void>((resolve) => (loaded = resolve));
    const show = vi.spyOn(video, 'show');
    void watch();
    await pass(HOST_ANSWERS_WITHIN);
    expect([outcome, ads.isRewardedVideoAdShowing]).toEqual(['视频加载失败，请稍后再试', false]);
    loaded();
    await pass(0);
    expect(show).not.toHaveBeenCalled();
  });

  it.each([
    ['that the video is up', never],
    ['that the video has ended', () => {}],
  ])('%s: only a touch on the game, which no video covers then, ends the wait', async (_, show) => {
    video.show = show;
    void watch();
    await pass(0);
    ads.noteTouch();
    await pass(300_000);
    expect(outcome).toBe('open');
    ads.noteTouch();
    await pass(HOST_ANSWERS_WITHIN);
    expect([outcome, ads.isRewardedVideoAdShowing]).toEqual(['视频展示失败，请稍后再试', false]);
  });

  it('but reports the end soon after the touch that closed the video still pays', async () => {
    void watch();
    await pass(300_000);
    ads.noteTouch();
    await pass(HOST_ANSWERS_WITHIN / 2);
    video.close({ isEnded: true });
    await pass(HOST_ANSWERS_WITHIN);
    expect(outcome).toBe(1);
  });
});

it('does not pause for a request without a position', async () => {
  await expect(ads.showRewardedVideoAd({ name: '', pos: 0 })).rejects.toMatchObject({
    errMsg: 'pos和position不能同时为空',
  });
  expect(heard).toEqual([]);
});

it('rewards a tester without a video and counts none', async () => {
  loginProxy.init({ isTest: true });
  expect(await ads.showRewardedVideoAd(REQUEST)).toEqual({ ecpm: 0, token: '' });
  expect([heard, loginProxy.adSum]).toEqual([['AD_RV_START', 'AD_RV_END', 'AD_RV_WATCHED'], 0]);
});

it('keeps the game paused until both a video and an interstitial have closed', async () => {
  const interstitial = new SlowAd();
  QoConfig.ad!.interstitialIds = ['between'];
  vi.spyOn(qo, 'createInterstitialAd').mockReturnValue(interstitial);
  const both = Promise.all([ads.showInterstitialAd({ name: '' }), ads.showRewardedVideoAd(REQUEST)]);
  await settle();
  video.close({ isEnded: true });
  interstitial.close();
  await both;
  const events = heard.filter((name) => name?.startsWith('AD_'));
  expect(events).toEqual(['AD_RV_START', 'AD_RV_START', 'AD_RV_END', 'AD_RV_WATCHED']);
});
