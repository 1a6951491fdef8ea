import { type Label, type Node, RigidBody, tween } from '#engine';
import { GameAudio } from '../../kv_battle/core/GameAudio';
import { layerMgr } from '../../kv_battle/core/LayerHelper';
import { PhyGroup } from '../../kv_battle/core/PhyGroup';
import { SoundsName } from '../../QoC/SoundsName';
import { UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { SECOND_TIMESTAMPS, TimeUtil } from '../../QoLibs/time/TimeUtil';
import { BallRoleWeapon } from '../balls/battle/BallRoleWeapon';
import { sideModelBase } from './sideModelBase';

const SKILL_PLANK = 0;
const ITEM_FADES_IN = 0.5;

/** Level 7 also has a skill item: the first ball that touches the item makes the hero's bullets pierce for a while. */
export class sideModelLevel7 extends sideModelBase {
  skillBg!: Node;
  skillItem!: Node;
  lbSkillCD!: Label;
  protected override readonly weaponPlank = 1;
  private roleWeapon!: BallRoleWeapon;
  private isSkillUsed = false;
  /** When the piercing ends, on `TimeUtil.runningTime`'s clock; 0 while it is off. */
  private _multiAtkEndTime = 0;
  private secondsShown = -1;

  override start(): void {
    super.start();
    this.roleWeapon = layerMgr.roleCar.getComponentInChildren(BallRoleWeapon)!;
    this.onBall('touching', this.skillItem, (ball) => ball && this.getSkill());
  }

  override update(dt: number): void {
    super.update(dt);
    if (this._multiAtkEndTime === 0) return;
    // Whatever else sets the count, the bullets pierce as long as the countdown shows.
    if (this.roleWeapon.getAtkTimes() === 0) this.roleWeapon.setAtkTimes(this.levelInfo?.skillNum);
    this.updateSkillTime();
  }

  protected override removePressPlank(index: number): void {
    super.removePressPlank(index);
    if (index !== SKILL_PLANK || !this.skillBg.active) return;
    this.skillBg.active = false;
    this.skillItem.requireComponent(RigidBody).group = PhyGroup.sidePlank1;
  }

  private getSkill(): void {
    if (this.isSkillUsed) return;
    this.isSkillUsed = true;
    const item = this.skillItem;
    tween(item)
      .to(ITEM_FADES_IN, { opacity: 0 })
      .call(() => item.destroy())
      .start();
    GameAudio.instance.play(SoundsName.BTN_UPGRADE);
    EventManager.instance.emit(UserEvent.SIDE_GET_ITEM, { type: 2, skill: item.id });
    this._multiAtkEndTime = TimeUtil.runningTime + SECOND_TIMESTAMPS * (this.levelInfo?.skillTime ?? 0);
    this.lbSkillCD.node.active = true;
    this.updateSkillTime();
  }

  private updateSkillTime(): void {
    const seconds = Math.floor((this._multiAtkEndTime - TimeUtil.runningTime) / SECOND_TIMESTAMPS);
    if (seconds < 0) {
      this._multiAtkEndTime = 0;
      this.roleWeapon.setAtkTimes(0);
      this.lbSkillCD.node.active = false;
    } else if (seconds !== this.secondsShown) {
      this.secondsShown = seconds;
      this.lbSkillCD.text = `${seconds}s`;
    }
  }
}
