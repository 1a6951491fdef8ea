import type { BattleRules } from '../../kv_battle_js/core/BattleRules';
import type { BattleResultVo } from '../../kv_battle_js/core/payloads';
import { BattleLayer } from '../../kv_battle_js/layer/BattleLayer';
import { booked, type Booking } from '../../QoC/Booking';
import { ServerManager } from '../../QoC/ServerManager';
import { userData } from '../../QoC/UserData';
import { initMainBattle } from '../shared/mainBattle';

/** The main line's battles. */
export class MainBattleLayer extends BattleLayer {
  protected makeRules(): BattleRules {
    return initMainBattle();
  }

  protected book({ isWin, income, killEnemyNum, gameTime, wpCountArr }: BattleResultVo): Booking {
    const played = userData.selectLevel;
    const report = ServerManager.instance.gameEnd(played, isWin, income, killEnemyNum, gameTime, wpCountArr);
    return booked(report, (reply) => {
      reply.statesArr.forEach((state, box) => userData.setLevelBoxData(played, box, state));
      userData.level = reply.level;
      if (isWin && played < reply.level) userData.selectLevel = played + 1;
      userData.passLevel = reply.passLevel;
      userData.coin = reply.coin;
      userData.gameCount = reply.gameCount;
      userData.addFuncGuide(reply.funcOpen - userData.funcOpen);
      userData.funcOpen = reply.funcOpen;
      userData.diamond = reply.diamond;
    });
  }
}
