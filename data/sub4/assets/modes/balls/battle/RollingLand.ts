import { Component, type Node } from '#engine';
import { gameMgr } from '../../../kv_battle/core/GameManager';
import { FAR_SHARE } from '../../../kv_battle/stage/GameBg';

/** The width of a scenery strip's picture. */
export const LAND_TILE = 1000;

/** Scrolls the scenery behind the hero's car at the battle's run speed. */
export class RollingLand extends Component {
  near!: Node;
  far!: Node;
  private travelled = 0;

  override update(dt: number): void {
    if (gameMgr.pause || gameMgr.isEnd || gameMgr.lastRun) return;
    this.travelled += gameMgr.runSpeed * dt;
    this.near.x = -(this.travelled % LAND_TILE);
    this.far.x = -((this.travelled * FAR_SHARE) % LAND_TILE);
  }
}
