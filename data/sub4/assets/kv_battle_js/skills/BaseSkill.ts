import { type Node, Skeleton, tween, type Vec2 } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import type { SkillValueKind } from '../../QoC/rows/itemRows';
import { SoundsName } from '../../QoC/SoundsName';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { GameAudio } from '../core/GameAudio';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { layerMgr } from '../core/LayerHelper';
import type { BaseEnemy } from '../enemies/BaseEnemy';
import { skillMng } from './SkillManager';

export { SkillValueKind as ESkillValueEff } from '../../QoC/rows/itemRows';

/** Pool keys of the prefabs under "entity/skillItem/". */
export const SkillItem = {
  FROZEN: 'frozenSkillItem',
  HIT_BALL: 'hitballSkillItem',
  FALL_FIRE_BALL: 'fallFireBallSkillItem',
  WIND: 'winSkillItem',
  EXPLOSION: 'explosionSkillItem',
  CRAZE: 'crazeSkillItem',
} as const;

/** Skills set out from this far below the first car: on the front lane. */
const ANCHOR_BELOW_CAR = 220;

/** A power that the player casts once in a battle. A value that the tables lack counts as 0. */
export abstract class BaseSkill extends ComponentBase {
  protected abstract readonly _skillId: number;
  /** The pool key of its effect. */
  protected abstract readonly item: string | null;

  getPreloadList(): string[] {
    return this.item ? [this.item] : [];
  }

  doSkillAct(): void {
    Logger.debug('技能使用', this._skillId, this.getSkillLv());
    GameAudio.instance.play(SoundsName.SKILL_ACTIVE + this._skillId);
  }

  protected getSkillLv(): number {
    return userData.getSkillLevel(this._skillId);
  }

  /** The main value as it is stored: seconds, or per cent. */
  protected getStoredValue(): number {
    const level = this.getSkillLv();
    const value = GameConfig.getSkillInfo(this._skillId)?.statsNum[level - 1];
    if (!value) Logger.error(`技能配置有误SkillLv: ${level}`);
    return value ?? 0;
  }

  /** The main value as a fraction. */
  protected getSkillCfgValue(): number {
    return this.getStoredValue() / 100;
  }

  protected getSkillAttrValue(attr: SkillValueKind): number {
    return GameConfig.getSkillDetail(this._skillId, attr)?.statsNum[this.getSkillLv() - 1] ?? 0;
  }

  protected getCarWPos(): Vec2 {
    const anchor = layerMgr.car[0].worldPosition;
    return anchor.set(anchor.x, anchor.y - ANCHOR_BELOW_CAR);
  }

  /** Those on the screen now, without the house. */
  protected livingEnemies(): BaseEnemy[] {
    return gameMgr.enemies.checkEnemies.filter((enemy) => enemy.isAlive());
  }

  /** Its effect at a world point, before or behind all units; null if the battle has not pooled it. */
  protected placeItem(x: number, y: number, top = true): Node | null {
    const item = this.item ? gameNodePool.getNode(this.item) : null;
    if (item) skillMng.getDisplayLayer(top).addChild(item).setWorldPosition(x, y);
    return item;
  }

  protected returnItem(item: Node | null): void {
    if (item) gameNodePool.putNode(item.name, item);
  }

  /** Three of its effects in a staircase before the cars, which travel `way` to the right and are gone after `seconds`. */
  protected launchThree(way: number, seconds: number, firstStep = 0): void {
    const anchor = this.getCarWPos();
    for (let step = 0; step < 3; step++) {
      const item = this.placeItem(anchor.x + 50 * step, anchor.y + 120 * (step + firstStep));
      if (!item) return;
      const figure = item.getComponentInChildren(Skeleton);
      figure?.set('animation', figure.loop);
      tween(item)
        .by(seconds, { x: way })
        .call(() => this.returnItem(item))
        .start();
    }
  }
}
