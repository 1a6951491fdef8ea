import { beforeEach, expect, it, vi } from 'vitest';
import type { BasicsRecord } from './BasicsRecord';

const NOON = new Date(2024, 5, 20, 12).getTime();
const HOUR = 3_600_000;

/** Starts a run at noon with this saved base part. */
async function start(base: Partial<BasicsRecord> | null, { days = 0, copy = '' } = {}) {
  const [{ basicsProxy }, { QoHttp }, { TimeUtil }, { qo }, { EventManager }] = await Promise.all([
    import('./basicsProxy'),
    import('../net/QoHttp'),
    import('../time/TimeUtil'),
    import('../host/qo'),
    import('../core/EventManager'),
  ]);
  (await import('#engine')).game.clock = () => 1500;
  TimeUtil.updateServerTime(NOON);
  qo.setStorage({ key: 'qo_report_online', data: copy });
  const saves = vi.spyOn(QoHttp.instance, 'setBaseGameData');
  basicsProxy.regTime = NOON - days * 24 * HOUR;
  basicsProxy.init(base);
  return { basicsProxy, saves, TimeUtil, bus: EventManager.instance };
}

beforeEach(() => {
  vi.resetModules();
  Reflect.deleteProperty(globalThis, 'qo');
});

it.each([
  { when: 'today, with a larger copy', syncTime: NOON - HOUR, copy: `50_${NOON - HOUR}`, online: 52 },
  { when: "today, with yesterday's copy", syncTime: NOON - HOUR, copy: `50_${NOON - 24 * HOUR}`, online: 20 },
  { when: 'yesterday', syncTime: NOON - 24 * HOUR, copy: '', online: 0 },
  { when: 'tomorrow, by a clock since set back', syncTime: NOON + 24 * HOUR, copy: 'x', online: 0 },
])('goes on from $online seconds saved $when', async ({ syncTime, copy, online }) => {
  const { basicsProxy } = await start({ sync_time: syncTime, today_num: { online: 20 } }, { copy });
  expect(basicsProxy.getTodayNum('online')).toBe(online);
});

it('goes on counting past midnight', async () => {
  const { basicsProxy, TimeUtil } = await start({ sync_time: NOON, today_num: { sliderBar: 1 } });
  TimeUtil.updateServerTime(NOON + 13 * HOUR);
  expect(basicsProxy.getTodayNum('sliderBar')).toBe(1);
});

it("saves no second over the player's counters while the record is still on its way", async () => {
  const { basicsProxy, saves } = await start(null);
  basicsProxy.updateOnline();
  expect(saves).not.toHaveBeenCalled();
});

it.each([
  {
    days: 14,
    names: 'a,b',
    more: { rv_list: ['a', 'b', 'c'], rv_sum_14: 2, rv_list_day: Object.assign([], { 8: 1 }) },
  },
  { days: 10, names: '0,1,2,3,4,5,6,7,8,9', more: {} },
])('credits videos $days days after the registration, at once', async ({ days, names, more }) => {
  const { basicsProxy, saves } = await start({ rv_list: names, rv_sum: 5 }, { days });
  basicsProxy.addAdNum('rv_7', 'c', 2);
  expect(saves.mock.calls).toEqual([[{ rv_7: 2, rv_sum: 7, ...more }, true]]);
});

it('keeps the first time of a one-time mark and announces every later one as such', async () => {
  const { basicsProxy, bus } = await start({});
  const added = vi.fn();
  bus.on('APP_ADD_SHORTCUT', added);
  basicsProxy.shortcutTime = 5;
  basicsProxy.shortcutTime = 9;
  expect([basicsProxy.shortcutTime, ...added.mock.calls]).toEqual([5, [5, true], [9, false]]);
});

it('starts from defaults where the saved values are damaged', async () => {
  const { basicsProxy } = await start(
    JSON.parse('{"today_num":null,"bgm_volume":"loud","online_day":3,"rv_list":7}') as object,
  );
  basicsProxy.updateOnline(true);
  expect([basicsProxy.bgmVolume, basicsProxy.todayNum, basicsProxy.rvList]).toEqual([1, { online: 1 }, []]);
});
