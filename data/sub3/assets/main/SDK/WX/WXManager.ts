import { App } from '../../Core/App';
import { showTip } from '../../Core/showTip';
import type { AdCallback, AdRequests, ChatPlatform, RankEntry } from '../AdAdapter';
import { USUAL_BANNER } from '../miniGame/BottomBanner';
import { MiniProgramAdapter } from '../miniGame/MiniProgramAdapter';
import type { Answering, MiniProgramApi, ShareContent, UserInfoAnswer, UserInfoButton } from '../miniGame/platformApi';
import { platformObject } from '../platforms';
import { levelEvent } from '../varn/levelEvent';
import { VarnManage } from '../varn/VarnManage';

interface ChatApi extends MiniProgramApi {
  onShareAppMessage(provider: () => ShareContent & { query: string }): void;
  onUserCaptureScreen(handler: () => void): void;
  downloadFile(call: Answering<{ tempFilePath: string }> & { url: string }): void;
  showShareImageMenu(call: Answering & { path: string; needShowEntrance: boolean }): void;
  getExptInfoSync(): Record<string, string | undefined>;
  getOpenDataContext(): { canvas?: HTMLCanvasElement; postMessage(message: object): void };
}

/**
 * The platform does not report whether a share was sent: it counts as sent if the player stays away longer than this.
 */
const SHARE_TAKES_MS = 2000;
const WEEK_RANK = { type: 'testWeek', valueType: 2 };
/** The player's group for each value of the experiment's parameter. Groups are named like files, but load none. */
const EXPERIMENT = new Map([0, 1, 2, 3].map((value) => [String(value), `Json/jsonData${value + 1}`]));
const USUAL_GROUP = 'Json/jsonData1';

/** The chat platform. */
export default class WXManager extends MiniProgramAdapter<ChatApi> implements ChatPlatform {
  readonly WX = this;
  private readonly shareContent = { title: '快来玩呀!', imageUrl: import.meta.env.VITE_LINK_SHARE_PICTURE_URL ?? '' };

  constructor(requests: AdRequests) {
    super(requests, platformObject('wx'), {
      ...USUAL_BANNER,
      units: [import.meta.env.VITE_LINK_WX_BANNER_AD_1, import.meta.env.VITE_LINK_WX_BANNER_AD_2],
    });
    if (this.sdk) this.init(this.sdk);
    else console.log('测试初始化');
    console.log('测试初始化');
  }

  share(onShared?: AdCallback, content: ShareContent = this.shareContent): void {
    if (!this.sdk) return console.log('分享测试');
    const opened = Date.now();
    this.sdk.shareAppMessage(content);
    this.onReturn(() => {
      console.log('分享回调');
      if (Date.now() - opened > SHARE_TAKES_MS) onShared?.();
    });
  }

  getTest(): string {
    try {
      const information = this.sdk!.getExptInfoSync();
      console.log('实验', information);
      return EXPERIMENT.get(information[import.meta.env.VITE_LINK_WX_EXPERIMENT] ?? '') ?? USUAL_GROUP;
    } catch {
      return USUAL_GROUP;
    }
  }

  setUserCloudStorage(level: number): void {
    console.log('微信更新分数');
    this.sdk?.setUserCloudStorage({
      KVDataList: [{ key: 'score', value: String(level) }],
      success: (answer) => console.log('微信分数更新成功', answer),
      fail: (error) => console.log('微信分数更新失败', error),
    });
  }

  changeWeekRankData(level: number): void {
    VarnManage.sdk?.changeWeekRankData(WEEK_RANK.type, WEEK_RANK.valueType, level);
  }

  getRankList(onList: (list: RankEntry[]) => void): void {
    void Promise.resolve(VarnManage.sdk?.getRankList(WEEK_RANK.type)).then((answer) => {
      console.log('获取排行榜', answer);
      onList(answer?.list ?? []);
    });
  }

  sendMessageToSubDomain(message: string | null = null): void {
    const { userInfo } = App.gameData;
    // Copy the object: the saved record is a proxy, which `postMessage` cannot clone.
    this.sdk?.getOpenDataContext().postMessage({ text: userInfo && { ...userInfo }, messg: message });
  }

  getSharedCanvas(): HTMLCanvasElement | undefined {
    return this.sdk?.getOpenDataContext().canvas;
  }

  override getUserInfo(onGiven?: () => void): () => void {
    let button: UserInfoButton | undefined;
    let hasEnded = false;
    const end = () => {
      hasEnded = true;
      button?.destroy();
    };
    const takeAs = (note: string) => (answer: UserInfoAnswer) => {
      console.log(answer, note);
      if (hasEnded) return;
      end();
      if (!answer.userInfo) return;
      const { nickName, avatarUrl } = answer.userInfo;
      App.gameData.userInfo = { nickName, avatarUrl };
      this.reportUserInfo(avatarUrl, nickName);
      onGiven?.();
    };
    const ask = () => {
      if (hasEnded) return;
      showTip('请先授权');
      button = this.createUserInfoButton(takeAs('获取用户信息2'));
    };
    this.sdk?.getSetting({
      success: ({ authSetting }) => {
        if (authSetting['scope.userInfo']) this.sdk!.getUserInfo({ success: takeAs('获取用户信息'), fail: ask });
        else ask();
      },
      fail: ask,
    });
    return end;
  }

  reportUserInfo(avatar: string, nickname: string): void {
    console.log(avatar, nickname);
    VarnManage.sdk?.reportUserInfo(avatar, nickname, 0);
  }

  protected override markVideo(isRunning: boolean): void {
    App.GameManage.isAd = isRunning;
  }

  private init(wx: ChatApi): void {
    console.log('wx 广告初始化');
    this.initInterstitialAd({ adUnitId: VarnManage.data?.insertID ?? '' });
    this.initVideoAd({ adUnitId: VarnManage.data?.rewardAdId ?? '' });
    wx.onShareAppMessage(() => ({ ...this.shareContent, query: '' }));
    wx.showShareMenu({ withShareTicket: true, menus: ['shareAppMessage', 'shareTimeline'] });
    wx.onUserCaptureScreen(() => this.offerSharePicture(wx));
  }

  private offerSharePicture(wx: ChatApi): void {
    console.log('用户截屏了');
    wx.downloadFile({
      url: this.shareContent.imageUrl,
      success(file) {
        console.log('用户截屏了downloadFile', file);
        wx.showShareImageMenu({
          path: file.tempFilePath,
          needShowEntrance: true,
          success: () => levelEvent('截屏分享_'),
        });
      },
    });
  }
}
