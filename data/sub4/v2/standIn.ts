// Stands in for the game server when the box has none. Answers in the form of the files under game/, with the current
// time, and keeps uploads in the device's storage.
import { loadCode } from '#engine';
import { ErrorCode, getSystemError, type ErrorRecord } from '../assets/QoLibs/core/CustomError';
import { TypeUtil } from '../assets/QoLibs/core/TypeUtil';
import { deviceStore } from '../assets/QoLibs/host/browser/deviceStore';
import { RandomUtil } from '../assets/QoLibs/math/RandomUtil';
import { setByPath, type Values } from '../assets/QoLibs/save/dottedKeys';
import { parseJson } from '../assets/QoLibs/text/parseJson';
import { readAccount, writeAccount, type Account } from './accountFile';
import batchUpdate from './game/batchUpdate.json';
import config from './game/config.json';
import download from './game/download.json';
import login from './game/login.json';

interface Answer {
  code: number;
  msg: string;
  data: unknown;
}

const TABLES_PATH = 'cdn/game.json';

const seconds = () => Math.floor(Date.now() / 1000);
const failure = ({ errCode, errMsg }: ErrorRecord): Answer => ({ code: errCode, msg: errMsg, data: null });

/** This run's account in memory. Used when the storage is full, or was cleared while the game runs. */
let session: Account | null = null;

function newArchive(): Values {
  const archive: Values = { ...structuredClone(download.data), game_todayTime: Date.now() };
  // The model shows the archive after a first start. These two are the client's to write.
  delete archive.login;
  delete archive.reg;
  return archive;
}

function account(): Account {
  // Read at every call, because another tab may have saved meanwhile.
  session = readAccount() ?? session;
  return (session ??= {
    // Hosts tell players apart by this id in the reports. With eight digits, one of a hundred would share it with another as
    // soon as there are a million.
    user_id: RandomUtil.randomInt(100_000_000_000, 1_000_000_000_000),
    add_time: seconds(),
    login_num: 0,
    archive: newArchive(),
  });
}

function store(changes: unknown, put: (archive: Values, key: string, value: unknown) => void): Answer {
  const player = account();
  for (const [key, value] of Object.entries(TypeUtil.isObject(changes) ? changes : {})) put(player.archive, key, value);
  const kept = writeAccount(player) && deviceStore.isLasting;
  return kept ? batchUpdate : failure(getSystemError(ErrorCode.STORE_FULL));
}

const ROUTES: Record<string, ((params: Values) => Answer) | undefined> = {
  'v2/game/login'() {
    const player = account();
    player.login_num++;
    writeAccount(player);
    const { user_id, add_time, login_num } = player;
    const is_new = Number(login_num === 1);
    return { ...login, data: { ...login.data, user_id, add_time, login_num, is_new, update_time: seconds() } };
  },
  'v2/game/config': () => config,
  'v2/game/download': () => ({ ...download, data: account().archive }),
  'v2/game/loadArchive': () => ({ ...download, data: { archives: account().archive } }),
  'v2/game/batchUpdate': ({ data }) => store(data, (archive, key, value) => (archive[key] = value)),
  'v2/game/saveArchive': ({ data }) => store(data, setByPath),
  'v2/game/video': () => batchUpdate,
  'v2//game/batchEdit': () => batchUpdate,
};

/** Stores an upload synchronously, so that the last save of a closing page is not lost. */
export async function askStandIn(path: string, body?: string): Promise<unknown> {
  if (path === TABLES_PATH)
    return (await loadCode('gameTables', () => import('../assets/QoC/tables/gameTables'))).buildGameTables();
  const params = parseJson(body);
  const answer =
    ROUTES[path]?.(TypeUtil.isObject(params) ? params : {}) ?? failure(getSystemError(ErrorCode.NOT_SUPPORT));
  return { ...structuredClone(answer), timestamp: seconds() };
}
