import { TypeUtil } from '../core/TypeUtil';
import { CryptoUtil } from '../crypto/CryptoUtil';
import { qo } from '../host/qo';
import { withPrefix, type Values } from '../save/dottedKeys';
import { SaveQueue } from '../save/SaveQueue';
import { parseJson } from '../text/parseJson';
import { BlockInputManager } from '../ui/BlockInputManager';
import { versions } from './archiveFormat';
import {
  exchange,
  followServerClock,
  headersFor,
  loginIn,
  newRequestId,
  outcomeOf,
  recordIn,
  SUCCESS,
} from './envelope';
import type { GameHttpInterface, PayOrder, PlayerRecord, RequestOptions } from './GameHttpInterface';
import { loginProxy } from './loginProxy';
import type { LoginAnswer, LoginRequest } from './LoginRecord';
import { QoUtil } from './QoUtil';
import type { ServerConfig } from './remoteConfig';

/** `ERR_SUCCESS` and `ERR_TOKEN` are not used by any screen yet. */
export const HttpCode = { ERR_SUCCESS: SUCCESS, ERR_TOKEN_EXPIRED: 600, ERR_TOKEN_REPEAT: 700, ERR_TOKEN: 10003 };

const REPORT_PREFIX = 'report_';
const UNBLOCK_DELAY = 100;
const CONFIG_TIMEOUT = 15_000;

const refused = (): Promise<never> => Promise.reject();
const unanswered = (): Promise<undefined> => Promise.resolve(undefined);
const nothing = (): void => {};

/** Unwraps the values that this server returns as the JSON string `{"val": ...}`. */
function unwrapped(part: unknown): [string, unknown][] {
  return Object.entries(recordIn(part)).map(([key, value]) => {
    const parsed = TypeUtil.isString(value) && value.startsWith('{"val":') ? parseJson(value) : undefined;
    return [key, TypeUtil.isObject(parsed) ? parsed.val : value];
  });
}

/** The alternative game server, used when the page names one in `httpUrl`. */
export class MPGameHttp implements GameHttpInterface {
  private _token: string | null = null;
  private _secret: string | null = null;
  private readonly _v = qo.gameConfig.v;
  private readonly _baseData = this._queueOf('base');
  private readonly _gameData = this._queueOf('game');

  readonly checkUpdate = refused;
  readonly getUserProvince = refused;
  readonly getProvinceList = refused;
  readonly getRankList = refused;
  readonly getInviter = refused;
  readonly bindInviter = refused;
  readonly getInvitees = refused;
  readonly loadUserArchive = unanswered;
  readonly checkVideoReport = unanswered;
  readonly getCustomRankList = unanswered;
  readonly addProvinceData = unanswered;
  readonly changeRankData = unanswered;
  readonly setZWData = nothing;
  readonly addCustomRankData = nothing;
  readonly reportOnline = nothing;

  async req<Data = unknown>(route: string, params?: Values | null, options?: RequestOptions | null): Promise<Data> {
    const { gid, httpUrl } = qo.gameConfig;
    const v = params?.v || loginProxy.version || this._v;
    const fields = Object.assign(params ?? {}, { reqId: newRequestId(), gid, v });
    const request = { url: httpUrl + route, header: headersFor(this._token), timeout: options?.timeout };
    if (options?.needBlock) BlockInputManager.instance.netBlockInputNum++;
    const answer = await exchange(route, { ...request, data: this._wrap(fields) }).finally(() => {
      if (options?.needBlock) setTimeout(() => BlockInputManager.instance.netBlockInputNum--, UNBLOCK_DELAY);
    });
    if (answer.code === SUCCESS) followServerClock(answer);
    return (await outcomeOf(route, fields, answer, [HttpCode.ERR_TOKEN_EXPIRED, HttpCode.ERR_TOKEN_REPEAT])) as Data;
  }

  async login(request: LoginRequest): Promise<LoginAnswer> {
    const { scene, launch_from } = QoUtil.getLaunchOptions();
    const { brand, model, platform, system } = qo.getSystemInfoSync();
    const device = { device: `${brand}_${model}`, os: platform, osVersion: system, channel: qo.getChannel() };
    const body = { ...(await this._proof(request)), scene, launch_from, ...versions(), ...device };
    const answer = loginIn(await this.req('user/login', body));
    this._token = answer.token ?? null;
    if (!qo.gameConfig.notEncrypt) this._secret = answer.secret ?? null;
    return answer;
  }

  reportUserInfo(avatar?: string, nickname?: string, gender?: number): Promise<unknown> {
    return this.req('user/userInfoSet', { nickname, avatar, gender });
  }
  getGameConfig(tables?: readonly string[]): Promise<ServerConfig> {
    return this.req('user/config', { type: 'json', table: tables?.join(',') || null }, { timeout: CONFIG_TIMEOUT });
  }
  getServerData(): Promise<Values | null> {
    return this.req('user/infoCollection');
  }

  async getUserData(): Promise<PlayerRecord> {
    const stored = recordIn(await this.req('user/getGameData'));
    const game = Object.fromEntries(unwrapped(stored.game));
    const base: Values = {};
    const report: Values = {};
    for (const [key, value] of unwrapped(stored.base)) {
      if (key.startsWith(REPORT_PREFIX)) report[key.slice(REPORT_PREFIX.length)] = value;
      else base[key] = value;
    }
    this.openSaving();
    return { base, game, report };
  }

  openSaving(): void {
    this._baseData.open();
    this._gameData.open();
  }

  setUserData(base: Values, game: Values, report: Values): Promise<unknown> {
    // For an empty part the queue sends only the keys left by a failed upload, if any.
    return Promise.all([
      this._baseData.save({ ...base, ...withPrefix(REPORT_PREFIX, report) }),
      this._gameData.save(game),
    ]);
  }

  getPayOrder(params: Values): Promise<PayOrder | null> {
    return this.req('pay/order', params);
  }
  payNotify(orderNo: string, isDebug: boolean): Promise<{ isPay?: number }> {
    return this.req('pay/notify', { orderNo, noPay: isDebug ? 1 : null });
  }
  getAdToken(position: number): Promise<{ token: string }> {
    return this.req('ad/token', { position });
  }

  private _queueOf(type: 'base' | 'game'): SaveQueue {
    return new SaveQueue((data) => this.req('user/setGameDataNew', { type, data }));
  }

  private async _proof({ code, account, password }: LoginRequest): Promise<Values> {
    if (code) return { pf: 'qo', code };
    if (account && password) return { pf: 'user', account, password };
    const result = await QoUtil.qoLogin();
    return { pf: result.pf, code: result.code };
  }

  /** Encrypts the body once the login has given a key. For testers the plain fields are sent too. */
  private _wrap(fields: Values): Values {
    if (!this._secret) return fields;
    const _data = CryptoUtil.aesEncrypt(JSON.stringify(fields), this._secret);
    return loginProxy.isTest ? { ...fields, _data } : { _data };
  }
}
