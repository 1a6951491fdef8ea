import { qo } from '../host/qo';
import { reportToHost } from '../host/reportToHost';
import { loginProxy } from '../net/loginProxy';
import { QoHttp } from '../net/QoHttp';
import { basicsProxy } from '../save/basicsProxy';
import type { AdReport, LoadReport, LoginReport, PayReport, RegisterReport, ReportInterface } from './ReportInterface';

/** Not used by any screen yet: the operations on a player's properties, for `reportUserInfo`. */
export const ReportType = {
  ONCE: 'user_setOnce',
  ADD: 'user_add',
  SET: 'user_set',
  UNSET: 'user_unset',
  APPEND: 'user_append',
  DEL: 'user_del',
} as const;

/** On the short-video platform, a launch from the feed is reported only by a screen's `custom` load report. */
const FEED_SCENE_SUFFIX = '3041';

/** Forwards each analytics event to the host, the game server and the registered adapters. */
export class ReportUtil {
  private static _adapters: ReportInterface[] = [];

  static init(): void {
    this._adapters = [];
  }

  /** Applies only to the adapters registered so far. */
  static setExtraInfoCallback(extraProperties: () => object): void {
    for (const adapter of this._adapters) adapter.extraProperties = extraProperties;
  }

  static registerEvent(report: RegisterReport): void {
    reportToHost('onEvent', 'register', report);
    for (const adapter of this._adapters) adapter.registerEvent(report);
  }

  static loginEvent(report: LoginReport): void {
    reportToHost('onEvent', 'login', report);
    for (const adapter of this._adapters) adapter.loginEvent(report);
  }

  static adEvent(report: AdReport): void {
    QoHttp.instance.reportAd(report);
    reportToHost('onEvent', 'rv_ad', report);
    for (const adapter of this._adapters) adapter.adEvent(report);
  }

  static payEvent(report: PayReport): void {
    reportToHost('onEvent', 'purchase', report);
    for (const adapter of this._adapters) adapter.payEvent(report);
  }

  static lineEvent(report: { duration: number }): void {
    for (const adapter of this._adapters) adapter.lineEvent(report);
  }

  static loadStart(): void {
    for (const adapter of this._adapters) adapter.loadStart();
  }

  static loadComplete(report: LoadReport): void {
    const scene = String(qo.getLaunchOptionsSync()?.scene ?? '');
    if (report.custom || qo.gameConfig.pf !== 'tt' || !scene.endsWith(FEED_SCENE_SUFFIX)) {
      reportToHost('reportScene', { sceneId: qo.SYSTEM_SCENE_ID.GAME_LOAD_COMPLETE, costTime: report.duration });
    }
    if (!report.custom) for (const adapter of this._adapters) adapter.loadComplete(report);
  }

  static reportEvent(name: string, data?: object): void {
    reportToHost('onEvent', name, data ?? {});
    for (const adapter of this._adapters) adapter.onEvent(name, data);
  }

  /** Records the last view shown or button pressed, in the report part of the save. */
  static lastEvent(kind: 'scene' | 'layer' | 'ui' | 'button', name: string): void {
    reportToHost('onEvent', kind, { name });
    QoHttp.instance.reportEventData(`last_${kind}`, name);
  }

  // Not used by any screen yet: for the analytics services in `adapters.ts`.
  static addReportClz(adapter: ReportInterface): void {
    this._adapters.push(adapter);
  }
  static closeReport(sdkName: string): void {
    this._adapters = this._adapters.filter((adapter) => adapter.getSDKName() !== sdkName);
  }
  static exitEvent(report: Record<string, unknown> = {}): void {
    report.last_login_time = loginProxy.loginTime;
    report.total_login = loginProxy.loginNum;
    report.total_ad_times = loginProxy.adSum || basicsProxy.rewardAdSum;
    for (const adapter of this._adapters) adapter.exitEvent(report);
  }
  static reportUserInfo(operation: unknown, values: unknown): void {
    for (const adapter of this._adapters) adapter.reportUserInfo(operation, values);
  }
  static eventInsert(_first: unknown, _second?: unknown): void {}
  static eventUpdate(_first: unknown, _second?: unknown): void {}
}
