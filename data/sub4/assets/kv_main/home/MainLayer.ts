import { instantiate, type Label, type Node, type SoundName } from '#engine';
import { HomeEvent } from '../../kv_res/HomeConst';
import { bounce } from '../../kv_res/kit/bounce';
import { NumUtil } from '../../QoC/NumUtil';
import { ServerManager } from '../../QoC/ServerManager';
import { SoundsName } from '../../QoC/SoundsName';
import { userData, UserEvent } from '../../QoC/UserData';
import { AudioManager } from '../../QoLibs/audio/AudioManager';
import { AnimUtil } from '../../QoLibs/ui/AnimUtil';
import { LayerBase } from '../../QoLibs/ui/LayerBase';
import { DOUBLE_TAP_SECONDS } from '../../QoLibs/ui/PopupBase';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import { evolveInfoOf } from '../upgrade/evolve/eras';
import { RedDotUtil } from '../upgrade/RedDotUtil';
import type { BottomToggle } from './BottomToggle';
import type { HomeGuides } from './HomeGuides';
import { BATTLE_TAB, HOME_TABS, isOpen, STORE_TAB } from './homeTabs';
import type { TabPages } from './TabPages';

const FLYING_ICONS = 6;
const INCOME_DELAY = 0.1;

/** The home's frame: the top bar, the tab bar and the page between them. Rebuilt on every return from a battle. */
export class MainLayer extends LayerBase {
  coinLabel!: Label;
  dmLabel!: Label;
  coinNode!: Node;
  diamondNode!: Node;
  /** The era and the level, shown on the battle tab; any other tab shows `lblTitle`. */
  titleLabel!: Label;
  titleExLabel!: Label;
  lblTitle!: Label;
  bt!: BottomToggle;
  fragmentContainer!: TabPages;
  guides!: HomeGuides;
  upgradeRed!: Node;
  storeRed!: Node;
  blockInputNode!: Node;

  override onLoad(): void {
    super.onLoad();
    this.hear(UserEvent.COIN_CHANGE, this._setCoin);
    this.hear(UserEvent.DIAMOND_CHANGE, this._setDiamond);
    this.hear(UserEvent.ERA_CHANGE, this._initStatus);
    this.hear(UserEvent.SELECT_LEVEL_CHANGE, this._setSelectLevel);
    this.hear(HomeEvent.HOME_PANEL_CHANGE, this._changePanel);
    this.hear(HomeEvent.INCOME_COIN, this._showCoinFly);
    this.hear(HomeEvent.INCOME_DIAMOND, this._showDiamondFly);
    this.hear(HomeEvent.CHANGE_UI_TITLE, this._changeUITitle);
    this.hear(HomeEvent.ACTIVE_BLOCKINPUT_NODE, this._activeBlockInput);
    this.hear(HomeEvent.GM_RESET, this._rebuild);
  }

  override start(): void {
    super.start();
    this._initStatus();
    this.schedule(this._checkStoreGift, 1);
    this.bt.setSelect(BATTLE_TAB);
    void this._showIncome();
    this._ignoreDoubleTap();
  }

  onBtnSetup(): void {
    PopupManager.instance.show({ bundleName: 'kv_main', path: 'popup/SetupPopup' });
  }

  onBtnOpenGM(): void {
    PopupManager.instance.show({ bundleName: 'kv_main', path: 'popup/GMPopup' });
  }

  /** Not used by any screen yet: for a button that leads to the store. It does not check the tab's lock. */
  clickStore(): void {
    this.bt.setSelect(STORE_TAB);
  }

  /** The GM panel can change any value, so rebuild all pages instead of making each page listen for `GM_RESET`. */
  private _rebuild(): void {
    this._initStatus();
    this.bt.setSelect(BATTLE_TAB);
    this.fragmentContainer.forgetPages();
    void this.fragmentContainer.show(BATTLE_TAB);
  }

  /**
   * The start button lies where some results have their way back. A home that was slow to load shows only after the
   * closed result has stopped blocking touches: an impatient second tap would then start the next battle.
   */
  private _ignoreDoubleTap(): void {
    this._activeBlockInput({ active: true });
    // Starts counting a frame later, because drawing the home for the first time can take as long as a double tap.
    this.scheduleOnce(() => this.scheduleOnce(() => this._activeBlockInput(), DOUBLE_TAP_SECONDS));
  }

  private _initStatus(): void {
    this._setCoin();
    this._setSelectLevel();
    this._setDiamond();
    this._setTitleLabel();
    this._activeBlockInput();
    this.guides.checkSkillGuide();
    this.bt.showLocks();
  }

  private _setCoin(): void {
    this.coinLabel.text = NumUtil.num2Str(userData.coin);
    this.upgradeRed.active = RedDotUtil.checkEvolve() || RedDotUtil.checkUpgrade();
  }

  private _setDiamond(): void {
    this.dmLabel.text = NumUtil.num2Str(userData.diamond);
    this._checkStoreGift();
  }

  /** Also once a second: the gift may fall due while the home is open. */
  private _checkStoreGift(): void {
    this.storeRed.active = RedDotUtil.checkStore() && isOpen(HOME_TABS[STORE_TAB]);
  }

  private _setSelectLevel(): void {
    this.titleExLabel.text = `关卡 ${userData.selectLevel}`;
  }

  private _setTitleLabel(): void {
    this.titleLabel.text = evolveInfoOf(userData.era)?.name ?? '';
  }

  private _changeUITitle(title: string): void {
    this.lblTitle.text = title;
  }

  private _activeBlockInput(order?: { active: boolean }): void {
    this.blockInputNode.active = order?.active ?? false;
  }

  private _changePanel(index: number): void {
    const tab = HOME_TABS[index];
    const inBattleTab = index === BATTLE_TAB;
    this.guides.tabChosen(tab);
    // Set the title before showing the page, which may then set its own.
    this._changeUITitle(inBattleTab ? '' : tab.caption);
    this.titleLabel.node.active = this.titleExLabel.node.active = inBattleTab;
    void this._showPage(index);
  }

  /** After a failed load goes back to the battle tab, so that the other one can be tapped again. */
  private async _showPage(index: number): Promise<void> {
    if (!(await this.fragmentContainer.show(index))) this.bt.setSelect(BATTLE_TAB);
  }

  private async _showIncome(): Promise<void> {
    const income = await ServerManager.instance.getGameResultIncome().catch(() => null);
    if (income?.coin) this.scheduleOnce(this._showCoinFly, INCOME_DELAY);
    if (income?.diamond) this.scheduleOnce(this._showDiamondFly, INCOME_DELAY);
  }

  private _showCoinFly(): void {
    this._flyTo(this.coinNode, SoundsName.BTN_GOLD);
  }

  private _showDiamondFly(): void {
    this._flyTo(this.diamondNode, SoundsName.BTN_DIAMOND);
  }

  /** Flies copies of `icon` to the top bar. Purely visual: the counter already shows the new amount. */
  private _flyTo(icon: Node, sound: SoundName): void {
    const copies = Array.from({ length: FLYING_ICONS }, () => this.node.addChild(instantiate(icon)));
    for (const copy of copies) copy.scale = 1;
    AnimUtil.flyAnim(copies, 50, { x: 0, y: 0 }, this.node.toLocal(icon.worldPosition), () => bounce(icon));
    AudioManager.instance.playEffect({ path: sound });
  }
}
