/** The stages of a full-screen ad. */
export enum AdEventType {
  LOAD_START = 'load_start',
  LOAD = 'load',
  PLAY = 'play',
  END = 'end',
  PRELOAD = 'preload',
}

export interface AdReport {
  type: AdEventType;
  adUnitId: string;
  position?: number;
  /** The name of the video's reward. */
  tag?: string;
  errMsg?: string;
  isEnded?: boolean;
  /** The player's total of watched videos, including this one. */
  total?: number;
  runTime?: number;
}

export interface RegisterReport {
  uuid: string | number;
  openId: string;
  channel: string;
  regTime: number;
  abTest?: string;
  cfgVersion: string;
  gameVersion: string | null;
}

export interface LoginReport extends RegisterReport {
  platform: number;
  loginTime: number;
  token?: string;
}

export interface PayReport {
  platform: number;
  money: number;
  total: number;
  /** The product's id. */
  tag: string | number;
  payTime: number;
}

export interface LoadReport {
  duration: number;
  /** Set when a screen reports its own load. */
  custom?: boolean;
}

/** An adapter to an analytics service. */
export interface ReportInterface {
  extraProperties: (() => object) | null;
  registerEvent(report: RegisterReport): void;
  loginEvent(report: LoginReport): void;
  exitEvent(report: object): void;
  adEvent(report: AdReport): void;
  payEvent(report: PayReport): void;
  lineEvent(report: { duration: number }): void;
  loadStart(): void;
  loadComplete(report: LoadReport): void;
  reportUserInfo(operation: unknown, values: unknown): void;
  onEvent(name: string, data?: object): void;
  getSDKName(): string;
}
