import { App } from '../../Core/App';
import type { AdCallback, AdRequests, ShortVideoPlatform } from '../AdAdapter';
import { USUAL_BANNER } from '../miniGame/BottomBanner';
import { MiniProgramAdapter } from '../miniGame/MiniProgramAdapter';
import type { Answering, LaunchOptions, MiniProgramApi } from '../miniGame/platformApi';
import { platformObject } from '../platforms';
import { VarnManage } from '../varn/VarnManage';

/** The places from which the platform starts a game. `desktop` and `desktop_IOS` are not used by any screen yet. */
export const TTSecenEnum = {
  sidebar_DY: '021036',
  sidebar_DY_lite: '101036',
  desktop: '021020',
  desktop_IOS: '991020',
} as const;

/** Older versions of the platform lack the optional calls. */
interface ShortVideoApi extends MiniProgramApi {
  checkScene?(call: Answering<{ isExist: boolean }> & { scene: string }): void;
  navigateToScene?(call: Answering & { scene: string }): void;
  getImRankList?(call: Answering & typeof RANK_LIST): void;
  setImRankData?(call: Answering & { dataType: number; value: string }): void;
}

const SIDE_BAR = { scene: 'sidebar' };
/** All players by their best level; `dataType` 0 means a number. */
const RANK_LIST = { relationType: 'default', rankType: 'all', dataType: 0, suffix: '关' };
const logFailure = (error: unknown) => console.log(error);

/** The short-video platform. It shows neither interstitials nor banners. */
export default class TTManager extends MiniProgramAdapter<ShortVideoApi> implements ShortVideoPlatform {
  readonly TT = this;
  /**
   * The platform's scene code for the latest launch or return. A cold start has no show event, so read the launch
   * options.
   */
  private scene = this.getLaunchOptionsSync()?.scene;

  constructor(requests: AdRequests) {
    super(requests, platformObject('tt'), { ...USUAL_BANNER, units: [] });
    if (this.sdk) this.init(this.sdk);
    else console.log('测试初始化');
    console.log('测试初始化');
    this.sdk?.onShow((options) => this.onCameToFront(options));
  }

  override showInterstitialAd(onClose: AdCallback): void {
    onClose?.();
  }

  share(onShared?: AdCallback): void {
    if (!this.sdk) return console.log('分享测试');
    this.sdk.shareAppMessage({ success: () => onShared?.(), fail: logFailure });
  }

  checkScene(onAvailable: () => void): void {
    this.sdk?.checkScene?.({ ...SIDE_BAR, success: ({ isExist }) => isExist && onAvailable(), fail: logFailure });
  }

  navigateToScene(): void {
    this.sdk?.navigateToScene?.({ ...SIDE_BAR, fail: logFailure });
  }

  isLaunchFromSideBar(): boolean {
    return this.scene === TTSecenEnum.sidebar_DY || this.scene === TTSecenEnum.sidebar_DY_lite;
  }

  getImRankList(): void {
    this.sdk?.getImRankList?.({ ...RANK_LIST, fail: logFailure });
  }

  setRankScore(level: string): void {
    this.sdk?.setImRankData?.({ dataType: RANK_LIST.dataType, value: level, fail: logFailure });
  }

  protected override markVideo(isRunning: boolean): void {
    App.GameManage.isAd = isRunning;
  }

  protected override onVideoClosed(complete: boolean): void {
    VarnManage.sdk?.reportAd({ complete });
    console.log('reportAd', { complete });
    super.onVideoClosed(complete);
  }

  private init(tt: ShortVideoApi): void {
    console.log('tt 广告初始化');
    this.initVideoAd({ adUnitId: VarnManage.data?.rewardAdId ?? '' });
    tt.login({ force: true, success: () => console.log('login 调用成功'), fail: () => console.log('login 调用失败') });
  }

  private onCameToFront({ scene }: LaunchOptions): void {
    this.scene = scene;
    console.log('场景值更新：', scene);
    App.UIManage.find('UISideBar')?.refresh();
  }
}
