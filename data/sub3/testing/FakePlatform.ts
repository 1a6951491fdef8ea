// A mini-game platform's global object for tests. It notes every call, and the test decides how each ad goes.
import { vi } from 'vitest';
import type { Answering, LaunchOptions, UserInfoAnswer, UserInfoButton } from '../assets/main/SDK/miniGame/platformApi';
import type { HostRequest } from '../assets/main/SDK/varn/host/hostApi';

export type Outcome = 'succeeds' | 'fails' | 'hangs';

export function settle(outcome: Outcome): Promise<void> {
  if (outcome === 'hangs') return new Promise(() => {});
  return outcome === 'succeeds' ? Promise.resolve() : Promise.reject(new Error('refused by the platform'));
}

export class FakeAd {
  loading: Outcome = 'succeeds';
  showing: Outcome = 'succeeds';
  readonly style = { left: 0, top: 0 };
  readonly load = vi.fn(() => settle(this.loading));
  readonly show = vi.fn(() => settle(this.showing));
  readonly hide = vi.fn();
  readonly destroy = vi.fn();
  /** Call `close`, `loaded` or `resized` to fire the ad's event. */
  close: (result?: { isEnded: boolean }) => void = () => {};
  loaded: () => void = () => {};
  resized: (size: { width: number; height: number }) => void = () => {};
  readonly onClose = (handler: FakeAd['close']) => (this.close = handler);
  readonly onLoad = (handler: FakeAd['loaded']) => (this.loaded = handler);
  readonly onResize = (handler: FakeAd['resized']) => (this.resized = handler);
  readonly onError = vi.fn();
}

const answering = <Answer>(answer: Answer) => vi.fn((call: Answering<Answer>) => call.success?.(answer));

export class FakePlatform {
  readonly video = new FakeAd();
  readonly interstitial = new FakeAd();
  readonly banners: FakeAd[] = [];
  launchOptions: LaunchOptions = { scene: '1001', query: {} };
  private readonly showHandlers = new Set<(options: LaunchOptions) => void>();

  readonly createRewardedVideoAd = vi.fn((_unit?: object) => this.video);
  readonly createInterstitialAd = vi.fn((_unit?: object) => this.interstitial);
  readonly createBannerAd = vi.fn((_options: object) => this.banners[this.banners.push(new FakeAd()) - 1]);
  readonly getLaunchOptionsSync = () => this.launchOptions;
  readonly getAccountInfoSync = () => ({ miniProgram: { version: '2.1.0' } });
  readonly getSystemInfoSync = () => ({
    windowWidth: 400,
    windowHeight: 800,
    screenWidth: 690,
    screenHeight: 1400,
    platform: 'ios',
    brand: 'Brand',
    model: 'Model',
    version: '8.0',
    system: 'System 17',
  });
  readonly onShow = (handler: (options: LaunchOptions) => void) => void this.showHandlers.add(handler);
  readonly offShow = (handler: (options: LaunchOptions) => void) => void this.showHandlers.delete(handler);
  readonly login = answering<object>({ code: 'secret-code' });
  readonly getUserInfo = answering<object>({});
  /** The player's answer on the platform's permission button; null while there is no such button. */
  answerPermission: ((answer: UserInfoAnswer) => void) | null = null;
  readonly createUserInfoButton = (): UserInfoButton => ({
    onTap: (handler) => (this.answerPermission = handler),
    destroy: () => (this.answerPermission = null),
  });
  readonly getSetting = answering({ authSetting: {} });
  readonly checkScene = answering({ isExist: true });
  readonly downloadFile = answering({ tempFilePath: 'picture.png' });
  readonly showShareImageMenu = answering({});
  readonly getExptInfoSync = vi.fn((): object => ({}));
  readonly openDataMessages: object[] = [];
  readonly getOpenDataContext = () => ({
    postMessage: (message: object) => this.openDataMessages.push(structuredClone(message)),
  });
  readonly analytics = { start: vi.fn(), setOpenId: vi.fn(), event: vi.fn() };
  readonly authorize = vi.fn();
  readonly getImRankList = vi.fn();
  readonly navigateToScene = vi.fn();
  readonly onShareAppMessage = vi.fn();
  readonly onUserCaptureScreen = vi.fn<(handler: () => void) => void>();
  readonly setImRankData = vi.fn();
  readonly setUserCloudStorage = vi.fn();
  readonly share = vi.fn();
  readonly shareAppMessage = vi.fn<(call: Answering) => void>();
  readonly showShareMenu = vi.fn();
  readonly updateShareMenu = vi.fn();
  readonly vibrateShort = vi.fn();

  /** Real HTTP, answered as the platforms do: any status is a success, and only JSON is parsed. */
  readonly request = ({ url, method, header, data, timeout, success, fail }: HostRequest): void => {
    const answer = fetch(url!, {
      method,
      headers: header,
      body: data as string,
      signal: AbortSignal.timeout(timeout!),
    });
    const body = answer
      .then((response) => response.text())
      .then((text) => (text.startsWith('{') ? JSON.parse(text) : text));
    this.track(
      body.then(
        (data) => success?.({ data }),
        () => fail?.({ errno: 5, errMsg: 'request:fail' }),
      ),
    );
  };

  /** `track` is told of every request that is under way. */
  constructor(private readonly track: (request: Promise<unknown>) => unknown = () => {}) {}

  /** Simulates the player's return to the game. */
  comeToFront(options: LaunchOptions = {}): void {
    for (const handler of Array.from(this.showHandlers)) handler(options);
  }
}
