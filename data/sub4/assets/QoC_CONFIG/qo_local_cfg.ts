import { loadCode } from '#engine';
import answer from '../../v2/game/config.json';
import type { ServerConfig } from '../QoLibs/net/remoteConfig';

/** The complete config shipped with the game, for a start that has neither a server nor a cached config. */
export async function qo_local_cfg(): Promise<ServerConfig> {
  const { buildGameTables } = await loadCode('gameTables', () => import('../QoC/tables/gameTables'));
  return { ...structuredClone(answer.data), game: buildGameTables() };
}
