// Not used by any screen yet: for a host's banner ad on a screen.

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
