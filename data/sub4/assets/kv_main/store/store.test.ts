import { afterEach, beforeAll, describe, expect, test, vi } from 'vitest';
import { onDay, setClock } from '../../../testing/gameClock';
import { holdNextVideo, type HomeVisit, saved, toastText, visitHome } from '../../../testing/homeVisit';
import { shown, texts } from '../../../testing/screen';
import { DailyTaskType, GameConfig } from '../../QoC/GameConfig';
import { giftPrice, TIME_SHOP_WAYS } from '../../QoC/gifts/timeShop';
import type { GameRecord } from '../../QoC/record/GameRecord';
import { FuncType, userData, UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { qo } from '../../QoLibs/host/qo';
import { ReportUtil } from '../../QoLibs/report/ReportUtil';

const OFFERS = [
  { type: 2, conditionNum: 0, rewardNum: 30, icon: 1, time: 4 * 3600 },
  { type: 1, conditionNum: 0, rewardNum: 50, icon: 2, time: 0 },
  { type: 1, conditionNum: 2, rewardNum: 100, icon: 3, time: 0 },
];

let visit: HomeVisit;
let videoTasks = 0;

beforeAll(async () => {
  await visitHome({});
  Object.assign(GameConfig, { store: OFFERS });
  EventManager.instance.on(UserEvent.DAILY_TASK, (type) => (videoTasks += Number(type === DailyTaskType.VIDEO)));
});
afterEach(() => void vi.restoreAllMocks());

async function openStore(record: Partial<GameRecord>, time = onDay(10)): Promise<void> {
  visit = await visitHome({ funcOpen: FuncType.STORE, era: 3, ...record }, time);
  videoTasks = 0;
  await visit.tap('store');
}

const wait = (seconds: number) => visit.war.stage.run(seconds);

describe('the diamond offers', () => {
  test('the free gift pays once, counts down, and is due again with its bubble', async () => {
    await openStore({});
    expect([shown('rewardTip'), shown('store/redDot')]).not.toContain(undefined);
    await visit.doubleTap('offer0/btnBuy');
    expect([saved().diamond, texts('dmLayout'), toastText()]).toEqual([30, ['30'], '未到领取时间']);
    expect([shown('rewardTip'), shown('store/redDot')]).toEqual([undefined, undefined]);

    setClock(saved().storeFreeDiamondTime - 3_723_900);
    await visit.tap('battle', 'store');
    expect(texts('offer0/btnBuy')).toEqual(['01:02:03']);
    setClock(saved().storeFreeDiamondTime);
    await wait(1.1);
    expect([texts('offer0/btnBuy'), shown('store/redDot')?.active]).toEqual([['领 取'], true]);
    await visit.tap('offer0/btnBuy');
    expect([saved().diamond, videoTasks]).toEqual([60, 0]);
  });

  test.each([
    ['a clock set back lengthens its wait', onDay(11, 13), /^2[45]:/],
    ['a clock that was far ahead costs one wait at most', onDay(400), /^0[34]:/],
  ])('%s', async (_, storeFreeDiamondTime, left) => {
    await openStore({ storeFreeDiamondTime });
    await visit.tap('offer0/btnBuy');
    expect([saved().diamond, texts('offer0/btnBuy')[0]]).toEqual([0, expect.stringMatching(left)]);
  });

  test('the limited videos run out, the others do not, and midnight brings them back on the open page', async () => {
    await openStore({});
    await visit.tap('offer1/btnBuy', 'offer1/btnBuy', 'offer1/btnBuy', 'offer2/btnBuy');
    expect([texts('offer1'), texts('offer2')]).toEqual([['50'], ['100', '剩余1次']]);
    await visit.tap('offer2/btnBuy', 'offer2/btnBuy');
    expect([saved().diamond, videoTasks, toastText()]).toEqual([350, 5, '视频次数不足']);
    setClock(onDay(11, 0));
    await wait(1.1);
    expect(texts('offer2')).toContain('剩余2次');
  });
});

describe('the time shop', () => {
  const [SHARE, VIDEO, PAID] = (['share', 'video', 'diamond'] as const).map((way) => TIME_SHOP_WAYS.indexOf(way));
  /** Today's list: cards 1 to 6, three copies each. */
  const stocked = (lastByTime = 0) => ({
    storeRefTime: onDay(10, 8),
    storeTimeGifts: TIME_SHOP_WAYS.map((_, index) => ({ ids: index + 1, num: 3, lastByTime })),
  });
  const taken = () => saved().storeTimeGifts.filter((gift) => gift.lastByTime > 0).length;

  test.each([
    [1, 2, false],
    [1, 3, true],
    [2, 1, true],
  ])('in universe %d, era %d it is open: %s', async (timeline, era, open) => {
    await openStore({ timeline, era });
    expect([!!shown('gift5'), !shown('shopLock'), saved().storeTimeGifts.length]).toEqual([open, open, open ? 6 : 0]);
  });

  test.each([
    ['a share', SHARE, 1, ['share']],
    ['a video', VIDEO, 1, ['video']],
    ['diamonds', PAID, 3, []],
  ])('a gift for %s is given once, and saved before its reveal', async (_, index, cells, words) => {
    const diamond = index === PAID ? giftPrice(stocked().storeTimeGifts[index]) : 0;
    await openStore({ ...stocked(), diamond });
    await visit.doubleTap(`gift${index}`);
    const has = { cards: { [index + 1]: 2 }, diamond: 0 };
    expect(saved()).toMatchObject(has);
    expect(userData).toMatchObject(has);
    expect([userData.TAG_REF_CARDIDS.length, new Set(visit.war.hostWords)]).toEqual([cells, new Set(words)]);

    await visit.tap('DrawCardPopup', `gift${index}`);
    expect([texts(`gift${index}`), toastText(), saved().cards]).toEqual([['已领取'], '今日已领取', has.cards]);
  });

  test('too few diamonds, a failed share and videos closed early change nothing', async () => {
    await openStore({ ...stocked(), diamond: giftPrice(stocked().storeTimeGifts[PAID]) - 1 });
    const before = saved();
    await visit.tap(`gift${PAID}`);
    expect(toastText()).toBe('钻石不足');
    vi.spyOn(qo, 'shareAppMessage').mockImplementation((card) => card.fail?.({ errMsg: 'cancel' }));
    await visit.tap(`gift${SHARE}`);
    expect(toastText()).toBe('分享失败');
    for (const offer of [`gift${VIDEO}`, 'offer2/btnBuy']) {
      const video = holdNextVideo();
      await visit.tap(offer);
      video.closedEarly();
      await wait(0.1);
    }
    expect([toastText(), saved(), videoTasks]).toEqual(['看完视频，才能获取奖励', before, 0]);
  });

  test("midnight renews the open page; a video that runs across it pays the chosen card and spares the new day's gift", async () => {
    await openStore(stocked(), onDay(10, 23, 59, 55));
    expect(texts('lbTime')).toEqual(['刷新时间:00:00:03']);
    const video = holdNextVideo();
    await visit.tap(`gift${VIDEO}`);
    await visit.war.stage.until(() => texts('lbTime')[0] === '刷新中...', 5);
    await wait(1.1);
    expect(texts('lbTime')[0]).toMatch(/^刷新时间:23:59:5/);
    video.watched();
    await wait(0.1);
    expect([saved().cards, taken()]).toEqual([{ [VIDEO + 1]: 2 }, 0]);
  });

  test.each([
    ['later that day', [onDay(10, 20)], 6],
    ['on the next day', [onDay(11, 0)], 0],
    ['with the clock set back a day', [onDay(9)], 6],
    ['with the clock set back a year', [onDay(-355)], 6],
    ['a day after that', [onDay(-355), onDay(-354)], 0],
  ])('a shop that was bought empty is refilled only by a later day: %s', async (_, times, count) => {
    await openStore(stocked(onDay(10, 9)), times[0]);
    for (const time of times.slice(1)) await openStore(saved(), time);
    expect([taken(), texts('timeShop').filter((text) => text === '已领取').length]).toEqual([count, count]);
  });

  test('a list of five is made anew, and without a list there is nothing to tap', async () => {
    const five = { ...stocked(), storeTimeGifts: stocked().storeTimeGifts.slice(1) };
    await openStore(five);
    expect(saved().storeTimeGifts).toHaveLength(6);
    vi.spyOn(console, 'error').mockImplementation(() => {});
    vi.spyOn(GameConfig, 'getQualityCard').mockReturnValue([]);
    await openStore(five);
    expect([shown('gift0'), texts('lbTime')]).toEqual([undefined, ['刷新中...']]);
  });
});

test("the page's first showing reports the end of loading, once", async () => {
  const report = vi.spyOn(ReportUtil, 'loadComplete');
  userData.reportLoadComplete = true;
  await openStore({});
  await visit.tap('battle', 'store');
  expect(report.mock.calls).toEqual([[{ duration: expect.any(Number), custom: true }]]);
});
