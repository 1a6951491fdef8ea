import type { Label, Node, ProgressBar, Sprite } from '#engine';
import { GuideNewMng } from '../../../kv_res/guide/GuideNewMng';
import { GameConfig } from '../../../QoC/GameConfig';
import { ServerManager } from '../../../QoC/ServerManager';
import { userData, UserEvent } from '../../../QoC/UserData';
import { localError } from '../../../QoLibs/core/CustomError';
import { EventManager } from '../../../QoLibs/core/EventManager';
import { type ItemInfoParams, ItemInfoPopup } from '../ItemInfoPopup';
import { SKILLS, upgradeProgress } from '../itemKinds';
import { isSlotOpen } from './skillLocks';

const EQUIP_GUIDE = 24;

interface SkillInfoParams extends ItemInfoParams {
  skillId: number;
}

/** The skill's description, with its values at that level in place of "n1", "n2". */
function effectText(skillId: number, level: number): string {
  return GameConfig.getSkillProperty(skillId, level).reduce(
    (text, value, index) => text.replace(`n${index + 1}`, String(value)),
    GameConfig.skillCopywriting[skillId]?.copywriting ?? '',
  );
}

/** The first empty slot. Throws an error record for the toast if the skill is equipped or no unlocked slot is free. */
function freeSlotFor(skillId: number): number {
  const slots = userData.useSkills;
  if (slots.includes(skillId)) throw localError('当前技能已装备');
  const slot = slots.indexOf(0);
  if (slot < 0) throw localError('技能装备已满');
  const openSlots = slots.filter((_, index) => isSlotOpen(index)).length;
  if (slots.filter(Boolean).length >= openSlots) throw localError('请先解锁技能装备栏');
  return slot;
}

/** The detail popup of an owned skill, with buttons to equip or unequip it and to upgrade it. */
export class SkillInfoPopup extends ItemInfoPopup<SkillInfoParams> {
  spSkill!: Sprite;
  lblSkillName!: Label;
  lblLevel!: Label;
  lblProperty!: Label;
  lblChipCount!: Label;
  chipBar!: ProgressBar;
  lblOperate!: Label;
  /** Grey while no upgrade is possible, but still tappable: the tap shows the reason. */
  btnUpgrade!: Node;
  private _skillId = 0;
  /** Whether the button offers to unequip the skill. */
  private _isUse = false;

  override init(params: SkillInfoParams): void {
    super.init(params);
    this._skillId = params.skillId;
    this.refresh();
    GuideNewMng.instance.checkGuide(EQUIP_GUIDE, this.node.parent!);
  }

  refresh(): void {
    const id = this._skillId;
    const level = SKILLS.level(id);
    const { canUpgrade, share, text } = upgradeProgress(SKILLS, id);
    this.spSkill.frame = SKILLS.icon(id);
    this.lblSkillName.text = SKILLS.name(id);
    this.lblLevel.text = SKILLS.levelPrefix + level;
    this.lblProperty.text = effectText(id, level);
    this.lblChipCount.text = text;
    this.chipBar.progress = share;
    this.btnUpgrade.grey = this.chipBar.barSprite.node.grey = !canUpgrade;
    this._isUse = userData.useSkills.includes(id);
    this.lblOperate.text = this._isUse ? '卸下' : '装备';
  }

  async onOperate(): Promise<void> {
    await this.act(() => (this._isUse ? this._unequip() : this._equip()));
  }

  onUpgrade(): Promise<void> {
    return this.upgrade(() => ServerManager.instance.upgradeSkill(this._skillId));
  }

  private async _equip(): Promise<void> {
    const equipped = await ServerManager.instance.useSkill(this._skillId, freeSlotFor(this._skillId));
    userData.takeOver(equipped);
    EventManager.instance.emit(UserEvent.USE_SKILL, equipped);
  }

  private async _unequip(): Promise<void> {
    const removed = await ServerManager.instance.unUseSkill(this._skillId);
    userData.takeOver(removed);
    EventManager.instance.emit(UserEvent.UNUSE_SKILL, removed);
  }
}
