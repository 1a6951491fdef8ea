import { view, ViewEvent } from '#engine';
import { page } from '../../Core/page';
import type { BannerAd, MiniProgramApi } from './platformApi';

export interface BannerStyle {
  /** Ad units, used in turn. */
  units: readonly string[];
  width: number;
  /** The height that is assumed until the platform reports the real one. */
  height: number;
  /** The method that removes a banner. */
  removal: 'hide' | 'destroy';
}

export const USUAL_BANNER = { width: 300, height: 50, removal: 'hide' } as const;
const REFRESH_SECONDS = 30;

/** A banner centred on the screen's bottom edge. Each `show` after a `hide` makes a new one. */
export class BottomBanner {
  private bannerAd: BannerAd | null = null;
  private size: { width: number; height: number } = USUAL_BANNER;
  private isLoaded = false;
  /** Whether the banner is on the screen. One that still loads, or has failed, takes no room. */
  private isShown = false;
  /** The ad unit used last. */
  private preId = '';

  constructor(
    private readonly sdk: MiniProgramApi | undefined,
    private readonly style: BannerStyle,
  ) {
    view.on(ViewEvent.RESIZE, this.place, this);
  }

  show(): void {
    if (!this.sdk) console.log('Banner测试');
    else if (!this.style.units.some(Boolean)) console.log('banner广告参数没有配置');
    else if (this.bannerAd) this.reveal(this.bannerAd);
    else this.create(this.sdk);
  }

  hide(): void {
    if (!this.sdk) return console.log('测试隐藏banner');
    this.bannerAd?.[this.style.removal]();
    this.bannerAd = null;
    this.isLoaded = this.isShown = false;
    this.makeRoom();
  }

  private create(sdk: MiniProgramApi): void {
    this.size = this.style;
    const units = this.style.units.filter(Boolean);
    this.preId = units[(units.indexOf(this.preId) + 1) % units.length];
    const banner = (this.bannerAd = sdk.createBannerAd({
      adUnitId: this.preId,
      style: { ...this.onBottomEdge(sdk), width: this.style.width },
      adIntervals: REFRESH_SECONDS,
    }));
    banner.onResize((size) => {
      if (banner !== this.bannerAd) return;
      this.size = size;
      this.place();
      this.makeRoom();
    });
    banner.onLoad(() => {
      // A banner that loads after a level has begun would cover the prop buttons.
      if (banner !== this.bannerAd) return;
      this.isLoaded = true;
      this.reveal(banner);
    });
    banner.onError((error) => console.log(error));
  }

  /** Where the banner belongs in the window, which the player may have turned. */
  private onBottomEdge(sdk: MiniProgramApi): { left: number; top: number } {
    const { windowWidth, windowHeight } = sdk.getSystemInfoSync();
    return { left: (windowWidth - this.size.width) / 2, top: windowHeight - this.size.height };
  }

  private place(): void {
    if (this.bannerAd) Object.assign(this.bannerAd.style, this.onBottomEdge(this.sdk!));
  }

  private reveal(banner: BannerAd): void {
    banner.show().then(
      () => {
        console.log('广告显示成功');
        // One that was removed before it appeared would stay over the level.
        if (banner !== this.bannerAd) return banner[this.style.removal]();
        this.isShown = this.isLoaded;
        this.makeRoom();
      },
      (error: unknown) => console.log('广告组件出现问题', error),
    );
  }

  /** The game ends above the banner, which would cover its lowest buttons and take their touches. */
  private makeRoom(): void {
    page.leaveFree?.(this.isShown ? this.size.height : 0);
  }
}
