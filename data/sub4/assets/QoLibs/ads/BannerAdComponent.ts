import type { PlacedAd, ScreenRect } from '../host/AdApi';
import { AdComponentBase } from './AdComponentBase';
import { AdManager } from './AdManager';

export class BannerAdComponent extends AdComponentBase {
  get bannerAd(): PlacedAd | null {
    return this.ad;
  }

  protected obtainAd(style: ScreenRect): PlacedAd | null {
    return AdManager.instance.getBannerAd(this.adId, style);
  }
}
