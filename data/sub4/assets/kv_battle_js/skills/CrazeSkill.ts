import { type Node, Vec2 } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import { ESkillType } from '../core/GameConst';
import { layerMgr } from '../core/LayerHelper';
import { BaseSkill, SkillItem } from './BaseSkill';
import { skillMng } from './SkillManager';

export const AURA_ABOVE_HERO = 150;

const place = new Vec2();

/** The aura round the hero while the weapons rage; the bonus itself is the manager's. */
export class CrazeSkill extends BaseSkill {
  protected readonly _skillId = ESkillType.E_Craze;
  protected readonly item = SkillItem.CRAZE;
  private readonly auras: Node[] = [];

  /** The one skill without a sound of its own: the weapons are heard at twice their rate. */
  override doSkillAct(): void {
    const [seconds = 0] = GameConfig.getSkillProperty(this._skillId, this.getSkillLv());
    // Behind the hero, or it would hide his face and his bar.
    const aura = this.placeItem(0, 0, false);
    if (aura) this.auras.push(aura);
    this.update();
    this.scheduleOnce(() => {
      skillMng.removeSkill(this._skillId);
      // All casts last equally long, so the oldest aura is this one's.
      this.returnItem(this.auras.shift() ?? null);
    }, seconds);
  }

  override update(): void {
    for (let i = 0; i < this.auras.length; i++) {
      layerMgr.roleCar.getWorldPosition(place);
      this.auras[i].setWorldPosition(place.x, place.y + AURA_ABOVE_HERO);
    }
  }
}
