import { GuideNewMng } from '../../kv_res/guide/GuideNewMng';
import { GuideUI } from '../../kv_res/guide/GuideUI';
import { isDungeonUnlocked } from '../../QoC/dungeons';
import { GameConfig } from '../../QoC/GameConfig';
import { ServerManager } from '../../QoC/ServerManager';
import { EUniverseMode, userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { skillsAreOpen } from '../collection/skills/skillLocks';
import { HOME_TABS, type HomeTab, isOpen } from './homeTabs';

const SKILL_GUIDE = 20;
const DUNGEON_GUIDE = 27;

const hasJustOpened = (tab: HomeTab): tab is Required<HomeTab> =>
  tab.guide !== undefined && tab.lock !== undefined && isOpen(tab) && userData.isFuncGuide(tab.lock.flag);

function firstDungeonIsOpen(): boolean {
  const first = GameConfig.bossLevel.at(0);
  return first !== undefined && isDungeonUnlocked(first);
}

/** Points the player to newly unlocked tabs, one at a time. Sits on the home layer's root. */
export class HomeGuides extends ComponentBase {
  /** The guide to a new tab. The guide stays until that tab is selected. */
  private _guideUI: GuideUI | null = null;

  override onEnable(): void {
    super.onEnable();
    this.scheduleOnce(this._checkGuide);
  }

  tabChosen(tab: HomeTab): void {
    if (!hasJustOpened(tab)) return;
    void ServerManager.instance.completeFunc(tab.guide, tab.lock.flag);
    userData.removeFuncGuide(tab.lock.flag);
    this._guideUI?.node.destroy();
    this._guideUI = null;
  }

  /** Shows the skill guide if it is due. Returns whether skills are unlocked, even if the guide is finished. */
  checkSkillGuide(): boolean {
    if (!skillsAreOpen()) return false;
    GuideNewMng.instance.checkGuide(SKILL_GUIDE, this.node);
    return true;
  }

  /**
   * Shows the dungeon guide if it is due. Returns whether the first dungeon is unlocked, even if the guide is finished.
   */
  checkBossLevelGuide(): boolean {
    if (!firstDungeonIsOpen()) return false;
    GuideNewMng.instance.checkGuide(DUNGEON_GUIDE, this.node);
    return true;
  }

  createGuideUI(id: number): void {
    void ServerManager.instance.showWeakGuide(id);
    this._guideUI = GuideUI.createNow(this.node);
    this._guideUI?.refreshById(id);
  }

  private _checkGuide(): void {
    if (userData.universeMode >= EUniverseMode.E_Chaos) return Logger.log('MainLayer checkGuide 混沌宇宙的不进行引导');
    if (this._guideUI) return;
    const opened = HOME_TABS.find(hasJustOpened);
    if (opened) this.createGuideUI(opened.guide);
    else if (!this.checkSkillGuide()) this.checkBossLevelGuide();
  }
}
