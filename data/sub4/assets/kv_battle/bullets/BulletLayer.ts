import type { Node } from '#engine';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { GameEvent } from '../core/GameConst';
import { gameNodePool } from '../core/GameNodePool';

/**
 * The component of the enemy bullet layer. Clears that layer and the hero's bullets when the hero dies or the explosion
 * skill is cast.
 */
export class BulletLayer extends ComponentBase {
  roleBulletLayer: Node | null = null;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.BATTLE_HERO_DIE, this.rmAll);
  }

  rmAll(): void {
    Logger.warn(
      '清理敌人子弹...',
      this.node.children.map((bullet) => bullet.name),
    );
    for (const bullet of [...this.node.children, ...(this.roleBulletLayer?.children ?? [])]) {
      gameNodePool.putNode(bullet.name, bullet);
    }
  }
}
