import { afterEach, describe, expect, it, vi } from 'vitest';
import '../../main/game.config';
import { scriptedServer, success } from '../../../testing/scriptedServer';
import { settle } from '../../../testing/settle';
import { QoConfig } from '../config/QoConfig';
import { AppEvent } from '../core/AppEvent';
import { EventManager } from '../core/EventManager';
import type { HostWorker } from '../host/PlatformApi';
import { qo } from '../host/qo';
import { loginProxy } from '../net/loginProxy';
import { QoHttp } from '../net/QoHttp';
import { TD } from '../report/adapters';
import { ReportUtil } from '../report/ReportUtil';
import { DAY_TIMESTAMPS, TimeUtil } from '../time/TimeUtil';
import { PayManager } from './PayManager';
import { PushManager } from './PushManager';
import { ShareUtil } from './ShareUtil';
import { UpdateManager } from './UpdateManager';
import { WorkerManager } from './WorkerManager';

afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

describe('sharing', () => {
  it('draws a title together with its own picture', () => {
    QoConfig.share = { open: true, title: ['A', 'B'], imageUrl: ['__URL__a', '__URL__b'] };
    const share = vi.spyOn(qo, 'shareAppMessage');
    ShareUtil.init(7);
    for (let i = 0; i < 60; i++) ShareUtil.share({});
    const cards = share.mock.calls.map(([card]) => `${card.title} ${card.imageUrl?.split('/kv/')[1]} ${card.query}`);
    expect(new Set(cards)).toEqual(new Set(['A share/a inviter=7', 'B share/b inviter=7']));
  });

  it.each([null, { open: true, title: null, imageUrl: null }])(
    'shares a bare card when its config is %j',
    (section) => {
      Object.assign(QoConfig, { share: section, invite: null });
      const share = vi.spyOn(qo, 'shareAppMessage');
      ShareUtil.init(7);
      ShareUtil.share({});
      expect(share.mock.lastCall).toMatchObject([{ title: undefined, imageUrl: undefined, query: 'inviter=7' }]);
    },
  );

  it('binds an inviter once, and never the player', async () => {
    QoConfig.invite = { open: true };
    const sent = scriptedServer(({ body }) => success({ id: '0', inviter_id: body.inviter_id }));
    ShareUtil.init(7);
    for (const inviter of ['7', '8', '9']) {
      EventManager.instance.emit(AppEvent.GAME_SHOW, { query: { inviter } });
      await settle();
    }
    expect([ShareUtil.inviterId, sent.length]).toEqual(['8', 2]);
  });
});

describe('a payment', () => {
  it.each([
    { debug: true, paidAtCheck: 2, seconds: 2, outcome: { isPay: 1 }, money: 6 },
    { debug: true, paidAtCheck: 5, seconds: 6, outcome: { errMsg: '支付失败' }, money: 0 },
    { debug: false, paidAtCheck: 1, seconds: 0, outcome: { errMsg: '该平台暂不支持支付' }, money: 0 },
  ])('with debug $debug, paid at check $paidAtCheck, ends after $seconds s', async (row) => {
    vi.useFakeTimers({ now: 0 });
    QoConfig.pay = { open: true, ios: false, debug: true };
    qo.gameConfig.debug = row.debug;
    loginProxy.init({ pay_amount: 0 });
    let checks = 0;
    vi.spyOn(QoHttp.instance, 'getPayOrder').mockResolvedValue({ order_no: 'A' });
    vi.spyOn(QoHttp.instance, 'payNotify').mockImplementation(async () => ({
      isPay: Number(++checks >= row.paidAtCheck),
    }));
    const ended = new PayManager()
      .pay({ pid: 1, money: 6 })
      .catch((error: unknown) => error)
      .then((outcome) => ({ outcome, seconds: Date.now() / 1000 }));
    await vi.advanceTimersByTimeAsync(10_000);
    expect(await ended).toMatchObject({ outcome: row.outcome, seconds: row.seconds });
    expect([loginProxy.moneySum, vi.getTimerCount()]).toEqual([row.money, 0]);
  });
});

it('saves the accepted notices, and opens the settings once a day for a player who accepts none', () => {
  const saves = vi.spyOn(QoHttp.instance, 'setBaseGameData');
  const settings = vi.spyOn(qo, 'openSetting');
  vi.spyOn(qo, 'requestSubscribeMessage').mockImplementation((ask) => ask.success?.({ a: 'accept', b: 'reject' }));
  PushManager.instance.requestSubscribeMessage(['b', 'a']);
  expect(saves.mock.lastCall?.[0]).toEqual({ push_id: ['a'] });
  for (const day of [100, 100, 101]) {
    TimeUtil.updateServerTime(day * DAY_TIMESTAMPS);
    PushManager.instance.requestSubscribeMessage(['b']);
  }
  expect(settings).toHaveBeenCalledTimes(2);
});

it('completes the update step at once and applies a later update when the player agrees', () => {
  const updates = { onUpdateReady: vi.fn<(listener: () => void) => void>(), applyUpdate: vi.fn() };
  const answers = [false, true];
  vi.spyOn(qo, 'getUpdateManager').mockReturnValue(updates);
  vi.spyOn(qo, 'showModal').mockImplementation((modal) => modal.success?.({ confirm: answers.shift()! }));
  const complete = vi.fn();
  UpdateManager.instance.init({ complete });
  UpdateManager.instance.checkUpdate();
  expect(complete).toHaveBeenCalledOnce();
  for (let i = 0; i < 2; i++) updates.onUpdateReady.mock.lastCall![0]();
  expect(updates.applyUpdate).toHaveBeenCalledOnce();
});

it("matches a worker's replies to their requests and fails those that a killed worker has lost", async () => {
  const worker = {
    postMessage: vi.fn(),
    terminate: vi.fn(),
    onMessage: vi.fn<HostWorker['onMessage']>(),
    onProcessKilled: vi.fn<(listener: () => void) => void>(),
  };
  vi.spyOn(qo, 'createWorker').mockReturnValue(worker);
  const requests = ['a', 'b'].map(async (type) => WorkerManager.instance.postMessage({ type }));
  worker.onMessage.mock.lastCall![0]({ msgId: 'b_1', data: 'done' });
  worker.onProcessKilled.mock.lastCall![0]();
  expect(await Promise.allSettled(requests)).toMatchObject([{ reason: { errCode: -1 } }, { value: 'done' }]);
});

it.each([
  { scene: '023041', custom: false, host: 0, adapter: 1 },
  { scene: '023041', custom: true, host: 1, adapter: 0 },
  { scene: undefined, custom: false, host: 1, adapter: 1 },
])('reports the load of a launch from $scene, custom: $custom', ({ scene, custom, host, adapter }) => {
  qo.gameConfig.pf = 'tt';
  vi.spyOn(qo, 'getLaunchOptionsSync').mockReturnValue({ scene });
  const service = new TD();
  const sinks = [vi.spyOn(qo, 'reportScene'), vi.spyOn(service, 'loadComplete')];
  ReportUtil.init();
  ReportUtil.addReportClz(service);
  ReportUtil.loadComplete({ duration: 1, custom });
  expect(sinks.map((sink) => sink.mock.calls.length)).toEqual([host, adapter]);
});
