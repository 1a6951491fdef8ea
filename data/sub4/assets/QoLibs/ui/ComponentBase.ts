import { type Asset, Component } from '#engine';
import { appProxy } from '../core/appProxy';

/** A component that releases, when destroyed, every asset passed to `addRef`. */
export class ComponentBase extends Component {
  /** One entry for each reference taken. */
  private readonly _assets: Asset[] = [];

  override onLoad(): void {}
  override onEnable(): void {}
  override start(): void {}
  override onDisable(): void {}

  override onDestroy(): void {
    for (const asset of this._assets.splice(0)) asset.decRef();
    this.unscheduleAllCallbacks();
  }

  addRef(asset: Asset | null | undefined): void {
    if (!asset || !appProxy.autoRef) return;
    asset.addRef();
    // If the component is already destroyed, release the asset again, which frees it unless others hold it.
    if (this.isValid && this.node?.isValid) this._assets.push(asset);
    else asset.decRef();
  }

  decRef(asset: Asset | null | undefined): void {
    const index = asset && appProxy.autoRef ? this._assets.indexOf(asset) : -1;
    if (index >= 0) this._assets.splice(index, 1)[0].decRef();
  }
}
