import { Button, pictureNamed, type ProgressBar, type Sprite } from '#engine';
import { userData } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { GameEvent } from '../core/GameConst';
import type { SkillActiveVo } from '../core/payloads';

/**
 * The button of one equipped skill. The cool-down never runs, so the skill is cast once per battle. The button is off
 * before the battle starts, when a cast would find no enemies, and after its end.
 */
export class BattleSkillItem extends ComponentBase {
  /** The button's index in `userData.useSkills`. */
  editSkillId = 0;
  skillIcon!: Sprite;
  /** Darkens the button once the skill has been cast. */
  coolingBar!: ProgressBar;
  private _curCoolingTime = 0;
  private readonly _cfgCoolingTime = 99_999_999;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.GAME_START, () => (this.usable = true));
    this.hear(GameEvent.GAME_STATUS, () => (this.usable = false));
  }

  override start(): void {
    super.start();
    this.initSkill();
  }

  initSkill(): void {
    const skillId = userData.useSkills[this.editSkillId] ?? 0;
    this.node.active = skillId > 0;
    if (skillId > 0) this.skillIcon.frame = pictureNamed(`icon/skiilIcon_${skillId}`);
    this.usable = false;
  }

  canUseSkill(): boolean {
    return this._curCoolingTime <= 0;
  }

  clickSkill(): void {
    if (!this.canUseSkill()) return;
    const cast: SkillActiveVo = { skillId: userData.useSkills[this.editSkillId] };
    this._curCoolingTime = this._cfgCoolingTime;
    this.coolingBar.node.active = true;
    this.usable = false;
    EventManager.instance.emit(GameEvent.SKILL_ACTIVE, cast);
  }

  private set usable(value: boolean) {
    this.node.requireComponent(Button).interactable = value;
    this.skillIcon.node.grey = !value;
  }
}
