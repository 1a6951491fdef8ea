import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { call, Component, director, FILL, instantiate, Label, ref, Widget, type Node, type Prefab } from '#engine';
import { headless, type Headless } from '#engine/testing/headless';
import { BannerAdComponent } from '../ads/BannerAdComponent';
import { QoConfig } from '../config/QoConfig';
import { AppEvent } from '../core/AppEvent';
import { EventManager } from '../core/EventManager';
import type { HostRecorder, NativeUserInfoButton } from '../host/PlatformApi';
import { qo } from '../host/qo';
import { loginProxy } from '../net/loginProxy';
import { basicsProxy } from '../save/basicsProxy';
import { TimeUtil } from '../time/TimeUtil';
import { AppBase } from '../ui/AppBase';
import { PopupManager } from '../ui/PopupManager';
import { Toast } from '../ui/Toast';
import { AuthorizeUserInfoButton } from './AuthorizeUserInfoButton';
import { GameRecorder } from './GameRecorder';
import { ShortcutButton } from './ShortcutButton';
import { SliderButton } from './SliderButton';
import { SliderPopup } from './SliderPopup';

const PLACE = { x: 100, y: 1234, width: 100, height: 50 };
let stage: Headless;
let toasts: () => string[];

const put = (prefab: Prefab): Node => director.root.addChild(instantiate(prefab));

beforeEach(async () => {
  stage = await headless({ game: 'data/sub4' });
  AppBase.init();
  TimeUtil.updateServerTime(Date.now());
  const makeText = vi.spyOn(Toast, 'makeText');
  toasts = () => makeText.mock.calls.map((args) => args[1]);
});
afterEach(() => vi.restoreAllMocks());

it('hides the shortcut and sidebar buttons in a plain web view, before the first frame', () => {
  const nodes = [<ShortcutButton />, <SliderButton />].map((button) => put(<node>{button}</node>));
  expect(nodes.map((node) => node.active)).toEqual([false, false]);
});

it('offers a shortcut until it has been added, and notes a launch from the desktop once a day', () => {
  vi.spyOn(qo, 'checkShortcut').mockImplementation((check) => check.success?.({ status: { exist: false } }));
  vi.spyOn(qo, 'addShortcut').mockImplementation((add) => add.success?.());
  vi.spyOn(qo, 'getEnterOptionsSync').mockReturnValue({ extra: { launch_from: 'desktop' } });
  const heard: string[] = [];
  for (const event of [ShortcutButton.ADD_REWARD, AppEvent.ADD_SHORTCUT] as const)
    EventManager.instance.on(event, () => heard.push(event));
  const [behind, front] = [0, 1].map(() =>
    put(
      <node {...PLACE}>
        <ShortcutButton reward />
      </node>,
    ),
  );
  stage.tap(front);
  expect([behind.active, front.active]).toEqual([true, false]);
  expect(heard).toEqual([ShortcutButton.ADD_REWARD, AppEvent.ADD_SHORTCUT]);
});

it('announces one shortcut for a double tap, and the next one again', () => {
  const successes: (() => void)[] = [];
  vi.spyOn(qo, 'addShortcut').mockImplementation((add) => void successes.push(() => add.success?.()));
  const announced = vi.fn();
  EventManager.instance.on(AppEvent.ADD_SHORTCUT, announced);
  const heard = [2, 1].map((taps) => {
    for (let i = 0; i < taps; i++) ShortcutButton.addShortcut();
    for (const succeed of successes.splice(0)) succeed();
    return announced.mock.calls.length;
  });
  expect(heard).toEqual([1, 2]);
});

it('sends the player to the sidebar and pays once after the return from it', async () => {
  vi.spyOn(qo, 'getChannel').mockReturnValue('bilibili小游戏');
  vi.spyOn(qo, 'checkScene').mockImplementation((check) => check.success?.({ isExist: true }));
  const navigate = vi.spyOn(qo, 'navigateToScene');
  const show = vi.spyOn(PopupManager.instance, 'show').mockImplementation(() => {});
  let paid = 0;
  class Reward extends SliderPopup {
    protected override async getReward() {
      paid++;
    }
    override removeUI() {}
  }
  const button = put(
    <node>
      <SliderButton />
    </node>,
  );
  stage.step();
  const label = ref<Label>();
  const popup = put(
    <node>
      <Reward btnLabel={label} />
      <node>
        <node>
          <Label ref={label} />
        </node>
      </node>
    </node>,
  ).requireComponent(Reward);

  await popup.onBtnGet();
  expect([popup.btnLabel.text, navigate.mock.calls.length, paid]).toEqual(['跳转侧边栏', 1, 0]);
  EventManager.instance.emit(AppEvent.GAME_SHOW, { launch_from: 'homepage', location: 'sidebar_card' });
  expect([popup.btnLabel.text, show.mock.calls.length]).toEqual(['领取奖励', 1]);
  await Promise.all([popup.onBtnGet(), popup.onBtnGet()]);
  expect([paid, button.active, basicsProxy.getTodayNum('sliderBar')]).toEqual([1, false, 1]);
});

class Screen extends Component {
  clicks = 0;
  onGo() {
    this.clicks++;
  }
}

function authorisationButton(force: boolean): Screen {
  const screen = ref<Screen>();
  return put(
    <node {...PLACE}>
      <Screen ref={screen} />
      <AuthorizeUserInfoButton force={force} clickEvents={[call(screen, 'onGo')]} />
    </node>,
  ).requireComponent(Screen);
}

it("covers each of two authorisation buttons, and lets a forced one's click through only with the profile", async () => {
  const covers: { tap: Parameters<NativeUserInfoButton['onTap']>[0] }[] = [];
  const create = vi.spyOn(qo, 'createUserInfoButton').mockImplementation(() => ({
    onTap: (tap) => void covers.push({ tap }),
    show() {},
    hide() {},
    destroy() {},
  }));
  const screens = [authorisationButton(true), authorisationButton(true)];
  const clicks = () => screens.map((screen) => screen.clicks);
  await stage.run(0.3);
  expect(covers).toHaveLength(2);
  expect(Object.values(create.mock.calls[0][0].style).map(Math.round)).toEqual([50, 75, 100, 50]);
  covers[0].tap({});
  expect([clicks(), toasts()]).toEqual([[0, 0], ['授权失败，请重试']]);
  covers[0].tap({ userInfo: { avatarUrl: 'face', nickName: '安' } });
  expect([clicks(), loginProxy.nickname]).toEqual([[0, 1], '安']);
});

it.each([
  { force: false, errCode: 1, clicks: 1, settings: 0 },
  { force: true, errCode: 1, clicks: 0, settings: 1 },
  { force: true, errCode: -200, clicks: 1, settings: 0 },
])('without a native button, a refusal with %j', async ({ force, errCode, clicks, settings }) => {
  loginProxy.init({ avatar: '' });
  vi.spyOn(qo, 'authorize').mockImplementation((ask) => ask.fail?.({ errCode }));
  const openSetting = vi.spyOn(qo, 'openSetting');
  const screen = authorisationButton(force);
  await stage.run(0.3);
  stage.tap(screen.node);
  expect([screen.clicks, openSetting.mock.calls.length]).toEqual([clicks, settings]);
});

it('lays a banner over its node, moves it along and hides it with the node', () => {
  QoConfig.ad = { open: true, bannerIds: ['banner'] };
  const banner = { show: vi.fn(), hide: vi.fn(), onError() {}, style: undefined };
  vi.spyOn(qo, 'createBannerAd').mockImplementation(({ style }) => Object.assign(banner, { style }));
  const node = put(
    <node>
      <Widget {...FILL} />
      <BannerAdComponent />
    </node>,
  );
  stage.step();
  expect(banner.style).toEqual({ left: 0, top: 0, width: 750, height: 1334 });
  node.x += 75;
  node.active = false;
  expect([banner.style, banner.show.mock.calls.length, banner.hide.mock.calls.length]).toMatchObject([
    { left: 75 },
    1,
    1,
  ]);
});

describe('the recorder', () => {
  /** A recorder whose listeners, like a real one's, outlive the battles. */
  function fakeRecorder(): HostRecorder {
    const onStart: (() => void)[] = [];
    const onStop: ((result: { videoPath: string }) => void)[] = [];
    const host: HostRecorder = {
      onStart: (listener) => void onStart.push(listener),
      onStop: (listener) => void onStop.push(listener),
      onError() {},
      start: () => onStart.forEach((listener) => listener()),
      stop: () => onStop.forEach((listener) => listener({ videoPath: 'battle.mp4' })),
    };
    vi.spyOn(qo, 'getGameRecorderManager').mockReturnValue(host);
    return host;
  }

  it('shares a recording of at least five seconds, and only from the battle that is still there', () => {
    fakeRecorder();
    const share = vi.spyOn(qo, 'shareAppMessage');
    for (const battles of [1, 2]) {
      const recorder = put(
        <node>
          <GameRecorder auto />
        </node>,
      ).requireComponent(GameRecorder);
      stage.step(4, 1);
      recorder.showRecord();
      stage.step(3, 1);
      recorder.showRecord();
      expect([toasts().length, share.mock.calls.length]).toEqual([battles, battles]);
      recorder.node.destroy();
      stage.step();
    }
    expect(share).toHaveBeenLastCalledWith({ channel: 'video', extra: { videoPath: 'battle.mp4' } });
  });

  it('shares by its button what a second press or the time limit has ended', () => {
    const host = fakeRecorder();
    const share = vi.spyOn(qo, 'shareAppMessage');
    const caption = ref<Label>();
    const recorder = put(
      <node>
        <Label ref={caption} />
        <GameRecorder statusLabel={caption} />
      </node>,
    ).requireComponent(GameRecorder);
    stage.step();
    const seen: string[] = [];
    const press = (after: number) => {
      stage.step(after, 1);
      recorder.onBtnRecord();
      seen.push(`${recorder.statusLabel!.text} ${share.mock.calls.length}`);
    };
    for (const seconds of [0, 4, 2, 0]) press(seconds);
    host.stop();
    seen.push(recorder.statusLabel!.text);
    press(0);
    expect(seen).toEqual(['停止 0', '停止 0', '录屏 1', '停止 1', '录屏完成', '录屏 2']);
  });

  it('makes a plain share on a host without one', () => {
    const share = vi.spyOn(qo, 'shareAppMessage');
    const recorder = put(
      <node>
        <GameRecorder />
      </node>,
    ).requireComponent(GameRecorder);
    stage.step();
    recorder.startRecord();
    recorder.showRecord();
    expect([recorder.node.active, share.mock.calls]).toEqual([false, [[{}]]]);
  });
});
