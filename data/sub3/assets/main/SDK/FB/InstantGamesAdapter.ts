import { game } from '#engine';
import { App } from '../../Core/App';
import { showTip } from '../../Core/showTip';
import { type AdCallback, AdCb, type AdRequests } from '../AdAdapter';
import { platformObject } from '../platforms';
import { FacebookIG } from './FacebookIG';
import { type InstantApi, logAnd, messageOf } from './instantApi';
import { InstantFriends } from './InstantFriends';
import { InstantRanks } from './InstantRanks';
import { notifications } from './notifications';
import { PreloadedAd } from './PreloadedAd';
import { sharePicture } from './sharePicture';

const BANNER_REFRESH_MS = 60_000;
const INVITATION = 'Let us play game together';
const CHALLENGE = {
  action: 'CUSTOM',
  cta: 'Join The Fight',
  text: { default: INVITATION, localizations: { en_US: INVITATION, zh_CN: '来玩游戏吧伙计！' } },
  template: 'VILLAGE_INVASION',
  data: { myReplayData: 'tiaoZhan' },
  strategy: 'IMMEDIATE',
  notification: 'NO_PUSH',
};

/** `FacebookIG` where `FBInstant` exists. It is a class of its own so that the box need not load it. */
export default class InstantGamesAdapter extends FacebookIG {
  readonly FB = this;
  private readonly sdk = platformObject<InstantApi>('FBInstant')!;
  readonly ranks = new InstantRanks(this.sdk);
  readonly friends = new InstantFriends(this.sdk, this.ranks);
  private readonly MyName = this.sdk.player.getName();
  private readonly interstitialAd = new PreloadedAd(
    'Interstitial',
    import.meta.env.VITE_LINK_FB_INTERSTITIAL_AD ?? '',
    (unit) => this.sdk.getInterstitialAdAsync(unit),
  );
  private readonly videoAd = new PreloadedAd('Rewarded video', import.meta.env.VITE_LINK_FB_REWARD_AD ?? '', (unit) =>
    this.sdk.getRewardedVideoAsync(unit),
  );
  /** The cool-down between two shown interstitials, in seconds. */
  private readonly adDisTime = 30;
  private lastInterstitial = game.runningTime - this.adDisTime * 1000;

  constructor(requests: AdRequests) {
    super(requests);
    this.showBanner();
    setInterval(() => this.showBanner(), BANNER_REFRESH_MS);
    void notifications(this.sdk);
  }

  private get cdTime(): number {
    return Math.floor((game.runningTime - this.lastInterstitial) / 1000);
  }

  override showInterstitialAd(onClose: AdCallback, onShow: AdCallback): void {
    console.log('插屏');
    const request = (this.requests.AdCallBack = new AdCb(onClose, onClose, onShow));
    if (this.cdTime <= this.adDisTime) console.log('插屏CD');
    else if (this.interstitialAd.isReady) return void this.playInterstitial(request);
    else {
      console.log('插屏广告加载失败');
      void this.interstitialAd.preload();
    }
    request.report('onClose');
  }

  override showVideoAd(onReward: AdCallback, onClose: AdCallback, onShow: AdCallback): void {
    console.log('激励');
    const request = (this.requests.AdCallBack = new AdCb(onReward, onClose, onShow));
    if (this.getVideoIsReady()) return void this.playVideo(request);
    showTip('No Ads');
    void this.videoAd.preload();
  }

  getVideoIsReady(): boolean {
    console.log('AD', this.videoAd.isReady);
    return this.videoAd.isReady;
  }

  override showBanner(): void {
    this.sdk.loadBannerAdAsync(import.meta.env.VITE_LINK_FB_BANNER_AD ?? '').then(
      () => console.log('加载Banner广告'),
      (error: unknown) => console.log(`Banner failed to load: ${messageOf(error)}`),
    );
  }

  override HideBanner(): void {
    this.sdk.hideBannerAdAsync().catch(logAnd());
  }

  override share(onSuccess?: AdCallback, onFail?: AdCallback): void {
    sharePicture().then((image) => this.shareImage(image, 'X is asking for your help!', onSuccess, onFail), logAnd());
  }

  override onPlayWidthFriend(onSuccess?: AdCallback, onFail?: AdCallback): void {
    this.isSolo = false;
    this.friends.findOpponent(onSuccess, onFail);
  }

  override createShortcutAsync(): void {
    this.SubscribeBotAsync();
  }

  /** A player who cannot subscribe to the game's bot is offered a home-screen shortcut instead. */
  override SubscribeBotAsync(): void {
    console.log('订阅');
    const { sdk } = this;
    const offer = async () => {
      const canSubscribe = await sdk.player.canSubscribeBotAsync();
      console.log('canSubscribeBot:', canSubscribe);
      if (canSubscribe) {
        return logOutcome(
          sdk.player.subscribeBotAsync(),
          'Player is subscribed to the bot',
          'Handle subscription failure',
        );
      }
      console.log('创建快捷方式');
      if (await sdk.canCreateShortcutAsync())
        logOutcome(sdk.createShortcutAsync(), 'Shortcut created', 'Shortcut not created');
    };
    offer().catch(logAnd());
  }

  // Not used by any screen yet: for playing with friends and for trying the platform out.
  override sendScoreMessImg(image: string, onSuccess?: AdCallback, onFail?: AdCallback): void {
    this.shareImage(image, INVITATION, onSuccess, onFail);
  }
  override shareScore(score: number): void {
    console.log('分享分数');
    void this.ranks.setScore(score).then(() => this.ranks.sendScoreMess());
    this.postSessionScoreAsync(score);
  }
  postSessionScoreAsync(score: number): void {
    this.sdk.postSessionScoreAsync(score).catch(logAnd());
  }
  /** Challenges a group of the player's choice. */
  override tiaoZhan(): void {
    const send = (image: string) => {
      console.log('弹出成功');
      this.sdk.updateAsync({ ...CHALLENGE, image }).then(
        () => console.log('成功发送消息'),
        (error: unknown) => console.log('弹出失败', error),
      );
    };
    sharePicture({ width: innerWidth, height: innerHeight }).then((image) => {
      // A rejection only means that the player chose nobody.
      this.sdk.context.chooseAsync({ filters: ['NEW_CONTEXT_ONLY'], minSize: 3 }).then(
        () => send(image),
        () => {},
      );
    }, logAnd());
  }
  override onPlaySolo(): void {
    super.onPlaySolo();
    this.friends.contextID = null;
  }
  override matchPlayerAsync(onSuccess?: AdCallback, onFail?: AdCallback): void {
    const match = async () => {
      const canMatch = await this.sdk.checkCanPlayerMatchAsync();
      console.error(canMatch);
      if (!canMatch) throw new Error('The player cannot be matched');
      await this.sdk.matchPlayerAsync(null, false, true);
      console.log(this.sdk.context.getID());
    };
    match().then(onSuccess, logAnd(onFail));
  }
  override canCreateShortcutAsync(onYes?: AdCallback): void {
    this.sdk.canCreateShortcutAsync().then((isAllowed) => {
      if (isAllowed) onYes?.();
      console.log(isAllowed ? 'can Create Shortcut' : 'can not Create Shortcut');
    }, logAnd());
  }
  override shock(onDone?: AdCallback): void {
    if (App.gameData.isVibart) this.sdk.performHapticFeedbackAsync().then(onDone, logAnd());
  }
  logEvent(name: string, params: object | null = null, value = 0): void {
    this.sdk.logEvent(name, value, params);
  }
  override getPlayID(): string {
    return this.sdk.player.getID();
  }
  override getPlayName(): string {
    return this.MyName;
  }
  getPlatform(): void {
    console.error(this.sdk.getPlatform());
  }
  getDataAsync(): void {
    this.sdk.player.getDataAsync(['achievements', 'currentLife']).then(() => console.log('data is loaded'), logAnd());
  }
  setDataAsync(): void {
    const sample = { achievements: ['medal1', 'medal2', 'medal3'], currentLife: 300 };
    this.sdk.player.setDataAsync(sample).then(() => console.log('data is set'), logAnd());
  }

  private async playInterstitial(request: AdCb): Promise<void> {
    if (await this.interstitialAd.show(request)) {
      console.log('Interstitial ad finished successfully');
      this.lastInterstitial = game.runningTime;
    }
    this.requests.AdCallBack?.report('onClose');
  }

  private async playVideo(request: AdCb): Promise<void> {
    request.report('onShow');
    const isWatched = await this.videoAd.show(request);
    if (isWatched) console.log('Rewarded video watched successfully');
    this.requests.AdCallBack?.report(isWatched ? 'onReward' : 'onClose');
  }

  private shareImage(image: string, text: string, onSuccess?: AdCallback, onFail?: AdCallback): void {
    const payload = { intent: 'REQUEST', image, text, data: { myReplayData: 'share' } };
    this.sdk.shareAsync(payload).then(onSuccess, logAnd(onFail));
  }
}

function logOutcome(request: Promise<unknown>, succeeded: string, failed: string): void {
  request.then(
    () => console.log(succeeded),
    () => console.log(failed),
  );
}
