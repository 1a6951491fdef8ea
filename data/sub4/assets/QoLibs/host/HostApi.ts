import type { PageConfig } from '../config/PageConfig';

export interface HostError {
  errCode?: number;
  errno?: number;
  errMsg?: string;
}

/** The host calls either `success` or `fail`, then `complete`. */
export interface Callbacks<Result = void> {
  success?: (result: Result) => void;
  fail?: (error: HostError) => void;
  complete?: () => void;
}

export interface SystemInfo {
  language: string;
  platform: string;
  system: string;
  /** The host app's version. */
  version: string;
  versionCode?: number;
  brand: string;
  model: string;
  appName: string;
  packageName: string;
  windowWidth: number;
  windowHeight: number;
  screenWidth: number;
  screenHeight: number;
  statusBarHeight: number;
  safeArea?: { top: number; left: number };
  imei: string;
  androidId: string;
  oaid: string;
  ip: string;
  mac: string;
}

export interface LaunchSource {
  launch_from?: string;
  location?: string;
}

export interface LaunchOptions {
  scene?: string | number;
  query?: Record<string, string | undefined>;
  extra?: LaunchSource;
}

export type ShowOptions = LaunchOptions & LaunchSource;

export interface HostRequest extends Callbacks<{ data: unknown }> {
  url: string;
  data?: string;
  header?: Record<string, string>;
  method: string;
  /** In milliseconds. */
  timeout: number;
}

export interface HostFiles {
  mkdir(options: { dirPath: string; recursive: boolean } & Callbacks): void;
  readdir(options: { dirPath: string } & Callbacks<{ files: string[] }>): void;
  writeFile(options: { filePath: string; data: string; encoding: 'utf8' } & Callbacks): void;
  /** Throws when the file is missing. */
  readFileSync(path: string, encoding: 'utf8'): string;
  unlinkSync(path: string): void;
}

export interface HostStorage {
  /** Returns an empty value when nothing is stored. */
  getStorageSync(key: string): string | null | undefined;
  setStorage(options: { key: string; data: string } & Callbacks): void;
  removeStorageSync(key: string): void;
  clearStorageSync(): void;
}

/** What the game needs of any host in order to start, save and report. */
export interface HostApi extends HostStorage {
  gameConfig: PageConfig;
  env: { USER_DATA_PATH?: string };
  isDebug(): boolean;
  getChannel(): string;
  getSystemInfoSync(): SystemInfo;
  getAccountInfoSync(): { miniProgram?: { envVersion: string; version: string } } | null;
  /** Nothing when the game was opened without options. */
  getLaunchOptionsSync(): LaunchOptions | null | undefined;
  getEnterOptionsSync(): LaunchOptions | null | undefined;
  getMenuButtonRect(): { top: number; right: number; width: number; height: number } | null;

  onShow(listener: (options: ShowOptions) => void): void;
  restartGame(): void;
  setKeepScreenOn(options: { keepScreenOn: boolean }): void;
  onMemoryWarning(listener: () => void): void;
  triggerGC(): void;
  setClipboardData(options: { data: string } & Callbacks): void;

  /** Nothing when the host has no files: the config is then not cached. */
  getFileSystemManager(): HostFiles | null | undefined;
  /** One HTTP exchange; `data` of the result is the parsed answer. */
  request(request: HostRequest): void;

  /** When set, this login code is sent and `login` is not called. */
  testLoginCode: string | null;
  login(options: { pf?: string } & Callbacks<Record<string, unknown> | null | undefined>): void;
  getExtraLoginInfo(): Promise<object | null | undefined>;

  SYSTEM_SCENE_ID: { GAME_LOAD_COMPLETE: number };
  reportScene(report: { sceneId: number; costTime: number }): void;
  onEvent(name: string, data: object): void;
  onPageStart(name: string): void;
  onPageEnd(name: string): void;
  gameLoadResult(): void;
  getPrivacyPolicyResult(options?: Callbacks): void;
  onPolicyResult?(listener: (agreed: boolean) => void): void;
}
