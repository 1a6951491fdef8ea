import { instantiate, type Node, type Toggle, type ToggleGroup } from '#engine';
import { GuideNewMng } from '../../kv_res/guide/GuideNewMng';
import { HomeEvent } from '../../kv_res/HomeConst';
import { ToastMgr } from '../../kv_res/toast/ToastMgr';
import { FuncOpenType, GameConfig } from '../../QoC/GameConfig';
import { userData, UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { FragmentBase } from '../../QoLibs/ui/FragmentBase';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { skillsAreOpen } from './skills/skillLocks';

const Page = { CARDS: 0, SKILLS: 1, CLOSED: 2 } as const;
export const MENU_TITLES = ['卡牌', '技能', '宇宙4'];

const SKILL_PAGE = { bundleName: 'kv_main', path: 'ui/DrawSkillUI' } as const;
const CLOSED_TIP = '功能暂未开放，敬请期待';
const FREE_DRAW_GUIDE = 10;
const SKILL_MENU_GUIDE = 21;
const GUIDE_DELAY = 0.1;

/** The card tab: a menu over the card page and the skill page, which is loaded when it is first chosen. */
export class DrawCardFragment extends FragmentBase {
  menu!: ToggleGroup;
  cardPage!: Node;
  /** Shown instead of the skill page while that is loading. */
  loadingSign!: Node;
  /** The skill toggle's unlocked and locked looks while it is not selected. */
  skillTitle!: Node;
  skillLock!: Node;
  private _skillPage: Node | null = null;
  private _selectTgIdx: number = Page.CARDS;

  override onLoad(): void {
    super.onLoad();
    this.hear(UserEvent.ERA_CHANGE, this.initMenu);
  }

  /** The tab always opens on the card page, to match the title that `MainLayer` sets. */
  override onEnable(): void {
    super.onEnable();
    this._showPage(Page.CARDS);
    this.initMenu();
    this.scheduleOnce(this._checkGuides, GUIDE_DELAY);
  }

  initMenu(): void {
    this.skillTitle.active = skillsAreOpen();
    this.skillLock.active = !skillsAreOpen();
  }

  async onToggleMenu(toggle: Toggle): Promise<void> {
    const page = this.menu.toggles.indexOf(toggle);
    if (page === Page.CLOSED) return this._refuse(CLOSED_TIP);
    if (page === Page.SKILLS) {
      if (!skillsAreOpen()) return this._refuse(GameConfig.funcOpen[FuncOpenType.DRAW_SKILL]?.clickTip);
      if (!this._skillPage && !(await this._loadSkillPage())) return this._refuse(ResUtil.LOAD_FAILED);
      // The player may have left the tab or selected another page during the load.
      if (!this.enabledInHierarchy || !toggle.isChecked) return;
    }
    this._showPage(page);
    EventManager.instance.emit(HomeEvent.CHANGE_UI_TITLE, MENU_TITLES[page]);
  }

  private _showPage(page: number): void {
    this._selectTgIdx = page;
    this.menu.toggles[page].setIsCheckedWithoutNotify(true);
    this.loadingSign.active = false;
    this.cardPage.active = page === Page.CARDS;
    if (this._skillPage) this._skillPage.active = page === Page.SKILLS;
  }

  private _refuse(tip: string | undefined): void {
    if (!this.isValid) return;
    this._showPage(this._selectTgIdx);
    if (tip) ToastMgr.instance.showToast(tip);
  }

  /** Returns false if the load failed. Of overlapping loads only the first builds the page. */
  private async _loadSkillPage(): Promise<boolean> {
    // The card page's buttons lie where the player expects the skill page's.
    this.cardPage.active = false;
    this.loadingSign.active = true;
    const prefab = await ResUtil.loadAsset(SKILL_PAGE).catch((error: unknown) =>
      Logger.error('DrawCardFragment load DrawSkillUI error:', error),
    );
    if (!prefab) return false;
    if (this.isValid && !this._skillPage) {
      this.addRef(prefab);
      this._skillPage = instantiate(prefab);
      this._skillPage.active = false;
      // Insert the page after the menu in draw order, so that the page's guides shade the menu too.
      this.node.insertChild(this._skillPage, this.cardPage.siblingIndex);
    }
    return true;
  }

  private _checkGuides(): void {
    if (this._selectTgIdx !== Page.CARDS) return;
    const guides = GuideNewMng.instance;
    if (userData.drawCardSum === 0 && guides.checkGuide(FREE_DRAW_GUIDE, this.node)) return;
    if (skillsAreOpen()) guides.checkGuide(SKILL_MENU_GUIDE, this.node);
  }
}
