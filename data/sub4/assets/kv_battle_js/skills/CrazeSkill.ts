import { type Node, Vec2 } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import { ESkillType } from '../core/GameConst';
import { layerMgr } from '../core/LayerHelper';
import { BaseSkill, SkillItem } from './BaseSkill';

export const AURA_ABOVE_HERO = 150;

const place = new Vec2();

/** The aura over the hero while the weapons rage; the bonus itself is the manager's. */
export class CrazeSkill extends BaseSkill {
  protected readonly id = ESkillType.E_Craze;
  protected readonly item = SkillItem.CRAZE;
  private readonly auras: Node[] = [];

  /** The one skill without a sound of its own: the weapons are heard at twice their rate. */
  override doSkillAct(): void {
    const [seconds = 0] = GameConfig.getSkillProperty(this.id, this.getSkillLv());
    const aura = this.placeItem(0, 0);
    if (aura) this.auras.push(aura);
    this.setSkillPos();
    this.scheduleOnce(() => {
      this.removeSkill(this.id);
      // All casts last equally long, so the oldest aura is this one's.
      this.returnItem(this.auras.shift() ?? null);
    }, seconds);
  }

  /** Every frame, for the hero also moves with the whole convoy, of which his own node hears nothing. */
  override update(): void {
    this.setSkillPos();
  }

  setSkillPos(): void {
    for (let i = 0; i < this.auras.length; i++) {
      layerMgr.roleCar.getWorldPosition(place);
      this.auras[i].setWorldPosition(place.x, place.y + AURA_ABOVE_HERO);
      this.auras[i].opacity = layerMgr.roleCar.opacity;
    }
  }
}
