import { type Node, Skeleton, tween, Vec2 } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import type { SkillInfo } from '../../QoC/rows/itemRows';
import { SoundsName } from '../../QoC/SoundsName';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { GameAudio } from '../core/GameAudio';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { layerMgr } from '../core/LayerHelper';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import type { ESkillValueEff } from './ESkillValueEff';
import { skillMng } from './SkillManager';

/** Pool keys of the prefabs under "entity/skillItem/". */
export const SkillItem = {
  FROZEN: 'frozenSkillItem',
  HIT_BALL: 'hitballSkillItem',
  FALL_FIRE_BALL: 'fallFireBallSkillItem',
  WIND: 'winSkillItem',
  EXPLOSION: 'explosionSkillItem',
  CRAZE: 'crazeSkillItem',
} as const;
export type SkillItem = (typeof SkillItem)[keyof typeof SkillItem];

/** Skill effects start this far below the first car, on the front lane. */
const ANCHOR_BELOW_CAR = 220;
/** Longer than any battle, so that a skill is cast only once. */
const COOL_DOWN = 999_999;

/** A skill that the player casts once per battle. A value that the tables lack counts as 0. */
export abstract class BaseSkill extends ComponentBase {
  protected abstract readonly id: number;
  /** The pool key of the skill's effect. */
  protected abstract readonly item: SkillItem | null;
  private _skillId = 0;
  private _skillLv = 0;
  private _skillCfgInfo: SkillInfo | undefined;
  private readonly _selfNodeWPos = new Vec2();

  /** Not in `start`: a skill that was not preloaded is cast in the frame in which it is created. */
  override onLoad(): void {
    super.onLoad();
    this.initSkill(this.id);
  }

  initSkill(skillId: number): void {
    this._skillId = skillId;
    this._skillLv = userData.getSkillLevel(skillId);
    this._skillCfgInfo = GameConfig.getSkillInfo(skillId);
  }

  getSkillLv(): number {
    return this._skillLv;
  }

  getSkillCfg(): SkillInfo | undefined {
    return this._skillCfgInfo;
  }

  /** The skill's main value as a fraction. */
  getSkillCfgValue(): number {
    return this.getStoredValue() / 100;
  }

  /** One of the skill's further values, as it is in the table. */
  getSkillAttrValue(attr: ESkillValueEff): number {
    return GameConfig.getSkillDetail(this._skillId, attr)?.statsNum[this._skillLv - 1] ?? 0;
  }

  /** The world point at which effects start. The next call overwrites the result. */
  getCarWPos(): Vec2 {
    const anchor = layerMgr.car[0].getWorldPosition(this._selfNodeWPos);
    return anchor.set(anchor.x, anchor.y - ANCHOR_BELOW_CAR);
  }

  getDisplayLayer(top: boolean): Node {
    return skillMng.getDisplayLayer(top);
  }

  getPreloadList(): SkillItem[] {
    return this.item ? [this.item] : [];
  }

  doSkillAct(): void {
    Logger.debug('技能使用', this._skillId, this._skillLv);
    GameAudio.instance.play(SoundsName.SKILL_ACTIVE + this._skillId);
  }

  removeSkill(skillId: number): void {
    skillMng.removeSkill(skillId);
  }

  // Not used by any screen yet: for a skill that can be cast again, and for code that must know which one it has.
  getSkillId(): number {
    return this._skillId;
  }
  getSkillEffectType(): number | undefined {
    return this.getSkillCfg()?.statsType;
  }
  getSKillCd(): number {
    return COOL_DOWN;
  }

  /** The skill's main value as it is in the table: seconds or per cent. */
  protected getStoredValue(): number {
    const value = this.getSkillCfg()?.statsNum[this._skillLv - 1];
    if (!value) Logger.error(`技能配置有误SkillLv: ${this._skillLv}`);
    return value ?? 0;
  }

  /** The living enemies that are targets now, without the house. */
  protected livingEnemies(): BaseEnemy[] {
    return gameMgr.checkEnemies.filter((enemy) => enemy.isAlive());
  }

  /** Puts the skill's effect at a world point, in front of all units. Null if the battle has not pooled the effect. */
  protected placeItem(x: number, y: number): Node | null {
    const item = this.item ? gameNodePool.getNode(this.item) : null;
    if (item) this.getDisplayLayer(true).addChild(item).setWorldPosition(x, y);
    return item;
  }

  protected returnItem(item: Node | null): void {
    if (item) gameNodePool.putNode(item.name, item);
  }

  /**
   * Shows three of the skill's effects, staggered in front of the cars. They move `way` pixels to the right within
   * `seconds`.
   */
  protected launchThree(way: number, seconds: number, firstStep = 0): void {
    const anchor = this.getCarWPos();
    for (let step = 0; step < 3; step++) {
      const item = this.placeItem(anchor.x + 50 * step, anchor.y + 120 * (step + firstStep));
      if (!item) return;
      const figure = item.getComponentInChildren(Skeleton);
      figure?.set('animation', figure.loop);
      tween(item)
        .by(seconds, { x: way })
        // A gust has left a phone's screen by now, but not a wider one.
        .to(0.15, { opacity: 0 })
        .set({ opacity: 255 })
        .call(() => this.returnItem(item))
        .start();
    }
  }
}
