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
import { beyondTables } from './record/beyondTables';
import type { GameRecord } from './record/GameRecord';
import { readGameRecord } from './record/readGameRecord';

/** Adds the player's progress and currencies to every analytics event. */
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
    /** Loads the game part of the downloaded archive and fills in what is missing. Call `GameConfig.init` first. */
    initData(saved: unknown): void {
      const record = readGameRecord(saved, TimeUtil.getTime());
      ledger.open(record, beyondTables(saved, record));
      // Save `todayTime` if the archive lacks it, or no later start could tell that a new day has begun.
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
 * The only writer of the player's record. Each player action is one operation (see `operations/`), which validates,
 * changes and saves. Pass its reply to `userData.takeOver`, or the screens go on showing the old values: `changed` holds
 * all keys that the operation has changed. The reply's other fields are for the caller itself.
 *
 * The change is made synchronously, so calls apply in order even if nobody awaits them. A refused operation changes
 * nothing and throws an error record whose `errMsg` is meant for the player.
 */
export const ServerManager: { readonly instance: ServerManager } = { instance: createServerManager() };
