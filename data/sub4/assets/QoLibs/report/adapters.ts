// Not used by any screen yet: for analytics services. The adapters send nothing so far.

import { deployment } from '../config/deployment';
import { qo } from '../host/qo';
import type { LoginReport, RegisterReport, ReportInterface } from './ReportInterface';

/** Ignores every event. Subclasses override the events that they need. */
export abstract class ReportAdapter implements ReportInterface {
  extraProperties: (() => object) | null = null;

  abstract getSDKName(): string;
  registerEvent(_report: RegisterReport): void {}
  loginEvent(_report: LoginReport): void {}
  exitEvent(): void {}
  adEvent(): void {}
  payEvent(): void {}
  lineEvent(): void {}
  loadStart(): void {}
  loadComplete(): void {}
  reportUserInfo(): void {}
  onEvent(): void {}
}

export class SelfDMP extends ReportAdapter {
  readonly reportUrl = qo.gameConfig.debug ? deployment.debugReportUrl : deployment.reportUrl;
  uuid: string | number = '';

  getSDKName(): string {
    return 'DMP';
  }
  override registerEvent({ uuid }: RegisterReport): void {
    this.uuid = uuid;
    this.report('REGISTER');
  }
  override loginEvent({ uuid }: LoginReport): void {
    this.uuid = uuid;
  }
  report(_event: string): void {}
}

export class ShuShu extends ReportAdapter {
  getSDKName(): string {
    return 'ShuShu';
  }
  getExtraProperties(): object {
    this.extraProperties ??= () => {
      const { platform, system, version } = qo.getSystemInfoSync();
      return { os: platform, os_version: system, app_version: version };
    };
    return this.extraProperties();
  }
}

export class TD extends ReportAdapter {
  readonly abTest = '1';

  getSDKName(): string {
    return 'TD';
  }
}
