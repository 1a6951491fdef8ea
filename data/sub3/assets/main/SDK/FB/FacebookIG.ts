import { tellHost } from '../../../../../../box/bridge';
import { App } from '../../Core/App';
import { type AdCallback, AdCb, type AdRequests, type InstantGames } from '../AdAdapter';

/** The adapter of a page without a platform object, such as the box: there are no ads, and every reward is granted. */
export class FacebookIG implements InstantGames {
  /** False from the first request to play with a friend. */
  isSolo = true;

  constructor(protected readonly requests: AdRequests) {
    console.log('fb广告初始化');
  }

  showInterstitialAd(onClose: AdCallback, onShow: AdCallback): void {
    console.log('插屏');
    this.requests.AdCallBack = new AdCb(onClose, onClose, onShow);
    this.requests.AdCallBack.report('onClose');
  }

  showVideoAd(onReward: AdCallback, onClose: AdCallback, onShow: AdCallback): void {
    console.log('激励');
    this.requests.AdCallBack = new AdCb(onReward, onClose, onShow);
    console.log('测试环境');
    this.requests.AdCallBack.report('onReward');
  }

  showBanner(): void {}

  HideBanner(): void {}

  /** Sharing is up to the host app. Its answer blocks the page, which may be killed meanwhile: save first. */
  share(onShared?: AdCallback): void {
    console.log('分享');
    App.LocaloManage.savaData();
    tellHost('share');
    onShared?.();
  }

  onPlayWidthFriend(_onSuccess?: AdCallback, onFail?: AdCallback): void {
    this.isSolo = false;
    onFail?.();
  }

  createShortcutAsync(): void {
    console.log('创建快捷方式');
  }

  SubscribeBotAsync(): void {
    console.log('订阅');
  }

  // Not used by any screen yet: for playing with friends on Instant Games, whose adapter overrides these.
  shareScore(score: number): void {
    console.log('分享分数', score);
  }
  sendScoreMessImg(_image: string, onSuccess?: AdCallback): void {
    console.log('分享测试');
    onSuccess?.();
  }
  tiaoZhan(): void {
    console.log('挑战测试');
  }
  onPlaySolo(): void {
    this.isSolo = true;
  }
  matchPlayerAsync(onSuccess?: AdCallback): void {
    onSuccess?.();
  }
  canCreateShortcutAsync(onYes?: AdCallback): void {
    onYes?.();
  }
  shock(): void {
    console.log('震动');
  }
  getPlayID(): string {
    return '我是ID';
  }
  getPlayName(): string {
    return '我是名字';
  }
}
