import type { Node } from '#engine';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { ESkillType, GameEvent } from '../core/GameConst';
import type { SkillActiveVo } from '../core/payloads';
import type { SkillItem } from './BaseSkill';
import type { BaseSkill } from './BaseSkill';

/** The skill manager of the running battle; null while there is none. */
export let skillMng: SkillManager = null!;

/** The share by which a craze raises the weapons' attack and shortens their cool-down. */
const CRAZE_BONUS = 0.5;

export type SkillTable = Readonly<Record<number, (new () => BaseSkill) | undefined>>;

/** Casts the skill whose button was pressed, and keeps the bonus that the weapons read during a craze. */
export class SkillManager extends ComponentBase {
  effectTopLayer!: Node;
  superHeroNode: Node | null = null;
  /**
   * The prefab passes the skill classes in to avoid an import cycle: weapons import this class, and skills import
   * weapons.
   */
  skillCtl: SkillTable = {};
  /** The skill ids of the casts whose bonus is active. */
  private readonly _cdSkillList: number[] = [];
  private _addAttack = 0;
  private _addSpeed = 0;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.SKILL_ACTIVE, this.skillActive);
    skillMng = this;
  }

  override onDestroy(): void {
    if (skillMng === this) skillMng = null!;
    super.onDestroy();
  }

  /** The pool keys of the effects of the equipped skills. */
  getPreloadSkillItems(): SkillItem[] {
    return userData.useSkills.flatMap((id) => (id ? (this.getSafeSkillCmp(id)?.getPreloadList() ?? []) : []));
  }

  getDisplayLayer(top: boolean): Node {
    return top ? this.effectTopLayer : this.node;
  }

  getSuperHeroNode(): Node | null {
    return this.superHeroNode;
  }

  /** A factor on the attack of the weapon pieces. */
  getAddAtk(): number {
    return 1 + this._addAttack;
  }

  /** A factor on the cool-down of the weapon pieces. */
  getAddSpeed(): number {
    return 1 - this._addSpeed;
  }

  /** If two crazes overlap, the bonus ends with the first one. */
  removeSkill(skillId: number): void {
    const index = this._cdSkillList.indexOf(skillId);
    if (index < 0) return;
    this._cdSkillList.splice(index, 1);
    this._addAttack = this._addSpeed = 0;
  }

  skillActive({ skillId }: SkillActiveVo): void {
    this.getSafeSkillCmp(skillId)?.doSkillAct();
    if (skillId !== ESkillType.E_Craze) return;
    this._addAttack = this._addSpeed = CRAZE_BONUS;
    this._cdSkillList.push(skillId);
  }

  getSafeSkillCmp(skillId: number): BaseSkill | null {
    const type = this.skillCtl[skillId];
    if (type) return this.node.getComponent(type) ?? this.node.addComponent(type);
    Logger.error('当前技能未实现', skillId);
    return null;
  }
}
