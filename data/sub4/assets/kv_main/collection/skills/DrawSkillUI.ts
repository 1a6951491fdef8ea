import type { Label, Node, Sprite, TouchEvent } from '#engine';
import { GuideNewMng } from '../../../kv_res/guide/GuideNewMng';
import { bounce } from '../../../kv_res/kit/bounce';
import { ToastMgr } from '../../../kv_res/toast/ToastMgr';
import { GameConfig } from '../../../QoC/GameConfig';
import { ServerManager } from '../../../QoC/ServerManager';
import { userData, UserEvent } from '../../../QoC/UserData';
import { DrawPage } from '../DrawPage';
import { SKILLS } from '../itemKinds';
import { isSlotOpen } from './skillLocks';

const DRAW_GUIDE = 22;
const LIST_GUIDE = 23;

/** Each slot's unlock condition for the toast, which appends "解锁". */
const SLOT_CONDITIONS = ['', '进化至赤火燎原', '跃迁至武侠宇宙'];

/** The card tab's second page: the owned skills, the three equip slots, and draws for silver. */
export class DrawSkillUI extends DrawPage {
  /** By slot: the equipped skill's icon, and the cover of a slot that is not open yet. */
  useSkillSps: Sprite[] = [];
  useSkillLock: Node[] = [];
  lblSilver!: Label;
  lblOneCost!: Label;
  lblTenCost!: Label;

  protected readonly kind = SKILLS;

  override onEnable(): void {
    super.onEnable();
    this.scheduleOnce(this._checkGuides);
  }

  override start(): void {
    super.start();
    this.hear(UserEvent.SILVER_CHANGE, this._setSilverLabel);
    this.hear(UserEvent.USE_SKILL, this._showEquipped);
    this.hear(UserEvent.UNUSE_SKILL, this.updateUseSkillUI);
    // A jump to the next universe pays silver without emitting `SILVER_CHANGE`.
    this.hear(UserEvent.ERA_CHANGE, this.refresh);
  }

  onOneDraw(): Promise<void> {
    const drawOne = async () => {
      const { skillId, changed } = await ServerManager.instance.drawSkillOne();
      return { changed, ids: [skillId] };
    };
    return this.draw(drawOne, () => this._checkListGuide());
  }

  onTenDraw(): Promise<void> {
    return this.draw(async () => {
      const { skillIds, changed } = await ServerManager.instance.drawSkillTen();
      return { changed, ids: skillIds };
    });
  }

  /** Handles a tap on an equip slot; `data` is the slot's index. */
  onUseSkill(_event: TouchEvent, data: string): void {
    const slot = Number(data);
    const skillId = userData.useSkills[slot];
    if (!isSlotOpen(slot)) ToastMgr.instance.showToast(`${SLOT_CONDITIONS[slot]}解锁`);
    else if (skillId) this.showInfo(skillId);
    else ToastMgr.instance.showToast('没有装备技能');
  }

  protected override refresh(): void {
    super.refresh();
    this.lblOneCost.text = String(GameConfig.basic.drawSkillSilver);
    this.lblTenCost.text = String(GameConfig.basic.drawSkillTenSilver);
    this._setSilverLabel();
    this.updateUseSkillUI();
  }

  private updateUseSkillUI(): void {
    this.useSkillSps.forEach((icon, slot) => {
      const skillId = userData.useSkills[slot];
      icon.frame = skillId ? SKILLS.icon(skillId) : null;
      this.useSkillLock[slot].active = !isSlotOpen(slot);
    });
  }

  private _showEquipped({ index }: { index: number }): void {
    this.updateUseSkillUI();
    bounce(this.useSkillSps[index].node, 1.6);
  }

  private _setSilverLabel(): void {
    this.lblSilver.text = String(userData.silver);
    const { drawSkillSilver, drawSkillTenSilver } = GameConfig.basic;
    this.greyDraws(userData.silver, drawSkillSilver, drawSkillTenSilver);
  }

  private _checkGuides(): void {
    if (!GuideNewMng.instance.checkGuide(DRAW_GUIDE, this.node)) this._checkListGuide();
  }

  /** The list guide points at the first skill, so show it only once the player owns one. */
  private _checkListGuide(): void {
    if (this.list.numItems > 0) GuideNewMng.instance.checkGuide(LIST_GUIDE, this.node);
  }
}
