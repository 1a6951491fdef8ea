import { Component, Vec2 } from '#engine';
import type { BaseEnemy } from './BaseEnemy';

const ABOVE_FEET = 30;

/** The marker above an enemy that carries energy. It follows the enemy in its lane and hides when the enemy dies. */
export class BaseFollowEnemyTag extends Component {
  private followed: BaseEnemy | null = null;
  private readonly _offset = new Vec2();

  init(enemy: BaseEnemy): void {
    this.followed = enemy;
    this.node.active = true;
    this.update();
  }

  setOffset(x: number, y: number): void {
    this._offset.set(x, y);
    this.update();
  }

  override update(): void {
    const { followed, node, _offset } = this;
    if (!followed) return;
    if (!followed.isValid || !followed.node.activeInHierarchy || !followed.isAlive()) return this.recoverEffect();
    if (node.parent !== followed.node.parent) node.parent = followed.node.parent;
    node.setPosition(followed.node.x + _offset.x, followed.node.y + ABOVE_FEET + _offset.y);
  }

  recoverEffect(): void {
    this.followed = null;
    this.node.active = false;
  }
}
