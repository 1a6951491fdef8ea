import type { AdRequests } from '../AdAdapter';
import { type BannerStyle, BottomBanner } from './BottomBanner';
import { PlatformAdapter } from './PlatformAdapter';
import type { LaunchOptions, MiniProgramApi, UserInfoAnswer, UserInfoButton } from './platformApi';

const USER_INFO_BUTTON = {
  type: 'text',
  text: '获取用户信息',
  style: {
    left: 10,
    top: 76,
    width: 200,
    height: 40,
    lineHeight: 40,
    backgroundColor: '#ff0000',
    color: '#ffffff',
    textAlign: 'center',
    fontSize: 16,
    borderRadius: 4,
  },
};

/** What the adapters of the platforms with a `MiniProgramApi` share: chat, short video, QQ and KS. */
export abstract class MiniProgramAdapter<Sdk extends MiniProgramApi> extends PlatformAdapter<Sdk> {
  private readonly banner: BottomBanner;

  constructor(requests: AdRequests, sdk: Sdk | undefined, banner: BannerStyle) {
    super(requests, sdk);
    this.banner = new BottomBanner(sdk, banner);
  }

  showBanner(): void {
    this.banner.show();
  }

  HideBanner(): void {
    this.banner.hide();
  }

  vibrateShort(): void {
    this.vibrate('vibrateShort', '短震动测试');
  }

  getLaunchOptionsSync(): LaunchOptions | undefined {
    return this.sdk?.getLaunchOptionsSync();
  }

  createUserInfoButton(
    onTap = (answer: UserInfoAnswer) => console.log('创建用户信息授权按钮', answer),
  ): UserInfoButton | undefined {
    const button = this.sdk?.createUserInfoButton(USER_INFO_BUTTON);
    button?.onTap(onTap);
    return button;
  }

  // Not used by any screen yet: for stronger effects, and for trying the platform out.
  vibrateLong(): void {
    this.vibrate('vibrateLong', '长震动测试');
  }
  getUserInfo(): void {
    this.sdk?.getUserInfo({ success: (answer) => console.log('获取用户信息', answer) });
  }
  /** Only logs in: an access token needs the platform's app secret, which a client must never hold. */
  getAccessToken(): void {
    this.forceLogin();
  }

  /** The login code is a credential: it is neither logged nor kept. */
  protected forceLogin(onLoggedIn?: () => void): void {
    this.sdk?.login({
      force: true,
      success: ({ code, errMsg }) => (code ? onLoggedIn?.() : console.log(`登录失败！${errMsg}`)),
      fail: (error) => console.log(`登录失败！${(error as { errMsg?: string } | undefined)?.errMsg}`),
    });
  }

  /** Runs `handler` once, when the game next comes to the front. */
  protected onReturn(handler: () => void): void {
    const once = () => {
      this.sdk?.offShow(once);
      handler();
    };
    this.sdk?.onShow(once);
  }

  /** Writes the sample entry with which the cloud storage of QQ and KS is tried out. */
  protected storeSampleScore(): void {
    this.sdk?.setUserCloudStorage({
      KVDataList: [{ key: 'star', value: JSON.stringify({ score: '16', update_time: String(Date.now()) }) }],
      success: (answer) => console.log('排行上传成功', answer),
      fail: (error) => console.log('排行上传失败', error),
    });
  }

  private vibrate(kind: 'vibrateShort' | 'vibrateLong', withoutPlatform: string): void {
    if (!this.sdk) return console.log(withoutPlatform);
    this.sdk[kind]({ success: (answer) => console.log(answer), fail: () => console.log(`${kind}调用失败`) });
  }
}
