import { isDungeonUnlocked } from '../../QoC/dungeons';
import { GameConfig } from '../../QoC/GameConfig';
import { ServerManager } from '../../QoC/ServerManager';
import { EUniverseMode, userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { GuideNewMng } from '../../kv_res/guide/GuideNewMng';
import { GuideUI } from '../../kv_res/guide/GuideUI';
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

/** On the home layer's root: leads the player to tabs that have opened, one at a time. */
export class HomeGuides extends ComponentBase {
  /** Stays until its tab is chosen. */
  private _guideUI: GuideUI | null = null;

  override onEnable(): void {
    super.onEnable();
    this.scheduleOnce(this._checkGuide);
  }

  tabChosen(tab: HomeTab): void {
    if (!hasJustOpened(tab)) return;
    void ServerManager.instance.completeFunc(tab.guide);
    userData.removeFuncGuide(tab.lock.flag);
    this._guideUI?.node.destroy();
    this._guideUI = null;
  }

  /** Whether the skills are open, even if their guide is finished. */
  checkSkillGuide(): boolean {
    if (!skillsAreOpen()) return false;
    GuideNewMng.instance.checkGuide(SKILL_GUIDE, this.node);
    return true;
  }

  /** Whether the first dungeon is open, even if its guide is finished. */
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
