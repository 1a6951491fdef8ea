import type { Sprite } from '#engine';
import { userData, UserEvent } from '../../../QoC/UserData';
import { SKILLS } from '../itemKinds';
import { ItemCell } from './ItemCell';

/** The tile of a skill. Its icon is grey while the skill is equipped. */
export class DrawSkillItem extends ItemCell {
  readonly kind = SKILLS;
  /** Skills have no quality: each is revealed like a rare card. */
  readonly quality = 2;

  protected get revealSprite(): Sprite {
    return this.icon;
  }

  override onLoad(): void {
    super.onLoad();
    this.hear(UserEvent.USE_SKILL, this.onUseSkill);
    this.hear(UserEvent.UNUSE_SKILL, this.onUseSkill);
  }

  override init(skillId: number): void {
    super.init(skillId);
    this.onUseSkill();
  }

  onUseSkill(): void {
    this.icon.node.grey = userData.useSkills.includes(this.id);
  }
}
