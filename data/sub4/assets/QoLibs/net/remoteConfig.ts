import { SourceMode } from '../config/PageConfig';
import type { FrameworkSwitches } from '../config/QoConfig';
import { localError } from '../core/CustomError';
import { TypeUtil } from '../core/TypeUtil';
import { qo } from '../host/qo';
import type { Values } from '../save/dottedKeys';
import { ResUtil } from '../ui/ResUtil';
import { hasTables, readConfigFile, saveConfigFile } from './configFile';
import type { GameHttpInterface } from './GameHttpInterface';

interface Template {
  template_id: string;
}

/** The server's config. After `complete`, the section `game` holds the game's tables. */
export interface ServerConfig extends Values {
  /** URLs of the sections hosted on the content server, by name. */
  cdn?: Record<string, { url: string }>;
  qomp?: Partial<FrameworkSwitches>;
  message?: { templates?: Template[] | Record<string, Template> };
}

const FAILED = '获取配置失败';

async function loadDocument(url: string): Promise<Values> {
  const document = await ResUtil.loadRemote({ url });
  if (!TypeUtil.isObject(document)) throw localError(FAILED);
  return document;
}

/** Downloads the sections listed in `cdn`. Each key of the document `qompCombine` becomes a section of its own. */
async function complete(config: ServerConfig): Promise<ServerConfig> {
  const missing = Object.entries(config.cdn ?? {}).filter(([name]) => !config[name]);
  const loaded = await Promise.all(missing.map(async ([name, { url }]) => [name, await loadDocument(url)] as const));
  const { qompCombine = {}, ...documents } = Object.fromEntries(loaded);
  for (const [name, section] of Object.entries(qompCombine)) config[name] ||= section;
  Object.assign(config, documents);

  const templates = config.message?.templates;
  if (templates) {
    const tmpIds = Object.values(templates).map((template) => template.template_id);
    config.qomp = { ...config.qomp, subscribeMessage: { tmpIds } };
  }
  return config;
}

/** Loads the whole config. With `allowLocal`, a failure falls back to the cached config or the shipped one. */
export async function loadConfig(
  backend: GameHttpInterface,
  allowLocal: boolean,
  tables?: readonly string[],
): Promise<ServerConfig> {
  const mode = qo.gameConfig.reqNetType;
  if (mode === SourceMode.LOCAL) return complete(await readConfigFile());
  try {
    const answer = await backend.getGameConfig(tables).catch(() => null);
    if (!TypeUtil.isRecord(answer)) throw localError(FAILED);
    const config = await complete(answer);
    // A notice must not replace the cached config, which the player can go on with.
    if (!(await hasTables(config))) throw localError(FAILED);
    // Cache the downloaded sections without their URLs, so that the fallback needs no network.
    if (mode !== SourceMode.SERVER) saveConfigFile({ ...config, cdn: {} });
    return config;
  } catch (error) {
    if (mode === SourceMode.SERVER || !allowLocal) throw error;
    return complete(await readConfigFile());
  }
}
