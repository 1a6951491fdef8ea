import { qo } from '../QoLibs/host/qo';
import { ReportUtil } from '../QoLibs/report/ReportUtil';
import { StringUtil } from '../QoLibs/text/StringUtil';
import { TimeUtil } from '../QoLibs/time/TimeUtil';
import { dungeonOperations } from './operations/dungeonOperations';
import { gmOperations } from './operations/gmOperations';
import { guideOperations } from './operations/guideOperations';
import { cardOperations, skillOperations } from './operations/itemOperations';
import { Ledger } from './operations/Ledger';
import { mainBattleOperations } from './operations/mainBattleOperations';
import { miniGameOperations } from './operations/miniGameOperations';
import { progressOperations } from './operations/progressOperations';
import { rewardOperations } from './operations/rewardOperations';
import type { GameRecord } from './record/GameRecord';
import { readGameRecord } from './record/readGameRecord';

/** Adds the player's standing to every analytics event. */
function _initExtraInfoCallback(ledger: Ledger): void {
  const { platform, system, version } = qo.getSystemInfoSync();
  ReportUtil.setExtraInfoCallback(() => {
    const { data } = ledger;
    return {
      os: platform,
      os_version: system,
      app_version: version,
      level: ledger.selectLevel || data.level,
      era: data.era,
      timeline: data.timeline,
      game_coin: data.coin,
      food_lv: data.foodSpeedLv,
      hp_lv: data.roleHpLv,
      max_level: data.level,
      max_era: data.era,
      game_diamond: data.diamond,
      game_keyin: data.silver,
      game_kejin: data.gold,
    };
  });
}

function createServerManager() {
  const ledger = new Ledger();
  return {
    /** Takes the game part of the downloaded archive, however incomplete. The tables must be there. */
    initData(saved: unknown): void {
      const record = readGameRecord(saved, TimeUtil.getTime());
      ledger.open(record);
      // Without its stamp in the archive every start would look like the same day.
      if ((saved as Partial<GameRecord> | null | undefined)?.todayTime !== record.todayTime)
        ledger.commit({ todayTime: record.todayTime });
      _initExtraInfoCallback(ledger);
    },

    /** A copy of the whole record. */
    snapshot: (): GameRecord => StringUtil.copyObj(ledger.data),

    ...mainBattleOperations(ledger),
    ...progressOperations(ledger),
    ...dungeonOperations(ledger),
    ...miniGameOperations(ledger),
    ...cardOperations(ledger),
    ...skillOperations(ledger),
    ...rewardOperations(ledger),
    ...guideOperations(ledger),
    ...gmOperations(ledger),
  };
}

export type ServerManager = ReturnType<typeof createServerManager>;

/**
 * The only writer of the player's record. Each action of the player is one operation (see `operations/`), which
 * checks, changes, saves and answers with the new values for the caller to copy into `userData`. The change is
 * complete when the call returns, so calls apply in their order whether or not anybody waits. A refusal is an error
 * record whose `errMsg` is meant for the player, and changes nothing.
 */
export const ServerManager: { readonly instance: ServerManager } = { instance: createServerManager() };
