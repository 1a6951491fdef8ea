import { bundles } from '#engine';
import type { ServerConfig } from '../net/remoteConfig';
import { QoBundle } from './QoConfig';

/** The data of the bundle `QoBundle.CONFIG`. */
export interface ConfigAssets {
  advice: string;
  compliance_age: string;
  compliance_privacy: string;
  compliance_agreement: string;
  /** The config for a start without a server. A function, so that the tables load only on demand. */
  qo_local_cfg: () => Promise<ServerConfig>;
  /** The names of the game's tables: a config without any of them is a notice. */
  tables: readonly string[];
  /** Extra sections of `qo_local_cfg`, by name. */
  game_cfg?: Record<string, unknown>;
}

export async function loadConfigAsset<Name extends keyof ConfigAssets>(name: Name): Promise<ConfigAssets[Name] | null> {
  return (await bundles.load(QoBundle.CONFIG)).getData(name);
}
