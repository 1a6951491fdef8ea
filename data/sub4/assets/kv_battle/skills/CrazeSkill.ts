import { type Node, Vec2 } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import { ESkillType } from '../core/GameConst';
import { layerMgr } from '../core/LayerHelper';
import { BaseSkill, SkillItem } from './BaseSkill';

export const AURA_ABOVE_HERO = 150;

const place = new Vec2();

/** Shows the aura over the hero during a craze. `SkillManager` holds the weapons' bonus. */
export class CrazeSkill extends BaseSkill {
  protected readonly id = ESkillType.E_Craze;
  protected readonly item = SkillItem.CRAZE;
  private readonly auras: Node[] = [];

  /** The only skill without a sound: the weapons, firing twice as fast, are loud enough. */
  override doSkillAct(): void {
    const [seconds = 0] = GameConfig.getSkillProperty(this.id, this.getSkillLv());
    const aura = this.placeItem(0, 0);
    if (aura) this.auras.push(aura);
    this.setSkillPos();
    this.scheduleOnce(() => {
      this.removeSkill(this.id);
      // All casts last equally long, so the oldest aura belongs to this cast.
      this.returnItem(this.auras.shift() ?? null);
    }, seconds);
  }

  /** Follows the hero every frame, because the hero's node gets no event when the whole convoy moves. */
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
