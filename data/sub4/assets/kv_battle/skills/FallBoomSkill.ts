import { type Point, Rect, Skeleton, Vec2 } from '#engine';
import { EventManager } from '../../QoLibs/core/EventManager';
import { Logger } from '../../QoLibs/core/Logger';
import { ESkillType, GameEvent } from '../core/GameConst';
import { MathHelper } from '../core/MathHelper';
import { BaseSkill, SkillItem } from './BaseSkill';

const METEORS = 10;
const GAP_SECONDS = 0.2;

/** Drops ten meteors. Each damages all enemies who have come near, wherever it lands. */
export class FallBoomSkill extends BaseSkill {
  protected readonly id = ESkillType.E_FallBoom;
  protected readonly item = SkillItem.FALL_FIRE_BALL;

  override doSkillAct(): void {
    Logger.debug('陨石技能使用');
    super.doSkillAct();
    const anchor = this.getCarWPos();
    const area = new Rect(anchor.x + 20, anchor.y, 450, 320);
    const share = this.getSkillCfgValue();
    for (let meteor = 0; meteor < METEORS; meteor++) {
      const landing = new Vec2();
      MathHelper.getRandomPointInRect(area, landing);
      this.scheduleOnce(() => this.drop(landing, share), GAP_SECONDS * meteor);
    }
  }

  private drop({ x, y }: Point, share: number): void {
    const meteor = this.placeItem(x, y);
    const strike = () => {
      for (const enemy of this.livingEnemies().reverse()) enemy.attackedByPercent(share);
      this.returnItem(meteor);
      EventManager.instance.emit(GameEvent.SHAKE);
    };
    const figure = meteor?.getComponentInChildren(Skeleton);
    if (figure) figure.playThen('animation', strike);
    else strike();
  }
}
