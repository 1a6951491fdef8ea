import { deployment } from '../config/deployment';
import { ErrorCode, getSystemError, localError } from '../core/CustomError';
import { Logger } from '../core/Logger';
import { qo } from '../host/qo';
import { SystemUtil } from '../host/SystemUtil';
import { AdEventType, type AdReport } from '../report/ReportInterface';
import type { Values } from '../save/dottedKeys';
import { SaveQueue } from '../save/SaveQueue';
import { TimeUtil } from '../time/TimeUtil';
import { isFlatFormat, joinParts, splitArchive, startRecords } from './archiveFormat';
import { exchange, followServerClock, headersFor, loginIn, newRequestId, outcomeOf, recordIn } from './envelope';
import type { GameHttpInterface, Id, PlayerRecord, ProvinceList, RequestOptions } from './GameHttpInterface';
import type { HttpFailure } from './HttpManager';
import type { LoginAnswer, LoginRequest } from './LoginRecord';
import { QoUtil } from './QoUtil';
import type { ServerConfig } from './remoteConfig';

const LOGIN_EXPIRED = [4006, 4007];
const NESTED_KEYS = ['base', 'game', 'report', 'reg', 'login'];
const VIDEO = { uvid: '1', video_id: 'default', video_name: '默认视频' };

/** For fire-and-forget requests: `req` has already logged the failure. */
const ignore = () => {};

/** The client of the default backend, whose protocol the stand-in server speaks too. */
export class XGameHttp implements GameHttpInterface {
  private _loginInfo: LoginAnswer | null = null;
  private readonly _saves = new SaveQueue((data) =>
    this.req(isFlatFormat() ? 'game/batchUpdate' : 'game/saveArchive', { data }),
  );

  async req<Data = unknown>(route: string, params?: Values | null, options?: RequestOptions | null): Promise<Data> {
    const { debug, gid } = qo.gameConfig;
    const v = this._loginInfo?.version || qo.gameConfig.v;
    const data = { v, version: v, reqId: newRequestId(), gid, ...params };
    const url = `${debug ? deployment.debugApiUrl : deployment.apiUrl}v2/${route}`;
    const answer = await exchange(route, { url, header: headersFor(this._loginInfo?.token), data, ...options }).catch(
      ({ errCode }: HttpFailure) => Promise.reject(localError(`网络请求错误（${errCode}），请重试。`)),
    );
    followServerClock(answer);
    return (await outcomeOf(route, data, answer, LOGIN_EXPIRED)) as Data;
  }

  checkUpdate(): Promise<never> {
    return Promise.reject();
  }

  async login(request: LoginRequest): Promise<LoginAnswer> {
    const { extra, v } = qo.gameConfig;
    const info = loginIn(await (extra ? qo.getExtraLoginInfo() : this._askLogin(request)));
    // The server chooses the config version only for builds whose minor version is 0.
    if (v.split('.')[1] !== '0') info.version = v;
    return (this._loginInfo = info);
  }

  reportUserInfo(avatar?: string, nickname?: string): Promise<unknown> {
    return this.req('/game/batchEdit', { data: { avatar, nickname } });
  }
  getGameConfig(): Promise<ServerConfig> {
    return this.req('game/config', { type: 'json' });
  }
  getServerData(): Promise<Values> {
    return Promise.resolve({});
  }

  async getUserData(): Promise<PlayerRecord> {
    const download = isFlatFormat()
      ? this.req('game/download')
      : this.loadUserArchive(this._loginInfo?.user_id ?? '', NESTED_KEYS);
    const archive = recordIn(await download);
    const record = splitArchive(archive);
    this._saves.open(startRecords(archive));
    return record;
  }

  openSaving(): void {
    this._saves.open();
  }
  setUserData(base: Values, game: Values, report: Values): Promise<true> {
    return this._saves.save(joinParts(base, game, report));
  }

  async loadUserArchive(userId: Id, keys: readonly string[]): Promise<Values | undefined> {
    const { archives } = recordIn(await this.req('game/loadArchive', { user_id: userId, keys }));
    return archives as Values | undefined;
  }

  setZWData(scene: number, contentIds: readonly Id[], time: number, extra: string): void {
    const record = { scene, content_ids: contentIds, extra, timestamp: Math.ceil(time / 1000) };
    this.req('game/saveArchive', { data: { [`zw.${scene}`]: record } }).catch(ignore);
  }

  async checkVideoReport({ type, isEnded }: AdReport): Promise<void> {
    if (type !== AdEventType.END) return;
    const viewer = { uid: this._loginInfo?.user_id, v: '1.0.0', version: '1.0.0', os: SystemUtil.isIOS ? '1' : '2' };
    const { scene } = QoUtil.getLaunchOptions();
    await this.req('game/video', { ...viewer, ...VIDEO, video_type: '1', scene }).catch(ignore);
    if (!isEnded) return;
    if (qo.gameConfig.pf === 'wx' && this._loginInfo?.is_active) {
      this.req('attribution/jlReport', { ...viewer, event_type: 25, channel: 'wxjl' }).catch(ignore);
    }
    this.req('game/video', { ...VIDEO, video_type: '3', ecpm: 0, timestamp: TimeUtil.getTime() }).catch(ignore);
  }

  getPayOrder(): Promise<never> {
    return Promise.reject(getSystemError(ErrorCode.NOT_SUPPORT));
  }
  payNotify(): Promise<never> {
    return Promise.reject(localError('平台不支持'));
  }
  getAdToken(): Promise<{ token: string }> {
    return Promise.resolve({ token: '' });
  }

  getUserProvince(): Promise<unknown> {
    return this.req('rank/province/data');
  }
  getProvinceList(type: Id): Promise<ProvinceList | null> {
    return this.req('rank/province/list', { type });
  }
  addProvinceData(type: Id): Promise<unknown> {
    return this.req('rank/province/edit', { type });
  }
  getRankList(type: Id, limit: number): Promise<unknown> {
    return this.req('rank/generalList', { type, limit });
  }
  changeRankData(type: Id, valueType: Id, num: number, seconds: number, data: string, limit: number): Promise<unknown> {
    const params = { type, value_type: valueType, num, limit, time_duration: seconds, rank_data: data };
    return this.req('rank/generalEdit', params);
  }
  getCustomRankList(type: Id): Promise<unknown> {
    return this.req('rank/groupList', { type });
  }
  addCustomRankData(type: Id, group: Id): void {
    this.req('rank/groupEdit', { type, group }).catch(ignore);
  }

  getInviter(): Promise<{ id?: Id } | null> {
    return this.req('inviter/getInviterInfo');
  }
  bindInviter(inviterId: Id): Promise<{ inviter_id?: Id } | null> {
    return this.req('inviter/bind', { inviter_id: inviterId }, { retryTimes: 1 });
  }
  getInvitees(): Promise<unknown> {
    return this.req('inviter/getList');
  }
  reportOnline(): void {}

  private async _askLogin({ pf, code }: LoginRequest): Promise<unknown> {
    const { gid } = qo.gameConfig;
    if (!gid) throw localError('没有填写gid');
    const proof = code ? { pf: 'qo', code } : await QoUtil.qoLogin(pf);
    try {
      return await this.req('game/login', { ...proof, gid, scene: QoUtil.getLaunchOptions().scene });
    } catch (error) {
      Logger.error('登录错误', error);
      throw error;
    }
  }
}
