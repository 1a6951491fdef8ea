// Not used by any screen yet: for a host's custom ad on a screen.

import type { PlacedAd, ScreenRect } from '../host/AdApi';
import { basicsProxy } from '../save/basicsProxy';
import { AdComponentBase } from './AdComponentBase';
import { AdManager } from './AdManager';

export class CustomAdComponent extends AdComponentBase {
  protected obtainAd(style: ScreenRect): PlacedAd | null {
    return AdManager.instance.getCustomAd(this.adId, style);
  }

  protected override onShown(): void {
    basicsProxy.addCustomAdNum();
  }
}
