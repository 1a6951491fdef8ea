import { instantiate, type Node, type PrefabAsset } from '#engine';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { isBuilt } from '../builtFunctions';
import { ToastMgr } from '../ToastMgr';
import { HOME_TABS, type HomeTab, pageAddress } from './homeTabs';

/** Holds the tab pages as its children. Each is built when it is first chosen, and from then on only shown or hidden. */
export class TabPages extends ComponentBase {
  private readonly _pages = new Map<HomeTab, Node>();
  private _chosen: HomeTab | null = null;

  override start(): void {
    super.start();
    void this._preload();
  }

  /** The page shown before stays until this one is there. One that fails is loaded again at its next choice. */
  async show(tab: HomeTab): Promise<void> {
    this._chosen = tab;
    if (!this._pages.has(tab)) {
      const { path, bundleName } = pageAddress(tab);
      const prefab = ResUtil.loadAssetSync(path, bundleName) ?? (await this._loadPage(tab));
      if (!prefab || !this.isValid || tab !== this._chosen) return;
      if (!this._pages.has(tab)) this._build(tab, prefab);
    }
    for (const [other, page] of this._pages) if (other !== tab) page.active = false;
    this._pages.get(tab)!.active = true;
  }

  private _build(tab: HomeTab, prefab: PrefabAsset): void {
    this.addRef(prefab);
    const page = instantiate(prefab);
    page.active = false;
    this._pages.set(tab, this.node.addChild(page));
  }

  private async _loadPage(tab: HomeTab): Promise<PrefabAsset | null> {
    try {
      return await ResUtil.loadAsset(pageAddress(tab));
    } catch (error) {
      Logger.error(`MainLayer load ${tab.page} error:`, error);
      ToastMgr.instance.showToast(ResUtil.LOAD_FAILED);
      return null;
    }
  }

  private async _preload(): Promise<void> {
    for (const tab of HOME_TABS) {
      if (!this.isValid || !isBuilt(tab.name)) continue;
      await ResUtil.loadAsset(pageAddress(tab)).catch((error: unknown) =>
        Logger.error(`MainLayer preload ${tab.page} error:`, error),
      );
    }
  }
}
