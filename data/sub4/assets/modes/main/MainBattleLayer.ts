import { clamp, game, GameLifeEvent, tween, view } from '#engine';
import type { BattleRules } from '../../kv_battle/core/BattleRules';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import type { BattleResultVo } from '../../kv_battle/core/payloads';
import { LaneEnemy } from '../../kv_battle/enemies/LaneEnemy';
import { BattleLayer } from '../../kv_battle/layer/BattleLayer';
import { booked, type Booking } from '../../QoC/Booking';
import { ServerManager } from '../../QoC/ServerManager';
import { userData } from '../../QoC/UserData';
import { initMainBattle } from '../shared/mainBattle';

/** Further to the right, the hero's face would leave the view. */
const PAN = { seconds: 0.3, limit: 90 };

/** The main line's battles. */
export class MainBattleLayer extends BattleLayer {
  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.GAME_STATUS, this.showFall);
    game.on(GameLifeEvent.LEAVE, this.giveUp, this);
  }

  protected makeRules(): BattleRules {
    return initMainBattle();
  }

  protected book({ isWin, income, killEnemyNum, gameTime, wpCountArr }: BattleResultVo): Booking {
    const played = userData.selectLevel;
    const report = ServerManager.instance.gameEnd(played, isWin, income, killEnemyNum, gameTime, wpCountArr);
    return booked(report, (reply) => {
      userData.addFuncGuide(reply.funcOpen - userData.funcOpen);
      userData.takeOver(reply);
      if (isWin && played < reply.level) userData.selectLevel = played + 1;
    });
  }

  /** Whoever leaves the page is paid as after giving up. If he comes back to it, he sees the result. */
  private giveUp(): void {
    if (this.result || !gameMgr.gameInit) return;
    this.decide(false);
    game.once(GameLifeEvent.SHOW, this._gameEnd, this);
  }

  /** A strong convoy destroys the fortress at the edge of the view: the camera moves on to it. Its army falls with it. */
  private showFall(): void {
    const { camera, enemyHouse } = this;
    if (!gameMgr.gameInit || enemyHouse.isAlive()) return;
    const { node } = enemyHouse;
    const x = clamp(node.x + (node.width - view.width) / 2, 0, PAN.limit);
    tween(camera).to(PAN.seconds, { x }, { easing: 'sineOut' }).start();
    for (const enemy of gameMgr.checkEnemies.toReversed()) if (enemy instanceof LaneEnemy) enemy.escape();
  }
}
