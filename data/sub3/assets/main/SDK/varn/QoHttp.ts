import type { RankEntry } from '../AdAdapter';
import { adViewReport, arrivalReport, DEFAULT_VIDEO } from './attribution';
import { host, localError, type LoginAnswer, type VarnError } from './host/hostApi';
import { HttpManager, type RequestOptions } from './HttpManager';
import { logger } from './logger';
import { loginStatistics } from './loginStatistics';
import type { ProvinceEntry } from './provinces';
import { type LoginRecord, type Route, ROUTES } from './routes';
import { StringUtil } from './StringUtil';
import { TimeUtil } from './TimeUtil';

export const PARTS = ['base', 'game', 'report'] as const;
export type Values = Record<string, unknown>;
/** The player's data on the server: the SDK's counters, the game's saved record, and the game's reports. */
export type UserData = Record<(typeof PARTS)[number], Values>;

export interface AdReport {
  complete: boolean;
  name?: string;
}

interface ServerAnswer {
  code?: number;
  msg?: string;
  data?: unknown;
  timestamp?: number;
}

const SUCCESS = 1;
const LOGIN_EXPIRED = [4006, 4007];
/** A key of one of the `PARTS`, or of the login statistics. Every stored record has some. */
const RECORD_KEY = /^(base|game|report)_|^(login|reg)$/;

/** The SDK's client of the game server. Every failure rejects with a `VarnError`. */
export class QoHttp {
  static instance = new QoHttp();
  private _loginInfo: LoginRecord | null = null;
  /** The keys that wait for the next upload, and the callbacks that get its outcome. */
  private _reportData = { data: {} as Values, callback: [] as ((upload: Promise<unknown>) => void)[] };
  /** False until the first download: nothing may be written over data that was never read. */
  private _canSave = false;
  private isUploading = false;

  async req<Data>(route: Route, fields: object = {}, options: Partial<RequestOptions> = {}): Promise<Data> {
    const { gid, v, debug } = host().gameConfig;
    const version = this._loginInfo?.version || v;
    const data = {
      v: version,
      version,
      reqId: `${Date.now()}_${1 + Math.floor(Math.random() * 1000)}`,
      gid,
      ...fields,
    };
    const token = this._loginInfo?.token;
    const header = { 'content-type': 'application/json', ...(token && { authorization: token }) };
    const server = debug ? import.meta.env.VITE_LINK_DEBUG_API_URL : import.meta.env.VITE_LINK_API_URL;
    // A login's request holds the platform's code, and its answer the token.
    const loggable = (value: unknown) => (route === ROUTES.LOGIN ? '(left out)' : value);
    try {
      if (!server) throw localError('网络请求地址为空');
      const url = `${server}v2/${route}`;
      const result = unpack(await HttpManager.instance.request({ url, header, data, ...options }));
      logger.debug(`网络请求成功, route=${route}`, 'params=', loggable(data), 'data=', loggable(result));
      return result as Data;
    } catch (error) {
      const { errCode, errMsg } = error as VarnError;
      logger.error(`网络请求错误, router=${route}`, 'params=', loggable(data), 'errCode=', errCode, 'errMsg=', errMsg);
      throw error;
    }
  }

  qoLogin(): Promise<LoginAnswer> {
    return new Promise((success, fail) => host().login({ old: host().gameConfig.old, success, fail }));
  }

  /** Logs in with `code` if one is given, else through the platform. */
  async login({ code }: { code?: string } = {}): Promise<LoginRecord> {
    const { pf, gameConfig } = host();
    if (StringUtil.isEmpty(gameConfig.gid)) throw localError('没有填写gid');
    const proof: LoginAnswer & { openid?: string } = code ? { pf: 'qo', code } : await this.qoLogin();
    if (!code && pf === 'ks') proof.openid = proof.unionID;
    const fields = { ...proof, gid: gameConfig.gid, scene: host().getLaunchOptionsSync().scene };
    const record = await this.req<LoginRecord>(ROUTES.LOGIN, fields).catch((error: unknown) => {
      logger.error('登录错误', error);
      throw error;
    });
    // A client version that names a test group overrules the group that the server assigns.
    if (gameConfig.v.split('.')[1] !== '0') record.version = gameConfig.v;
    return (this._loginInfo = record);
  }

  getGameConfig(): Promise<unknown> {
    return this.req(ROUTES.CONFIG, { type: 'json' });
  }

  /** Reports a player who came through an advertisement. */
  async dmp(): Promise<unknown> {
    return this.req(...arrivalReport(this._loginInfo));
  }

  async reportAd({ complete }: AdReport): Promise<true> {
    const report = adViewReport(this._loginInfo);
    try {
      if (report) await this.req(...report);
      return true;
    } finally {
      const watched = { ...DEFAULT_VIDEO, video_type: '3', ecpm: 0, timestamp: Date.now() };
      if (complete) this.req(ROUTES.VIDEO, watched).catch(() => logger.error('普通广告事件上报失败'));
    }
  }

  /** Downloads the player's data, and counts this start in the login statistics. */
  async getUserData(): Promise<UserData> {
    const stored = recordIn(await this._getUserData());
    const partOf = (prefix: string) =>
      Object.fromEntries(
        Object.entries(stored).flatMap(([key, value]) =>
          key.startsWith(prefix) ? [[key.slice(prefix.length), value]] : [],
        ),
      );
    this._canSave = true;
    this._setUserData(loginStatistics(stored, this._loginInfo), []);
    return { base: partOf('base_'), game: partOf('game_'), report: partOf('report_') };
  }

  _getUserData(): Promise<unknown> {
    return this.req(ROUTES.USER_DATA_INFO);
  }

  /** Settles with the upload that carries these keys. */
  setUserData(base: Values, game: Values, report: Values): Promise<unknown> {
    const keys = Object.entries({ base, game, report }).flatMap(([part, values]) =>
      Object.entries(values).map(([key, value]) => [`${part}_${key}`, value] as const),
    );
    return new Promise((settle) => this._setUserData(Object.fromEntries(keys), [settle]));
  }

  _setUserData(keys: object, callbacks: ((upload: Promise<unknown>) => void)[]): void {
    Object.assign(this._reportData.data, keys);
    this._reportData.callback.push(...callbacks);
    void this.upload();
  }

  reportUserInfo(avatar: string, nickname: string, _gender: number): Promise<unknown> {
    return this.req(ROUTES.USER_INFO_UPDATE, { data: { avatar, nickname } });
  }

  getUserProvince(): Promise<unknown> {
    return this.req(ROUTES.USER_PROVINCE);
  }

  getProvinceList(type: string): Promise<{ list?: ProvinceEntry[] } | null> {
    return this.req(ROUTES.USER_PROVINCE_RANK, { type });
  }

  addProvinceData(type: string): Promise<unknown> {
    return this.req(ROUTES.USER_PROVINCE_RANK_CHANGE, { type });
  }

  getRankList(type: string, limit: number): Promise<{ list?: RankEntry[] }> {
    return this.req(ROUTES.USER_RANK, { type, limit });
  }

  changeRankData(type: string, valueType: number, num: number, seconds: number, rankData: string, limit: number) {
    const fields = { type, value_type: valueType, num, limit, time_duration: seconds, rank_data: rankData };
    return this.req(ROUTES.USER_RANK_CHANGE, fields);
  }

  /** One upload at a time, so that an older one can never overtake a newer one. */
  private async upload(): Promise<void> {
    const { data, callback } = this._reportData;
    if (!this._canSave || this.isUploading || Object.keys(data).length === 0) return;
    this._reportData = { data: {}, callback: [] };
    this.isUploading = true;
    const upload = this.req(ROUTES.USER_DATA_UPDATE, { data });
    for (const tell of callback) tell(upload);
    await Promise.allSettled([upload]);
    this.isUploading = false;
    await this.upload();
  }
}

/** Returns the answer's `data`. Throws for an error code, and for a body that is not from the game server. */
function unpack(body: unknown): unknown {
  const { code, msg, data, timestamp } = (body ?? {}) as ServerAnswer;
  if (timestamp) TimeUtil.updateServerTime(timestamp * 1000);
  if (code === SUCCESS) return data;
  if (code === undefined) throw localError('服务器数据解析失败');
  if (LOGIN_EXPIRED.includes(code)) logger.error('您的登录已过期或在其它地点登录');
  throw { errCode: code, errMsg: msg };
}

/**
 * The record in an answer's data; empty data is a new player's. Anything else without a record's key, such as a notice,
 * fails like a missing answer: taken for an empty record, it would make an old player a new one.
 */
function recordIn(data: unknown): Values {
  const record = data || {};
  const keys = Object.keys(record);
  if (typeof record === 'object' && (keys.length === 0 || keys.some((key) => RECORD_KEY.test(key)))) {
    return record as Values;
  }
  throw localError('服务器数据解析失败');
}
