import { type Node, type Point, Rect, Vec2 } from '#engine';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { AnimNode, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { layerMgr } from '../core/LayerHelper';
import { MathHelper } from '../core/MathHelper';
import type { DropEnergyVo } from '../core/payloads';
import { DropEnegyItemCtl } from './DropEnegyItemCtl';
import { energyBurst } from './energyBurst';
import { IncomeCoin } from './IncomeCoin';

const EXPLOSION_ICONS = 15;
/** The area in which a bean wanders, relative to the first car. */
const WANDER_BOX = new Rect(30, 10, 120, 200);
const WANDER_POINTS = 5;

/** Shows the coins and energy that dead enemies drop, and the energy that the explosion skill refunds. */
export class DropsLayer extends ComponentBase {
  /** The parent of all drops. It has the same coordinate space as the lanes. */
  effectTopLayer!: Node;
  /** The counters that coins and energy fly to. */
  moveTargetNode!: Node;
  energyTargetNode!: Node;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.DROP_COIN, this.showCoin);
    this.hear(GameEvent.DROP_ENERGY, this.showDropEnergy);
    this.hear(GameEvent.SKILL_EXPLOSION_WEAPONS, this.showEnergy);
  }

  /**
   * Moves all drops with the road. Drops in flight are not affected, because their own motion sets their position
   * again.
   */
  override update(dt: number): void {
    if (gameMgr.runSpeed === 0 || gameMgr.lastRun || gameMgr.isEnd || gameMgr.pause) return;
    const drops = this.effectTopLayer.children;
    const way = gameMgr.runSpeed * dt * gameMgr.gameSpeed;
    for (let i = 0; i < drops.length; i++) drops[i].x -= way;
  }

  showCoin(position: Point, _value: number, count = 1): void {
    for (let i = 0; i < count; i++) {
      const coin = gameNodePool.take(AnimNode.INCOME_COIN, IncomeCoin);
      if (!coin) return;
      this.effectTopLayer.addChild(coin.node);
      coin.playJumpAct(position, this.moveTargetNode);
    }
  }

  showDropEnergy({ position, value }: DropEnergyVo): void {
    const bean = gameNodePool.take(AnimNode.DROP_ENERGY, DropEnegyItemCtl);
    if (!bean) return;
    this.effectTopLayer.addChild(bean.node).position = position;
    bean.init(this.energyTargetNode.worldPosition, this.effectTopLayer, value);
    bean.playRandomMove(this.getRandomRectPos(WANDER_POINTS));
  }

  showEnergy(): void {
    const source = layerMgr.car[0].worldPosition;
    energyBurst(this.effectTopLayer, source, this.energyTargetNode.worldPosition, EXPLOSION_ICONS);
  }

  private getRandomRectPos(count: number): Point[] {
    const car = this.effectTopLayer.toLocal(layerMgr.car[0].worldPosition);
    return Array.from({ length: count }, () => {
      const point = new Vec2();
      MathHelper.getRandomPointInRect(WANDER_BOX, point);
      return point.add(car);
    });
  }
}
