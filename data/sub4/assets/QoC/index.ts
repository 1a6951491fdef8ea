import { AdEvent } from '../QoLibs/ads/AdProxy';
import { AppEvent } from '../QoLibs/core/AppEvent';
import { EventManager } from '../QoLibs/core/EventManager';
import { completeTables } from './completeTables';
import { DailyTaskType, GameConfig } from './GameConfig';
import type { GameTables } from './rows/GameTables';
import { ServerManager } from './ServerManager';
import { unbegunEntry } from './unbegunEntry';
import { userData, UserEvent } from './UserData';

// The start-up calls `initTables` with the `completeTables` first, then `initPlayer`.

export { completeTables };

export function initTables(game: GameTables): void {
  GameConfig.init(game);
}

function renewDay(): void {
  const day = ServerManager.instance.renewDay();
  if (day.hasBegun) userData.startDay(day);
  else userData.takeOver(day);
}

/** Every rewarded video counts for the daily tasks, whatever it was watched for. */
const countVideo = () => EventManager.instance.emit(UserEvent.DAILY_TASK, DailyTaskType.VIDEO);

export function initPlayer({ client }: { client: unknown; server?: unknown }): void {
  userData.initRandTimelineData();
  ServerManager.instance.initData(client);
  unbegunEntry.refund();
  userData.init(ServerManager.instance.snapshot());
  renewDay();
  EventManager.instance.off(AppEvent.DAY_UPDATE, renewDay);
  EventManager.instance.on(AppEvent.DAY_UPDATE, renewDay);
  EventManager.instance.on(AdEvent.RV_WATCHED, countVideo);
}
