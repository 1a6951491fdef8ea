import type { Answering } from '../miniGame/platformApi';
import { type Analytics, analyticsOn } from './analytics';
import { CloudData, type DataCallback } from './CloudData';
import { host } from './host/hostApi';
import { logger } from './logger';
import { daysSinceRegistration, isRetentionDay, SDK_VERSION } from './loginStatistics';
import { type ProvinceEntry, withAllProvinces } from './provinces';
import { type AdReport, QoHttp } from './QoHttp';
import type { LoginRecord } from './routes';
import { StringUtil } from './StringUtil';
import { TimeUtil } from './TimeUtil';

export interface VarnConfig {
  /** The platform's code, "_" and the game's code. */
  gid: string;
  tdAppKey: string;
  loggerLevel?: number;
  version?: string;
  old?: boolean;
}

interface LoginSummary {
  userId: LoginRecord['user_id'];
  openId: string;
  isTest: boolean;
  abTest: number;
}

const LOGIN_RETRIES = 2;
const RANK_ROWS = 100;
/** A rejection handler for requests whose failure `QoHttp` has already logged. */
const ignore = (): undefined => {};

/** The maker's SDK: login, cloud save, analytics, ad reports and ranks. */
export class Varn {
  private readonly http = QoHttp.instance;
  private readonly cloud = new CloudData(this.http);
  private analytics?: Analytics;
  private isInitialised = false;
  private isLoggingIn = false;
  private summary: LoginSummary | null = null;
  private daysSinceRegistration = 0;
  private readonly loginWaiters: ((summary: LoginSummary) => void)[] = [];
  private readonly eventStarts = new Map<string, number>();
  private province: unknown;

  readonly changeWeekRankData = this.rankWriter('getWeekEndTime');
  // Not used by any screen yet: for ranks of other periods.
  readonly changeDayRankData = this.rankWriter('getDayEndTime');
  readonly changeMonthRankData = this.rankWriter('getMonthEndTime');

  init(config?: VarnConfig): void {
    if (this.isInitialised) return;
    if (!config) throw '参数不能为空';
    const { gid, tdAppKey, loggerLevel = logger.level, version = '1.0.0', old = false } = config;
    logger.level = loggerLevel;
    const refusal = faultOfGid(gid);
    if (refusal) return logger.error(refusal);
    logger.debug(`SDK开始集成，版本=${SDK_VERSION}`);
    this.isInitialised = true;
    const qo = host();
    qo.gameConfig = { ...qo.gameConfig, gid, v: version, old };
    if (StringUtil.isEmpty(tdAppKey)) return logger.error('请填写正确的TDAppKey');
    this.analytics = qo.pf === 'web' ? undefined : analyticsOn(qo.pf);
    this.analytics?.start({
      versionCode: 1,
      versionName: qo.getAccountInfoSync?.().miniProgram?.version || '1.0.0',
      displayName: gid.split('_')[1],
      appKey: tdAppKey,
      channel: gid,
    });
    void this.logIn(LOGIN_RETRIES);
  }

  onLoginRet(callback: (summary: LoginSummary) => void): void {
    if (this.summary) callback({ ...this.summary });
    else this.loginWaiters.push(callback);
  }

  /** Always calls back: with an error if the player is not logged in and no login is under way. */
  getUserData(callback: DataCallback): void {
    this.cloud.whenRead(callback);
    if (this.summary) void this.cloud.download();
    else if (!this.isLoggingIn) this.cloud.fail();
  }

  setUserData(values: object): void {
    this.cloud.save(values);
  }

  /** Without a login nothing is reported, but the login is tried once more. */
  reportAd(ad: AdReport): void {
    if (!this.summary) return void (this.isInitialised && this.logIn(0));
    this.http.reportAd(ad).then(
      () => logger.debug('广告上报成功'),
      (error: unknown) => logger.error('广告上报失败', error),
    );
    if (!ad.name) return;
    const days = this.daysSinceRegistration;
    for (const counter of [ad.name, 'sum']) this.cloud.add('base', `rv_${counter}`, 1);
    if (isRetentionDay(days)) this.cloud.add('base', `rv_sum_${days}`, 1);
    this.cloud.upload();
  }

  now(): number {
    return TimeUtil.getTime();
  }

  onEvent(name: string, params?: object): void {
    this.analytics?.event({ id: name, params });
  }

  reportEventAdd(key: string, amount: number): void {
    this.cloud.add('report', key, amount);
  }

  reportUserInfo(avatar: string, nickname: string, gender: number): void {
    this.http.reportUserInfo(avatar, nickname, gender).catch(ignore);
  }

  getRankList(type: string, limit = RANK_ROWS) {
    return this.http.getRankList(type, limit).catch(ignore);
  }

  // Not used by any screen yet: for settings from the server, statistics of its own, and ranks of provinces.
  getGameConfig({ success, fail = ignore }: Answering): void {
    this.onLoginRet(() => void this.http.getGameConfig().then(success, fail));
  }
  reportEvent(key: string, value: unknown): void {
    this.cloud.set('report', key, value);
  }
  reportEventStart(key: string): void {
    this.eventStarts.set(key, this.now());
  }
  reportEventEnd(key: string): void {
    const start = this.eventStarts.get(key);
    if (start !== undefined) this.reportEventAdd(`time_${key}`, this.now() - start);
  }
  async getUserProvince(): Promise<unknown> {
    return (this.province ??= await this.http.getUserProvince().catch(ignore));
  }
  async getProvinceList(type: string): Promise<{ list: ProvinceEntry[] }> {
    const answer = await this.http.getProvinceList(type).catch(ignore);
    return { ...answer, list: withAllProvinces(answer?.list ?? []) };
  }
  addProvinceData(type: string): void {
    this.http.addProvinceData(type).catch(ignore);
  }

  /** Makes a method that writes a rank entry, which the server keeps until the end of the period. */
  private rankWriter(periodEnd: `get${'Day' | 'Week' | 'Month'}EndTime`) {
    return (type: string, valueType: number, num: number, rankData = '', limit = RANK_ROWS): void => {
      const now = this.now();
      const seconds = Math.ceil((TimeUtil[periodEnd](now) - now) / 1000);
      this.http.changeRankData(type, valueType, num, seconds, rankData, limit).catch(ignore);
    };
  }

  private async logIn(retriesLeft: number): Promise<void> {
    if (this.isLoggingIn) return logger.debug('正在登录中...');
    this.isLoggingIn = true;
    let record: LoginRecord;
    try {
      record = await this.http.login();
    } catch (error) {
      this.isLoggingIn = false;
      if (retriesLeft > 0) return this.logIn(retriesLeft - 1);
      logger.error('用户登录失败', error);
      return this.cloud.fail(error);
    }
    this.onLoggedIn(record);
  }

  private onLoggedIn(record: LoginRecord): void {
    const { user_id, openid, is_white_list, version } = record;
    this.analytics?.setOpenId(openid);
    const abTest = Number(version?.split('.')[1] ?? 0);
    this.summary = { userId: user_id, openId: openid, isTest: is_white_list === 1, abTest };
    this.daysSinceRegistration = daysSinceRegistration(record);
    for (const waiter of this.loginWaiters.splice(0)) this.onLoginRet(waiter);
    void this.cloud.download();
    this.http.dmp().then(
      () => logger.debug('投放用户上报成功'),
      (error: unknown) => logger.error('投放用户上报失败', error),
    );
    logger.debug('用户登录成功');
  }
}

function faultOfGid(gid: string): string | null {
  if (StringUtil.isEmpty(gid)) return 'gid不能为空';
  if (!gid.includes('_')) return '请填写正确的gid';
  const { pf } = host();
  return pf === 'web' || gid.startsWith(pf) ? null : '请填写正确的gid，或者请勿在该sdk前修改ks、tt、wx等平台全局变量';
}
