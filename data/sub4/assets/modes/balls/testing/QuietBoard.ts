import { DESIGN_HEIGHT, DESIGN_WIDTH, director, type Node } from '#engine';
import { startMode } from '../../../../testing/playMode';
import { WaveSpawner } from '../../../kv_battle/waves/WaveSpawner';
import { MINI_MODES } from '../../../QoC/miniModes';
import type { Board, XY } from '../../../QoC/tables/boards/Board';
import { userData } from '../../../QoC/UserData';
import { BallRoleWeapon } from '../battle/BallRoleWeapon';
import { BoardInPlay } from './BoardInPlay';

/** A level whose cup and waves are stopped, so that a test can place its own balls. */
export class QuietBoard extends BoardInPlay {
  static async open(board: Board): Promise<QuietBoard> {
    const visit = await startMode(MINI_MODES[board.mode], { level: board.level });
    const play = new QuietBoard(visit, board);
    play.script['stopDropping']();
    play.spawner.enabled = false;
    for (const ball of play.balls) ball.destroy();
    play.run(0.1);
    userData.roleHaveBullet = 0;
    return play;
  }

  get hero(): BallRoleWeapon {
    return this.visit.layer.getComponentInChildren(BallRoleWeapon)!;
  }

  get spawner(): WaveSpawner {
    return director.root.getComponentInChildren(WaveSpawner)!;
  }

  /** Puts a ball at that place of the board's drawing, as if the gate `source` had made it. */
  put([x, y]: XY, source = 0): Node {
    const { script } = this;
    const { worldX, worldY } = script.node;
    return script['cloneBullet'](script.Bullet, source, worldX + x - DESIGN_WIDTH / 2, worldY + DESIGN_HEIGHT / 2 - y);
  }

  run(seconds: number): void {
    this.visit.war.stage.step(Math.round(60 * seconds));
  }
}
