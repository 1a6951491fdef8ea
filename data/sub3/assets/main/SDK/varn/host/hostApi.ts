import type { Answering, LaunchOptions } from '../../miniGame/platformApi';

/** `errCode` is -1 for a failure on the device, else the HTTP status or the server's code. */
export interface VarnError {
  errCode: number;
  errMsg: string;
}

export const localError = (errMsg: string): VarnError => ({ errCode: -1, errMsg });

export type PlatformCode = 'ks' | 'tt' | 'wx' | 'web';

export interface LoginAnswer {
  pf?: string;
  code?: string;
  is_old?: number;
  unionID?: string;
}

export interface HostRequest extends Answering<{ data: unknown; statusCode?: number; header?: unknown }> {
  url?: string;
  method?: string;
  header?: Record<string, string>;
  data?: object | string;
  timeout?: number;
  responseType?: 'text' | 'arraybuffer';
  dataType?: string;
}

export type SystemInfo = Partial<Record<'platform' | 'brand' | 'model' | 'version' | 'system', string>>;

export interface AccountInfo {
  miniProgram: { envVersion?: string; version?: string; appId?: string };
}

/** The operations that the SDK needs of a platform. */
export interface HostOperations {
  login(call: Answering<LoginAnswer> & { old?: boolean }): void;
  request(call?: HostRequest): unknown;
  getLaunchOptionsSync(): LaunchOptions;
  getSystemInfoSync(): SystemInfo;
  getSystemInfo(call: { success?(info: SystemInfo): void; complete?(info: SystemInfo): void }): void;
  setStorageSync(key: string, value: string): void;
  getStorageSync(key: string): string | null;
  removeStorageSync(key: string): void;
  getStorage(call: Answering<string | null> & { key: string }): void;
  getStorageInfoSync(): object | null;
  getNetworkType(call: { success?(answer: object): void; complete?(answer: object): void }): void;
  onShow(handler: () => void): void;
  onHide(handler: () => void): void;
  getAccountInfoSync(): AccountInfo;
}

/** The global `qo`. The SDK's `init` adds `gameConfig`. */
export interface Host extends HostOperations {
  pf: PlatformCode;
  gameConfig: { gid: string; v: string; old: boolean; debug?: boolean };
}

export const host = (): Host => Reflect.get(globalThis, 'qo') as Host;
