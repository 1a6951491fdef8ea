import type { AdReport } from '../report/ReportInterface';
import type { Values } from '../save/dottedKeys';
import type { LoginAnswer, LoginRequest } from './LoginRecord';
import type { ServerConfig } from './remoteConfig';

/** The player's record. `report` is present only in a record downloaded from the server. */
export interface PlayerRecord {
  base: Values;
  game: Values;
  report?: Values;
}

export interface RequestOptions {
  timeout?: number;
  /** The default backend only. */
  retryTimes?: number;
  method?: string;
  /** Blocks input while the request runs. The alternative backend only. */
  needBlock?: boolean;
}

export type Id = string | number;

export interface PayOrder {
  orderNo?: string;
  order_no?: string;
}

export interface ProvinceList {
  list?: { province: string; province_code: string; num: number }[];
}

/** The operations of both backends. Failures reject with an `ErrorRecord`. */
export interface GameHttpInterface {
  req(route: string, params?: Values | null, options?: RequestOptions | null): Promise<unknown>;
  checkUpdate(info?: unknown): Promise<never>;
  login(request: LoginRequest): Promise<LoginAnswer>;
  reportUserInfo(avatar?: string, nickname?: string, gender?: number): Promise<unknown>;
  getGameConfig(tables?: readonly string[]): Promise<ServerConfig>;
  getServerData(): Promise<Values | null>;

  /** Downloads the record and enables uploads. */
  getUserData(): Promise<PlayerRecord>;
  /** Enables uploads in a run that skips the download. */
  openSaving(): void;
  /** Uploads changed keys; settles with the upload that carries them. */
  setUserData(base: Values, game: Values, report: Values): Promise<unknown>;
  loadUserArchive(userId: Id, keys: readonly string[]): Promise<Values | undefined>;
  setZWData(scene: number, contentIds: readonly Id[], time: number, extra: string): void;

  checkVideoReport(event: AdReport): Promise<void>;
  getPayOrder(params: Values): Promise<PayOrder | null>;
  payNotify(orderNo: string, isDebug: boolean): Promise<{ isPay?: number }>;
  getAdToken(position: number): Promise<{ token: string }>;

  getUserProvince(): Promise<unknown>;
  getProvinceList(type: Id): Promise<ProvinceList | null>;
  addProvinceData(type: Id): Promise<unknown>;
  getRankList(type: Id, limit: number): Promise<unknown>;
  changeRankData(type: Id, valueType: Id, num: number, seconds: number, data: string, limit: number): Promise<unknown>;
  getCustomRankList(type: Id): Promise<unknown>;
  addCustomRankData(type: Id, group: Id): void;

  getInviter(): Promise<{ id?: Id } | null>;
  bindInviter(inviterId: Id): Promise<{ inviter_id?: Id } | null>;
  getInvitees(): Promise<unknown>;
  reportOnline(seconds: number): void;
}
