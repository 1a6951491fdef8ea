import { AppEvent } from '../QoLibs/core/AppEvent';
import { EventManager } from '../QoLibs/core/EventManager';
import { completeTables } from './completeTables';
import { GameConfig } from './GameConfig';
import type { GameTables } from './rows/GameTables';
import { ServerManager } from './ServerManager';
import { unbegunEntry } from './unbegunEntry';
import { userData } from './UserData';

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

export function initPlayer({ client }: { client: unknown; server?: unknown }): void {
  userData.initRandTimelineData();
  ServerManager.instance.initData(client);
  unbegunEntry.refund();
  userData.init(ServerManager.instance.snapshot());
  renewDay();
  EventManager.instance.off(AppEvent.DAY_UPDATE, renewDay);
  EventManager.instance.on(AppEvent.DAY_UPDATE, renewDay);
}
