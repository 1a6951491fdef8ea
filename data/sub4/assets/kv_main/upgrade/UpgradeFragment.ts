import { content, type Node, type Toggle, type ToggleGroup, TouchType } from '#engine';
import { HomeEvent } from '../../kv_res/HomeConst';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { FuncOpenType, GameConfig } from '../../QoC/GameConfig';
import { ERAS } from '../../QoC/rows/ids';
import { FuncType, userData, UserEvent } from '../../QoC/UserData';
import { AudioManager } from '../../QoLibs/audio/AudioManager';
import { appProxy } from '../../QoLibs/core/appProxy';
import { EventManager } from '../../QoLibs/core/EventManager';
import { FragmentBase } from '../../QoLibs/ui/FragmentBase';
import { RedDotUtil } from './RedDotUtil';

const Page = { UPGRADE: 0, EVOLVE: 1, TRANSITION: 2 } as const;
export const PAGE_TITLES = ['升级', '进化', '跃迁'];

/** The upgrade tab: switches among its three pages, each of which refreshes itself. */
export class UpgradeFragment extends FragmentBase {
  tc!: ToggleGroup;
  /** The pages, in the order of the toggles. */
  pages: Node[] = [];
  upgradeRedDot!: Node;
  evolveTitle!: Node;
  evolveLockNode!: Node;
  /** True while code selects the page, to suppress the click sound. */
  private _first = false;
  /** The universe when the toggles were last set, to notice a jump. */
  private _universe = 0;

  override onLoad(): void {
    super.onLoad();
    // Frees the pictures of `TransitionPage` with the tab, even if that page was never shown.
    this.addRef(content.atlas('warp'));
    this.hear(UserEvent.COIN_CHANGE, this._checkRedDot);
    this.hear(UserEvent.FOOD_SPEED_LV, this._hideRedDot);
    this.hear(UserEvent.ROLE_HP_LV, this._hideRedDot);
    this.hear(UserEvent.ERA_CHANGE, this._eraChanged);
    this.tc.toggles[Page.EVOLVE].node.on(TouchType.END, this._explainLock, this);
  }

  override onEnable(): void {
    super.onEnable();
    this._setToggles();
    const page = this._mostRewardingPage();
    this._select(page);
    this.upgradeRedDot.active = page === Page.EVOLVE && RedDotUtil.checkUpgrade();
  }

  onBtnSelected(toggle: Toggle): void {
    if (!this._first && appProxy.buttonSound) AudioManager.instance.playEffect(appProxy.buttonSound);
    const chosen = this.tc.toggles.indexOf(toggle);
    this.pages.forEach((page, index) => (page.active = index === chosen));
    EventManager.instance.emit(HomeEvent.CHANGE_UI_TITLE, PAGE_TITLES[chosen]);
  }

  private get _canEvolve(): boolean {
    return (userData.funcOpen & FuncType.EVOLVE) !== 0;
  }

  private _mostRewardingPage(): number {
    if (userData.era === ERAS && userData.passLevel >= ERAS) return Page.TRANSITION;
    return this._canEvolve && RedDotUtil.checkEvolve() ? Page.EVOLVE : Page.UPGRADE;
  }

  private _select(page: number): void {
    const toggle = this.tc.toggles[page];
    if (toggle.isChecked) return this.onBtnSelected(toggle);
    this._first = true;
    toggle.isChecked = true;
    this._first = false;
  }

  private _setToggles(): void {
    const { toggles, node: menu } = this.tc;
    const locked = userData.evolutionPrice !== undefined && !this._canEvolve;
    this.evolveLockNode.active = locked;
    this.evolveTitle.active = !locked;
    toggles[Page.EVOLVE].interactable = !locked;
    toggles[Page.TRANSITION].node.active = userData.era === ERAS;
    const shown = toggles.filter((toggle) => toggle.node.active);
    shown.forEach(({ node }, index) => {
      node.width = menu.width / shown.length;
      node.x = (index + 0.5) * node.width - menu.width / 2;
    });
    this._universe = userData.proTimeline;
  }

  private _eraChanged(): void {
    const leftUniverse = this._universe !== userData.proTimeline;
    this._setToggles();
    this._checkRedDot();
    if (leftUniverse && this.node.activeInHierarchy) this._select(Page.EVOLVE);
  }

  private _explainLock(): void {
    const tip = GameConfig.funcOpen[FuncOpenType.EVOLVE]?.clickTip;
    if (tip && this.evolveLockNode.active) ToastMgr.instance.showToast(tip);
  }

  /** Can only hide the dot; the dot is shown only when the tab opens. */
  private _checkRedDot(): void {
    this.upgradeRedDot.active &&= RedDotUtil.checkUpgrade();
  }

  private _hideRedDot(): void {
    this.upgradeRedDot.active = false;
  }
}
