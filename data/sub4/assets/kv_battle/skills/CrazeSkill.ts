import { type Node, Vec2 } from '#engine';
import { GameConfig } from '../../QoC/GameConfig';
import { ESkillType } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { layerMgr } from '../core/LayerHelper';
import { BaseSkill, SkillItem } from './BaseSkill';

export const AURA_ABOVE_HERO = 150;

interface Craze {
  readonly aura: Node | null;
  /** Real seconds, whatever the battle's speed, without pauses. */
  left: number;
}

const place = new Vec2();

/** Shows the aura over the hero during a craze. `SkillManager` holds the weapons' bonus. */
export class CrazeSkill extends BaseSkill {
  protected readonly id = ESkillType.E_Craze;
  protected readonly item = SkillItem.CRAZE;
  /** In the order of their ends, as all last equally long. */
  private readonly crazes: Craze[] = [];

  /** The only skill without a sound: the weapons, firing twice as fast, are loud enough. */
  override doSkillAct(): void {
    const [seconds = 0] = GameConfig.getSkillProperty(this.id, this.getSkillLv());
    this.crazes.push({ aura: this.placeItem(0, 0), left: seconds });
    this.setSkillPos();
  }

  override update(dt: number): void {
    const { crazes } = this;
    if (!gameMgr.pause) for (let i = 0; i < crazes.length; i++) crazes[i].left -= dt;
    if (crazes.length > 0 && crazes[0].left <= 0) {
      this.removeSkill(this.id);
      this.returnItem(crazes.shift()!.aura);
    }
    this.setSkillPos();
  }

  /** Called in every frame, because the hero's node gets no event when the whole convoy moves. */
  setSkillPos(): void {
    for (let i = 0; i < this.crazes.length; i++) {
      const { aura } = this.crazes[i];
      if (!aura) continue;
      layerMgr.roleCar.getWorldPosition(place);
      aura.setWorldPosition(place.x, place.y + AURA_ABOVE_HERO);
      aura.opacity = layerMgr.roleCar.opacity;
    }
  }
}
