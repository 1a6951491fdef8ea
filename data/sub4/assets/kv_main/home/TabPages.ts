import { content, instantiate, loadNow, type Node, type PrefabAsset } from '#engine';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { HOME_TABS, type HomeTab, isOpen, pageAddress } from './homeTabs';

/** Seconds after the home appears before the other pages are preloaded. */
const PRELOAD_DELAY = 1;

/** Holds the tab pages as children. A page is built when first selected, and from then on only shown or hidden. */
export class TabPages extends ComponentBase {
  /** Shown instead of a page that is still loading. */
  loadingSign!: Node;
  private readonly _pages = new Map<HomeTab, Node>();
  private _chosen: HomeTab | null = null;

  override start(): void {
    super.start();
    this.scheduleOnce(() => void this._preload(), PRELOAD_DELAY);
  }

  /** Shows a tab's page, once it is loaded. False if that failed; the next selection tries again. */
  async show(index: number): Promise<boolean> {
    const tab = HOME_TABS[index];
    this._chosen = tab;
    if (!this._pages.has(tab)) {
      const { path, bundleName } = pageAddress(tab);
      const prefab = ResUtil.loadAssetSync(path, bundleName) ?? (await this._loadPage(index));
      if (!this.isValid || tab !== this._chosen) return true;
      this.loadingSign.active = false;
      if (!prefab) return false;
      if (!this._pages.has(tab)) this._build(tab, prefab);
    }
    this.setPageActive(tab.page);
    return true;
  }

  /** Destroys all pages; each is rebuilt when next shown. */
  forgetPages(): void {
    // Hide them first: a destroyed page is disabled at the end of the frame, when the next one already shows.
    this.setPageActive(null);
    for (const page of this._pages.values()) page.destroy();
    this._pages.clear();
  }

  getPagePrefab(index: number): Promise<PrefabAsset> {
    return ResUtil.loadAsset(pageAddress(HOME_TABS[index]));
  }

  /** Hides the old page first, so that its end is reported before the new page's start. Null shows the loading sign. */
  setPageActive(name: string | null): void {
    this.loadingSign.active = name === null;
    for (const page of this._pages.values()) if (page.name !== name) page.active = false;
    for (const page of this._pages.values()) if (page.name === name) page.active = true;
  }

  private _build(tab: HomeTab, prefab: PrefabAsset): void {
    this.addRef(prefab);
    const page = instantiate(prefab);
    page.active = false;
    this._pages.set(tab, this.node.addChild(page));
  }

  private async _loadPage(index: number): Promise<PrefabAsset | null> {
    this.setPageActive(null);
    // Every page needs these pictures, but asks for them only once its code is there.
    loadNow(() => content.loadFolder('ui')).catch(() => {});
    try {
      return await this.getPagePrefab(index);
    } catch (error) {
      Logger.error(`MainLayer load ${HOME_TABS[index].page} error:`, error);
      ToastMgr.instance.showToast(ResUtil.LOAD_FAILED);
      return null;
    }
  }

  /** Preloads the unlocked tabs' pages only, to save traffic and memory. */
  private async _preload(): Promise<void> {
    for (const [index, tab] of HOME_TABS.entries()) {
      if (!this.isValid || !isOpen(tab)) continue;
      await ResUtil.preloadAsset(pageAddress(tab)).catch((error: unknown) =>
        Logger.error(`MainLayer preload ${HOME_TABS[index].page} error:`, error),
      );
    }
  }
}
