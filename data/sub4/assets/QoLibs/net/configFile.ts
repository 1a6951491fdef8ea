import { loadConfigAsset } from '../config/configAssets';
import { appProxy } from '../core/appProxy';
import { TypeUtil } from '../core/TypeUtil';
import { qo } from '../host/qo';
import { parseJson } from '../text/parseJson';
import type { ServerConfig } from './remoteConfig';

const FILE_NAME = 'qo_local_cfg';

/** A web view names no folder for files. */
const DEFAULT_PATH = 'usr';

const folder = () => `${qo.env.USER_DATA_PATH ?? DEFAULT_PATH}/config`;
const filePath = () => `${folder()}/${FILE_NAME}${appProxy.clientVersion}.json`;

/** Caches the config for later starts of this version and deletes older copies. Failures are ignored. */
export function saveConfigFile(config: ServerConfig): void {
  const files = qo.getFileSystemManager();
  if (!files) return;
  const dirPath = folder();
  const replace = ({ files: names }: { files: string[] }) => {
    for (const name of names) if (name.startsWith(FILE_NAME)) files.unlinkSync(`${dirPath}/${name}`);
    files.writeFile({ filePath: filePath(), data: JSON.stringify(config), encoding: 'utf8' });
  };
  files.mkdir({ dirPath, recursive: true, complete: () => files.readdir({ dirPath, success: replace }) });
}

function readCached(): ServerConfig {
  try {
    const cached = parseJson(qo.getFileSystemManager()?.readFileSync(filePath(), 'utf8'));
    return TypeUtil.isRecord(cached) ? cached : {};
  } catch {
    return {};
  }
}

/** Whether the config has any of the game's tables. If not, it is a notice. */
export async function hasTables({ game }: ServerConfig): Promise<boolean> {
  const names = (await loadConfigAsset('tables')) ?? [];
  return TypeUtil.isRecord(game) && names.some((name) => TypeUtil.isObject(game[name]));
}

/** The cached config, else the one shipped with the game, else an empty one. */
export async function readConfigFile(): Promise<ServerConfig> {
  const cached = readCached();
  try {
    // An older version may have cached a notice.
    if (cached.cdn?.game || (await hasTables(cached))) return cached;
    const shipped = await loadConfigAsset('qo_local_cfg');
    const config = (await shipped?.()) ?? {};
    for (const [name, section] of Object.entries((await loadConfigAsset('game_cfg')) ?? {})) config[name] ||= section;
    return config;
  } catch {
    return {};
  }
}
