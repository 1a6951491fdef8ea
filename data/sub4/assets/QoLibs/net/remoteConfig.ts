import { SourceMode } from '../config/PageConfig';
import type { FrameworkSwitches } from '../config/QoConfig';
import { localError } from '../core/CustomError';
import { TypeUtil } from '../core/TypeUtil';
import { qo } from '../host/qo';
import type { Values } from '../save/dottedKeys';
import { readConfigFile, saveConfigFile } from './configFile';
import type { GameHttpInterface } from './GameHttpInterface';
import { HttpManager } from './HttpManager';

type Template = { template_id: string };

/** The server's config answer. Once it is complete, `game` holds the game's tables. */
export interface ServerConfig extends Values {
  /** Sections that lie on the content server, by name. */
  cdn?: Record<string, { url: string }>;
  qomp?: Partial<FrameworkSwitches>;
  message?: { templates?: Template[] | Record<string, Template> };
}

const FAILED = '获取配置失败';
const DOCUMENT_TIMEOUT = 30_000;

async function loadDocument(url: string): Promise<Values> {
  const document = await HttpManager.instance.request({ url, method: 'GET', timeout: DOCUMENT_TIMEOUT });
  if (!TypeUtil.isObject(document)) throw localError(FAILED);
  return document;
}

/** Adds the sections that the config only points to. The keys of the document `qompCombine` are sections themselves. */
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

/** The whole config. With `allowLocal` the last good one, or the one shipped with the game, may stand in. */
export async function loadConfig(
  backend: GameHttpInterface,
  allowLocal: boolean,
  tables?: readonly string[],
): Promise<ServerConfig> {
  const mode = qo.gameConfig.reqNetType;
  if (mode === SourceMode.LOCAL) return complete(await readConfigFile());
  try {
    const answer = await backend.getGameConfig(tables).catch(() => null);
    if (!answer) throw localError(FAILED);
    const config = await complete(answer);
    // Cached with its documents and without their addresses, or the fallback would need the network.
    if (mode !== SourceMode.SERVER) saveConfigFile({ ...config, cdn: {} });
    return config;
  } catch (error) {
    if (mode === SourceMode.SERVER || !allowLocal) throw error;
    return complete(await readConfigFile());
  }
}
