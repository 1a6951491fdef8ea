import { game, GameLifeEvent } from '#engine';
import { beforeTellingHost } from '../../../../../box/bridge';
import { SourceMode } from '../config/PageConfig';
import { localError } from '../core/CustomError';
import { TypeUtil } from '../core/TypeUtil';
import { page } from '../host/browser/page';
import { qo } from '../host/qo';
import type { AdReport } from '../report/ReportInterface';
import { basicsProxy } from '../save/basicsProxy';
import { isByPlayer } from '../save/BasicsRecord';
import { hasKeys, withPrefix, type Values } from '../save/dottedKeys';
import { MirrorPart, type Mirror } from '../save/MirrorPart';
import { ProgressGuard } from '../save/ProgressGuard';
import { RecordKeeper } from '../save/RecordKeeper';
import { SaveBatcher } from '../save/SaveBatcher';
import { SqlUtil } from '../save/SqlUtil';
import { TimerManager } from '../time/TimerManager';
import { MINUTE_TIMESTAMPS, TimeUtil } from '../time/TimeUtil';
import type { GameHttpInterface, Id, PayOrder, PlayerRecord, ProvinceList, RequestOptions } from './GameHttpInterface';
import type { LoginAnswer, LoginRequest } from './LoginRecord';
import { MPGameHttp } from './MPGameHttp';
import { withAllProvinces } from './provinces';
import { loadConfig, type ServerConfig } from './remoteConfig';
import { XGameHttp } from './XGameHttp';

const USER_INFO_KEY = 'app_local_user_info';
const USER_INFO_PAUSE = 3 * MINUTE_TIMESTAMPS;
const ONLINE_REPORT_PERIOD = 20_000;
const RANK_LIMIT = 100;

const isLocal = () => qo.gameConfig.reqNetType === SourceMode.LOCAL;
const unsupported = () => Promise.reject(localError('不支持'));
/** For fire-and-forget requests: the backend has already logged the failure. */
const ignore = () => {};

function select(values: object, selector?: string | readonly string[] | null): Values {
  const all = values as Values;
  if (!selector?.length) return all;
  if (TypeUtil.isString(selector)) return withPrefix(`${selector}.`, all);
  return Object.fromEntries(selector.map((key) => [key, all[key]]));
}

/** The game's facade for the server and the saved record. Every call reads the current source mode. */
export class QoHttp {
  private static _instance: QoHttp | null = null;
  static get instance(): QoHttp {
    return (this._instance ??= new QoHttp());
  }

  private readonly _gameHttp: GameHttpInterface = qo.gameConfig.httpUrl ? new MPGameHttp() : new XGameHttp();
  private readonly _guard = new ProgressGuard();
  private readonly _mirror: Mirror = { base: new MirrorPart('base'), game: new MirrorPart('game') };
  private readonly _batcher = new SaveBatcher(this._gameHttp, this._guard, this._mirror);
  private readonly _record = new RecordKeeper(this._gameHttp, this._batcher, this._guard, this._mirror);
  private _reportUserInfoTime = 0;

  constructor() {
    game.on(GameLifeEvent.HIDE, this._hideGame, this);
    // `TimeUtil` falls behind while the phone sleeps. The answer to a save corrects it, so upload the next one at once.
    game.on(GameLifeEvent.SHOW, this.hurrySaves, this);
    page.beforeLeaving(this._batcher.sync);
    beforeTellingHost(this._batcher.sync);
    TimerManager.instance.schedule(this._checkOnline, this, ONLINE_REPORT_PERIOD);
  }

  async login(request: LoginRequest): Promise<LoginAnswer> {
    if (isLocal()) {
      const profile = SqlUtil.get(USER_INFO_KEY, {});
      return { ...(TypeUtil.isObject(profile) ? profile : {}), uuid: -1, user_id: -1 };
    }
    const answer = await this._gameHttp.login(request);
    // Without a player's id, the device's mirror would be taken for another player's and emptied.
    if (!answer.user_id && qo.gameConfig.reqNetType !== SourceMode.SERVER) throw localError('登陆失败');
    this._record.userId = String(answer.user_id);
    return answer;
  }

  getGameConfig(allowLocal = false, tables?: readonly string[]): Promise<ServerConfig> {
    return loadConfig(this._gameHttp, allowLocal, tables);
  }
  /** `allowLocal` permits the mirror as a fallback for a failed download. `isNew` comes from the login answer. */
  getUserData(allowLocal = false, isNew = false): Promise<PlayerRecord> {
    return this._record.load(allowLocal, isNew);
  }
  getServerData(): Promise<Values | null> {
    return isLocal() ? Promise.resolve({}) : this._gameHttp.getServerData();
  }

  /**
   * Saves `values` to the base part, limited to `keys` if given. Rejects only when `now` is set and the upload fails.
   */
  setBaseGameData(values: object, now = false, keys?: readonly string[] | null): Promise<unknown> {
    const selection = select(values, keys);
    return this._record.save('base', selection, now, isByPlayer(selection));
  }

  /**
   * Like `setBaseGameData`, for the game part. A string `selector` saves each value as "selector.key". Pass `isPlay` false
   * for what the game saves by itself: it must not make this device's copy the one that was played last.
   */
  setUserData(
    values: object,
    now = false,
    selector?: string | readonly string[] | null,
    isPlay = true,
  ): Promise<unknown> {
    const selection = select(values, selector);
    return hasKeys(selection) ? this._record.save('game', selection, now, isPlay) : Promise.resolve();
  }

  /** Resolves when all saves so far are stored, or the upload has failed or is taking too long. */
  flushSaves(): Promise<void> {
    return this._batcher.flush();
  }

  /** Makes the saves of the next second upload at once, even without `now`. */
  hurrySaves(): void {
    this._batcher.hurry();
  }

  /** Saves an analytics value in the report part. With `add` 1, `value` is added to the stored total. */
  reportEventData(key: string, value: string | number, add = 0): void {
    if (!isLocal()) this._batcher.report(key, value, add === 1);
  }

  reportAd(event: AdReport): void {
    if (!isLocal()) void this._gameHttp.checkVideoReport(event);
  }

  // Not used by any screen yet: for a game that saves at another pace, or keys with their values in two lists.
  /** Milliseconds from the first unsent save to its upload. */
  get saveTimer(): number {
    return this._batcher.saveTimer;
  }
  set saveTimer(delay: number) {
    this._batcher.saveTimer = delay;
  }
  /** If a key is listed twice, its first value wins. */
  setGameData(keys: readonly string[], values: readonly unknown[], now = false): Promise<unknown> {
    return this.setUserData(Object.fromEntries(keys.map((key, i) => [key, values[i]]).reverse()), now);
  }

  // Not used by any screen yet: for `AuthorizeUserInfoButton`.
  async reportUserInfo(avatar?: string, nickname?: string, gender?: number): Promise<unknown> {
    if (qo.gameConfig.reqNetType !== SourceMode.SERVER) void SqlUtil.set(USER_INFO_KEY, { avatar, nickname, gender });
    const now = TimeUtil.getTime();
    if (isLocal() || now - this._reportUserInfoTime < USER_INFO_PAUSE) return undefined;
    this._reportUserInfoTime = now;
    return this._gameHttp.reportUserInfo(avatar, nickname, gender);
  }

  // Not used by any screen yet: for routes that have no function here, and for other players' records.
  req(route: string, params: Values | null = null, options: RequestOptions | null = null): Promise<unknown> {
    return isLocal() ? Promise.resolve() : this._gameHttp.req(route, params, options);
  }
  checkUpdate(info?: unknown): Promise<never> {
    return isLocal() ? Promise.reject() : this._gameHttp.checkUpdate(info);
  }
  /** Reads keys of another player's game part. Prefixes the entries of `keys` with "game." in place. */
  loadUserArchive(userId: Id, keys?: string[]): Promise<Values | undefined> {
    keys?.forEach((key, i) => (keys[i] = `game.${key}`));
    return this._gameHttp.loadUserArchive(userId, keys ?? ['game']);
  }
  setZWData(scene: number, contentIds: readonly Id[], time: number, extra = ''): void {
    this._gameHttp.setZWData(scene, contentIds, time, extra);
  }

  // Not used by any screen yet: for ranks of players and of provinces.
  getUserProvince(): Promise<unknown> {
    return isLocal() ? unsupported() : this._gameHttp.getUserProvince();
  }
  getProvinceList(type: Id): Promise<Required<ProvinceList>> {
    return isLocal() ? unsupported() : this._gameHttp.getProvinceList(type).then(withAllProvinces);
  }
  addProvinceData(type: Id): void {
    if (!isLocal()) this._gameHttp.addProvinceData(type).catch(ignore);
  }
  getRankList(type: Id, limit = RANK_LIMIT): Promise<unknown> {
    return isLocal() ? unsupported() : this._gameHttp.getRankList(type, limit);
  }
  changeRankData(type: Id, valueType: Id, num: number, seconds: number, rankData = '', limit = RANK_LIMIT): void {
    this._gameHttp.changeRankData(type, valueType, num, seconds, rankData, limit).catch(ignore);
  }
  readonly changeDayRankData = this._rankUntil((now) => TimeUtil.getDayEndTime(now));
  readonly changeWeekRankData = this._rankUntil((now) => TimeUtil.getWeekEndTime(now));
  readonly changeMonthRankData = this._rankUntil((now) => TimeUtil.getMonthEndTime(now));
  getCustomRankList(type: Id): Promise<unknown> {
    return this._gameHttp.getCustomRankList(type);
  }
  changeCustomRankData(type: Id, group: Id): void {
    this._gameHttp.addCustomRankData(type, group);
  }

  getAdToken(position: number): Promise<{ token: string }> {
    return this._gameHttp.getAdToken(position);
  }

  getInviter(): Promise<{ id?: Id } | null> {
    return this._gameHttp.getInviter();
  }
  bindInviter(inviterId: Id): Promise<{ inviter_id?: Id } | null> {
    return this._gameHttp.bindInviter(inviterId);
  }

  // Not used by any screen yet: for `PayManager`, and for rewards to an inviter.
  getPayOrder(params: Values): Promise<PayOrder | null> {
    return this._gameHttp.getPayOrder(params);
  }
  payNotify(orderNo: string, isDebug = false): Promise<{ isPay?: number }> {
    return this._gameHttp.payNotify(orderNo, isDebug);
  }
  getInvitees(): Promise<unknown> {
    return this._gameHttp.getInvitees();
  }

  /** Builds a rank update whose entry expires at the end of the current period. */
  private _rankUntil(periodEnd: (now: number) => number) {
    return (type: Id, valueType: Id, num: number, rankData?: string, limit?: number): void => {
      const now = TimeUtil.getTime();
      this.changeRankData(type, valueType, num, Math.ceil((periodEnd(now) - now) / 1000), rankData, limit);
    };
  }

  private _hideGame(): void {
    this._batcher.sync();
    this._checkOnline();
  }

  private _checkOnline(): void {
    this._gameHttp.reportOnline(basicsProxy.getTodayNum('online'));
  }
}

basicsProxy.save = (changes, now) => QoHttp.instance.setBaseGameData(changes, now);
