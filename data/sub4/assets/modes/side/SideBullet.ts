import { layerMgr } from '../../kv_battle/core/LayerHelper';
import { Ball } from '../balls/board/Ball';
import type { BallBoard } from '../balls/board/BallBoard';

/** A falling ball is collected when it is less than this far above the hero's car. */
const TAKEN_AT = 60;

/** A marble of the side mode. It becomes ammunition at the hero's height, even if it missed the ammunition sensor. */
export class SideBullet extends Ball {
  /** A gun ball brings the level's gun instead of ammunition. */
  bGun = false;
  board: BallBoard | null = null;

  override update(): void {
    if (!this.board) return;
    const height = this.node.worldY - layerMgr.roleCar.worldY;
    if (!this.bGun) {
      if (height < TAKEN_AT) this.board.collect(this);
    } else if (height < 0) {
      this.board.handOverGun();
      this.node.destroy();
    }
  }
}
