import type { Node, Point } from '#engine';
import { BattleListener } from '../convoy/BattleListener';
import { AnimNode, GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';
import { gameNodePool } from '../core/GameNodePool';
import { layerMgr } from '../core/LayerHelper';
import type { DropEnergyVo } from '../core/payloads';
import { DropEnegyItemCtl } from './DropEnegyItemCtl';
import { energyBurst } from './energyBurst';
import { IncomeCoin } from './IncomeCoin';

const EXPLOSION_ICONS = 15;

/** Shows what the dead leave behind. The drops are the children of its node, which shares its frame with the lanes. */
export class DropsLayer extends BattleListener {
  /** Where coins fly to, and where energy does. */
  moveTargetNode!: Node;
  energyTargetNode!: Node;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.DROP_COIN, this.showCoin);
    this.hear(GameEvent.DROP_ENERGY, this.showDropEnergy);
    this.hear(GameEvent.SKILL_EXPLOSION_WEAPONS, this.showEnergy);
  }

  /** What lies still drifts with the road; what is on its way is put back by its own motion. */
  override update(dt: number): void {
    if (gameMgr.runSpeed === 0 || gameMgr.lastRun || gameMgr.isEnd || gameMgr.pause) return;
    const drops = this.node.children;
    const way = gameMgr.runSpeed * dt * gameMgr.gameSpeed;
    for (let i = 0; i < drops.length; i++) drops[i].x -= way;
  }

  private showCoin(position: Point, _value: number, count = 1): void {
    for (let i = 0; i < count; i++) {
      const coin = gameNodePool.take(AnimNode.INCOME_COIN, IncomeCoin);
      if (!coin) return;
      this.node.addChild(coin.node);
      coin.drop(position, this.moveTargetNode);
    }
  }

  private showDropEnergy({ position, value }: DropEnergyVo): void {
    const bean = gameNodePool.take(AnimNode.DROP_ENERGY, DropEnegyItemCtl);
    if (!bean) return;
    this.node.addChild(bean.node).position = position;
    bean.init(this.energyTargetNode, value, this.node.toLocal(layerMgr.car[0].worldPosition));
  }

  private showEnergy(): void {
    energyBurst(this.node, layerMgr.car[0].worldPosition, this.energyTargetNode, EXPLOSION_ICONS);
  }
}
