import { afterEach, beforeEach, expect, vi } from 'vitest';
import { QoHttp } from '../../QoLibs/net/QoHttp';
import { ReportUtil } from '../../QoLibs/report/ReportUtil';
import { SqlUtil } from '../../QoLibs/save/SqlUtil';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import type { GameRecord } from '../record/GameRecord';
import { ServerManager } from '../ServerManager';
import { buildGameTables } from '../tables/gameTables';
import { freshPlayer } from './freshPlayer';

export const NOON = new Date(2026, 4, 10, 12).getTime();
export const server = ServerManager.instance;
export const tables = buildGameTables();

/** A fake clock and server for tests of the save operations. */
class World {
  now = NOON;
  saves: { values: object; immediate?: boolean }[] = [];
  reports: unknown[][] = [];
  /** What the server holds: the record that the player started with and every save since, as JSON. */
  archive: Partial<GameRecord> = {};

  start(record: Partial<GameRecord> = {}, basic = {}): void {
    freshPlayer({ todayTime: this.now, ...record }, { ...tables, basic: { ...tables.basic, ...basic } });
    this.archive = server.snapshot();
    this.saves = [];
  }
}

/**
 * Gives each test of the file a new player, and checks afterwards that the saved archive equals the record in memory.
 */
export function watchedServer(): World {
  const world = new World();
  beforeEach(() => {
    SqlUtil.init('tester');
    Object.assign(world, new World());
    vi.spyOn(TimeUtil, 'getTime').mockImplementation(() => world.now);
    vi.spyOn(ReportUtil, 'reportEvent').mockImplementation((...event) => void world.reports.push(event));
    vi.spyOn(QoHttp.instance, 'setUserData').mockImplementation(async (values, immediate) => {
      world.saves.push({ values: structuredClone(values), immediate });
      Object.assign(world.archive, JSON.parse(JSON.stringify(values)));
    });
    world.start();
  });
  afterEach(() => {
    const record = server.snapshot();
    vi.restoreAllMocks();
    expect(world.archive).toEqual(record);
  });
  return world;
}
