import type { Sprite } from '#engine';
import { userData, UserEvent } from '../../../QoC/UserData';
import { EventManager } from '../../../QoLibs/core/EventManager';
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
    EventManager.instance.on(UserEvent.USE_SKILL, this.onUseSkill, this);
    EventManager.instance.on(UserEvent.UNUSE_SKILL, this.onUseSkill, this);
  }

  override onDestroy(): void {
    EventManager.instance.offTarget(this);
    super.onDestroy();
  }

  override init(skillId: number): void {
    super.init(skillId);
    this.onUseSkill();
  }

  onUseSkill(): void {
    this.icon.node.grey = userData.useSkills.includes(this.id);
  }
}
