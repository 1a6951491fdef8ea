import { Button, pictureNamed, type Sprite } from '#engine';
import { userData } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import type { SkillActiveVo } from '../core/payloads';

/** The button of one equipped skill. It casts once, and stays grey for the rest of the battle. */
export class BattleSkillItem extends ComponentBase {
  /** The slot of `userData.useSkills` that it serves. */
  editSkillId = 0;
  skillIcon!: Sprite;
  private used = false;

  override start(): void {
    super.start();
    const skillId = userData.useSkills[this.editSkillId] ?? 0;
    this.node.active = skillId > 0;
    if (skillId > 0) this.skillIcon.frame = pictureNamed(`icon/skiilIcon_${skillId}`);
  }

  /** Not while the view still glides over to the convoy: the one cast would be lost. */
  canUseSkill(): boolean {
    return !this.used && gameMgr.gameInit && !gameMgr.isEnd;
  }

  clickSkill(): void {
    if (!this.canUseSkill()) return;
    this.used = true;
    this.skillIcon.node.grey = true;
    this.skillIcon.color = '#b9b3c9';
    this.node.requireComponent(Button).interactable = false;
    const cast: SkillActiveVo = { skillId: userData.useSkills[this.editSkillId] };
    EventManager.instance.emit(GameEvent.SKILL_ACTIVE, cast);
  }
}
