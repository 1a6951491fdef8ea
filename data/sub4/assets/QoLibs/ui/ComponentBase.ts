import { type Asset, Component } from '#engine';
import { appProxy } from '../core/appProxy';
import { type BusEvent, type BusHandler, EventManager } from '../core/EventManager';

/** A component that can listen to the event bus, and holds every asset passed to `addRef` until it is destroyed. */
export class ComponentBase extends Component {
  /** One entry for each reference taken. */
  private readonly _assets: Asset[] = [];
  private _whileShown: { start(): void; stop(): void }[] | null = null;

  override onLoad(): void {}
  override start(): void {}

  override onEnable(): void {
    this._whileShown?.forEach((hearing) => hearing.start());
  }

  override onDisable(): void {
    this._whileShown?.forEach((hearing) => hearing.stop());
  }

  override onDestroy(): void {
    for (const asset of this._assets.splice(0)) asset.decRef();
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

  /** Calls `method` at each such event until the component is destroyed. */
  protected hear<Name extends BusEvent>(event: Name, method: BusHandler<Name>): void {
    EventManager.instance.on(event, method, this);
  }

  /** Like `hear`, but only while the component is active. Call in `onLoad`. */
  protected hearWhileShown<Name extends BusEvent>(event: Name, method: BusHandler<Name>): void {
    const bus = EventManager.instance;
    const hearing = { start: () => bus.on(event, method, this), stop: () => bus.off(event, method, this) };
    (this._whileShown ??= []).push(hearing);
  }
}
