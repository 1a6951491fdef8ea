import type { AdRequests } from '../AdAdapter';
import { USUAL_BANNER } from '../miniGame/BottomBanner';
import { MiniProgramAdapter } from '../miniGame/MiniProgramAdapter';
import type { Answering, MiniProgramApi } from '../miniGame/platformApi';
import { platformObject } from '../platforms';

interface QQApi extends MiniProgramApi {
  updateShareMenu(options: object): void;
  authorize(call: Answering & { scope: string }): void;
  exitMiniProgram(): void;
}

/** The permission to add the game to the player's recently browsed colour signs. */
const COLOUR_SIGN = 'scope.recentColorSign';

export default class QQManager extends MiniProgramAdapter<QQApi> {
  /** Not used by any screen yet: for what a screen does on this platform alone. */
  readonly QQ = this;

  constructor(requests: AdRequests) {
    super(requests, platformObject('qq'), { ...USUAL_BANNER, units: [import.meta.env.VITE_LINK_QQ_BANNER_AD] });
    if (this.sdk) this.init(this.sdk);
    else console.log('测试初始化');
  }

  /** Players share through the platform's own menu, so no callback ever runs. */
  share(): void {
    if (!this.sdk) console.log('分享测试');
  }

  // Not used by any screen yet: for a way out of the game, and a rank of the platform's own.
  exitGame(): void {
    this.sdk?.exitMiniProgram();
  }
  setUserCloudStorage(): void {
    this.storeSampleScore();
  }

  private init(qq: QQApi): void {
    console.log('qq 广告初始化');
    this.initInterstitialAd({ adUnitId: import.meta.env.VITE_LINK_QQ_INTERSTITIAL_AD ?? '' });
    this.initVideoAd({ adUnitId: import.meta.env.VITE_LINK_QQ_REWARD_AD ?? '' });
    qq.showShareMenu({ showShareItems: ['qq', 'qzone', 'wechatFriends', 'wechatMoment'] });
    qq.updateShareMenu({ withShareTicket: true });
    this.forceLogin(() =>
      qq.getSetting({ success: ({ authSetting }) => authSetting[COLOUR_SIGN] || askForColourSign(qq) }),
    );
  }
}

function askForColourSign(qq: QQApi): void {
  qq.authorize({
    scope: COLOUR_SIGN,
    success: () => console.log('授权添加最近浏览彩签成功'),
    fail: (error) => console.log(`授权添加最近浏览彩签失败: ${JSON.stringify(error)}`),
    complete: () => console.log('授权添加最近浏览彩签完成'),
  });
}
