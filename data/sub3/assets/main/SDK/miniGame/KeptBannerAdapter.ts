import { PlatformAdapter } from './PlatformAdapter';
import type { AdApi, BannerAd } from './platformApi';

/** The base of adapters that create one banner and then hide and show it: UC and VIVO. */
export abstract class KeptBannerAdapter<Sdk extends AdApi> extends PlatformAdapter<Sdk> {
  protected bannerAd: BannerAd | null = null;

  abstract createBannerAd(show?: boolean): void;

  showBanner(): void {
    // These platforms report a failed banner through its error event; not all of them return a promise.
    if (this.bannerAd) Promise.resolve(this.bannerAd.show()).catch((error: unknown) => console.log(error));
    else this.createBannerAd(true);
  }

  HideBanner(): void {
    console.log('请求隐藏BannerAD : HOME');
    this.bannerAd?.hide();
  }

  /** Not used by any screen yet: for players who have paid to see no ads. */
  destroyBannerAd(): void {
    console.log('请求毁掉BannerAD : HOME');
    this.bannerAd?.destroy();
    this.bannerAd = null;
  }
}
