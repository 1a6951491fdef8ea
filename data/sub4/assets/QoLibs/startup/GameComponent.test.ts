/*
 * Drives one booted game through a shared `stage` and checks `GameComponent` by taps and spies.
 * The order of the tests matters: the first needs the loading screen, the second waits for home,
 * and the third counts on in the same running game. Spies are restored after each test, but game
 * state carries over.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { director, Label } from '#engine';
import { openWar, isAtHome } from '../../../testing/bootWar';
import { find } from '../../../testing/screen';
import { AdManager } from '../ads/AdManager';
import { appProxy } from '../core/appProxy';
import { qo } from '../host/qo';
import { loginProxy } from '../net/loginProxy';
import { ReportUtil } from '../report/ReportUtil';
import { basicsProxy } from '../save/basicsProxy';
import { TimeUtil } from '../time/TimeUtil';
import { PopupManager } from '../ui/PopupManager';

const { stage } = await openWar();

afterEach(() => vi.restoreAllMocks());

test('on the loading screen five quick taps show and copy the id; a pause starts the count again', () => {
  const copy = vi.spyOn(qo, 'setClipboardData').mockReturnValue();
  // From here on the clock follows the frames.
  TimeUtil.updateServerTime(Date.now());
  stage.step(2);
  const tapInfo = (times: number) => {
    for (let i = 0; i < times; i++) stage.tap(director.find('QoGame/Info')!);
  };
  tapInfo(4);
  // This pause must outlast the gesture's gap: had the count survived it, the next tap would be
  // the fifth and would copy.
  stage.step(61);
  tapInfo(4);
  expect(copy).not.toHaveBeenCalled();
  tapInfo(1);
  expect(copy.mock.calls.map(([{ data }]) => data.split(' ')[0])).toEqual([String(loginProxy.publicId)]);
  expect(director.find('AppBase/TipNode/Toast/Text')?.requireComponent(Label).text).toContain('uid:');
});

test('at home it counts idle seconds, and sees every touch without taking it, except during a video', async () => {
  await stage.until(isAtHome);
  await stage.run(3);
  expect(appProxy.unOperateTime).toBeGreaterThanOrEqual(3);
  const pressed = vi.spyOn(ReportUtil, 'lastEvent');
  const settings = find('btnSetup').worldPosition;

  // The video shows just for the start of the touch. Its end must be swallowed too, since the
  // choice made at the start holds.
  const video = vi.spyOn(AdManager.instance, 'isRewardedVideoAdShowing', 'get').mockReturnValue(true);
  director.input.start(settings);
  video.mockRestore();
  director.input.end(settings);
  expect([appProxy.unOperateTime, pressed.mock.calls]).toEqual([0, []]);

  stage.tap(settings);
  await stage.until(() => PopupManager.instance.getCurrentName() === 'kv_main_popup/SetupPopup');
});

test('of sixty ticks one saves and reports the time online', () => {
  const counted = vi.spyOn(basicsProxy, 'updateOnline');
  const reported = vi.spyOn(ReportUtil, 'lineEvent');
  // The counter may start anywhere in its cycle of sixty, yet 120 ticks in a row hold exactly two
  // due ones.
  while (counted.mock.calls.length < 120) stage.step(1, 0.1);
  expect(counted.mock.calls.filter(([save]) => save)).toHaveLength(2);
  expect(reported.mock.calls).toEqual([[{ duration: 60 }], [{ duration: 60 }]]);
});
