import { game, type Label } from '#engine';
import { AdManager } from '../ads/AdManager';
import { loadConfigAsset } from '../config/configAssets';
import { ConfigManager } from '../config/ConfigManager';
import { SourceMode } from '../config/PageConfig';
import { QoBundle, QoConfig } from '../config/QoConfig';
import { AppEvent } from '../core/AppEvent';
import { appProxy } from '../core/appProxy';
import { toErrorRecord } from '../core/CustomError';
import { EventManager } from '../core/EventManager';
import { Logger, LoggerLevel } from '../core/Logger';
import { qo } from '../host/qo';
import { loginProxy } from '../net/loginProxy';
import type { LoginAnswer } from '../net/LoginRecord';
import { QoHttp } from '../net/QoHttp';
import type { ServerConfig } from '../net/remoteConfig';
import { ShareUtil } from '../platform/ShareUtil';
import { UpdateManager } from '../platform/UpdateManager';
import { ReportUtil } from '../report/ReportUtil';
import { basicsProxy } from '../save/basicsProxy';
import type { Values } from '../save/dottedKeys';
import { SqlUtil } from '../save/SqlUtil';
import { StringUtil } from '../text/StringUtil';
import { TimeUtil } from '../time/TimeUtil';
import { AppBase } from '../ui/AppBase';
import type { AssetAddress, AssetFolder, BundleName, SceneName } from '../ui/assetPaths';
import { BlockInputManager } from '../ui/BlockInputManager';
import { ComponentBase } from '../ui/ComponentBase';
import { LayerManager } from '../ui/LayerManager';
import { PopupManager } from '../ui/PopupManager';
import { ResUtil } from '../ui/ResUtil';
import { SceneManager } from '../ui/SceneManager';
import { TipUtil } from '../ui/TipUtil';
import { loadInTurn } from './loadInTurn';
import { Prefetch } from './Prefetch';
import { reportLogin } from './reportLogin';

export enum LoginPf {
  DEFAULT,
  APP_MI,
}

/** Emitted on the loading component's parent node with the progress (0 to 1) and an optional caption. */
export const UI_PROGRESS = 'ui_progress';

/**
 * The three network steps. The bar stops at `cap` until the step ends. `log` and `tip` are used when all retries fail.
 */
const STEPS = {
  login: { caption: '登录中...', cap: 0.4, log: '登录失败', tip: '登陆失败' },
  config: { caption: '读取配置中...', cap: 0.8, log: '获取配置报错', tip: '请求错误' },
  data: { caption: '资源加载中...', cap: 0.9, log: '获取用户信息报错', tip: '请求错误' },
};
type Step = (typeof STEPS)[keyof typeof STEPS];

/**
 * Runs the start-up from the loading screen to the first scene: login, config, the player's record. The bundles load in
 * parallel, and the record is prefetched right after the login.
 */
export abstract class LoadUIBase extends ComponentBase {
  versionLabel: Label | null = null;
  adviceLabel: Label | null = null;
  nextSceneBundle: BundleName | '' = '';
  nextSceneName!: SceneName;
  /** Silent retries of each network step before its fallback. */
  netMaxRetry = 1;
  /** When false, the subclass calls `toLogin`. */
  autoLogin = true;
  loginPf = LoginPf.DEFAULT;
  cfgBundle = '';
  commonBundle = '';

  /** The bundles still to load, in order. `nextSceneBundle` is appended. */
  protected bundles: string[] = [];
  /** Folders to preload in the background once their bundle has loaded. */
  protected dirs: AssetFolder[] = [];
  /** The config sections to request; undefined requests all. */
  protected configs?: string[];

  private _progress = 0;
  private _maxProgress = 0;
  private _retryNum = 0;
  private _bundlesLoaded: Promise<void> | null = null;
  private readonly _clientGameData = new Prefetch((allowLocal) => this._fetchRecord(allowLocal));
  private readonly _serverGameData = new Prefetch(async () => (await QoHttp.instance.getServerData()) ?? {});

  /** Not used by any screen yet: for a loading screen that shows more than `onUpdateProgress` tells. */
  get progress(): number {
    return this._progress;
  }

  override onLoad(): void {
    QoBundle.COMMON = this.commonBundle || QoBundle.COMMON;
    QoBundle.CONFIG = this.cfgBundle || QoBundle.CONFIG;
    qo.setKeepScreenOn({ keepScreenOn: true });
    qo.onMemoryWarning(() => qo.triggerGC());
    super.onLoad();

    const config = qo.gameConfig;
    if (config.debug) {
      config.v = config.vDebug || config.v;
      config.httpUrl = config.httpUrlDebug || config.httpUrl;
      config.publicKey = config.publicKeyDebug || config.publicKey;
    }
    config.pf = config.gid.split('_')[0];
    Logger.setLoggerLevel(qo.isDebug() || config.debug ? LoggerLevel.ALL : LoggerLevel.WARN);
    ReportUtil.init();
    this.checkCache();
  }

  override start(): void {
    ReportUtil.loadStart();
    super.start();
    AppBase.init();
    LayerManager.instance.init();
    PopupManager.instance.init();
    BlockInputManager.instance.init();
    if (this.adviceLabel) void this._showAdvice(this.adviceLabel);
    this.checkUpdate();
  }

  /** Moves the bar towards the step's cap, at one full length per second. */
  override update(dt: number): void {
    if (this._progress >= this._maxProgress) return;
    this._progress = Math.round((this._progress + dt) * 100) / 100;
    this.node.parent?.emit(UI_PROGRESS, this._progress);
  }

  onBtnAge(): void {
    const address = { path: 'popups/QoCompliancePopup', bundleName: QoBundle.COMMON } as AssetAddress;
    PopupManager.instance.show({ ...address, params: { type: 0 } });
  }

  // If one of these three hooks rejects, its step fails like a failed request.
  protected abstract loginComplete(): Promise<void> | void;
  protected abstract gameConfigRes(config: ServerConfig): Promise<void> | void;
  protected abstract userDataRes(data: { client: Values; server: Values }): Promise<void> | void;
  /** Awaited after the bundles and the player's data have loaded, before the first scene. */
  protected resComplete(): Promise<unknown> {
    return Promise.resolve(true);
  }
  /** Called once the first scene runs. */
  protected loadComplete(): void {}

  /** The bar never goes back, unless forced. */
  protected setProgress(text: string, value: number, force = false): void {
    if (force || value > this._progress) this._progress = value;
    this.node.parent?.emit(UI_PROGRESS, this._progress, text);
  }

  protected onUpdateProgress(value: number): void {
    this.setProgress('更新中...', value);
  }

  protected toLogin(loginPf: LoginPf): void {
    const attempt = async () => {
      const pf = loginPf === LoginPf.APP_MI ? 'mi' : undefined;
      const answer = await QoHttp.instance.login({ pf, code: qo.testLoginCode });
      this.loginDeal(answer);
      await this.loginComplete();
      reportLogin(answer);
      this.configs?.push('qomp', 'cdn');
    };
    this._run(STEPS.login, attempt(), this.userLogin, this.gameConfig);
  }

  /** Records the package's version. The engine has no download cache that a new version would need to clear. */
  private checkCache(): void {
    const program = qo.getAccountInfoSync()?.miniProgram;
    const version = program && (['develop', 'trial'].includes(program.envVersion) ? qo.gameConfig.v : program.version);
    if (version && SqlUtil.get('pre_client_version', '') !== version) void SqlUtil.set('pre_client_version', version);
  }

  private checkUpdate(): void {
    if (this.nextSceneBundle && !this.bundles.includes(this.nextSceneBundle)) this.bundles.push(this.nextSceneBundle);
    this._bundlesLoaded = loadInTurn(this.bundles, (bundleName) => this._preload(bundleName));
    UpdateManager.instance.init({
      progress: (value) => this.onUpdateProgress(value),
      complete: () => this.userLogin(),
    });
    if (this.versionLabel) {
      const { version, versionCode } = qo.getSystemInfoSync();
      this.versionLabel.text = `APP:${version}.${versionCode || 1}\nRES:${appProxy.clientVersion}.${appProxy.clientCode}`;
    }
    UpdateManager.instance.checkUpdate(qo.gameConfig.hotUpdateUrl, StringUtil.versionCompare);
  }

  private userLogin(): void {
    this.setProgress(STEPS.login.caption, 0, true);
    this._maxProgress = STEPS.login.cap;
    if (this.autoLogin) this.toLogin(this.loginPf);
  }

  private loginDeal(answer: LoginAnswer): void {
    loginProxy.init(answer);
    basicsProxy.regTime = loginProxy.regTime;
    SqlUtil.init(String(loginProxy.userId));
    this._clientGameData.begin();
    this._serverGameData.begin();
  }

  private gameConfig(): void {
    const attempt = async (allowLocal: boolean) => {
      const config = await QoHttp.instance.getGameConfig(allowLocal, this.configs);
      ConfigManager.instance.addConfig(QoConfig, config.qomp);
      ShareUtil.init(loginProxy.publicId);
      // Not awaited: the game must start even if the ads fail.
      AdManager.instance.init().catch(Logger.error);
      await this.gameConfigRes(config);
    };
    this._run(STEPS.config, attempt(this._enter(STEPS.config)), this.gameConfig, this.getUserData);
  }

  private getUserData(): void {
    const attempt = async (allowLocal: boolean) => {
      const client = await this._clientGameData.take(allowLocal);
      await this.userDataRes({ client, server: await this._serverGameData.take(allowLocal) });
    };
    this._run(STEPS.data, attempt(this._enter(STEPS.data)), this.getUserData, this.nextScene);
  }

  private async nextScene(): Promise<void> {
    await this._bundlesLoaded;
    await this.resComplete();
    SceneManager.instance.runScene(this.nextSceneName, this.nextSceneBundle, () => {
      ReportUtil.loadComplete({ duration: TimeUtil.runningTime });
      EventManager.instance.emit(AppEvent.ENTER_GAME);
      this.loadComplete();
    });
    // `runScene` has shown a spinner. The progress bar tells enough, and the player must be able to read and close the age
    // tip.
    TipUtil.hideLoading(TipUtil.TYPE_SCENE);
  }

  /**
   * Moves the bar to the previous cap and sets this step's cap. Returns true once the retries are used up and local
   * data is allowed.
   */
  private _enter(step: Step): boolean {
    this.setProgress(step.caption, this._maxProgress);
    this._maxProgress = step.cap;
    return this._retryNum >= this.netMaxRetry;
  }

  private _run(step: Step, attempt: Promise<void>, again: () => void, next: () => unknown): void {
    attempt.then(
      () => {
        this._retryNum = 0;
        next.call(this);
      },
      (error: unknown) => {
        if (this._retryNum < this.netMaxRetry) {
          this._retryNum++;
        } else if (step === STEPS.login && this._mayPlayLocally()) {
          qo.gameConfig.reqNetType = SourceMode.LOCAL;
        } else {
          Logger.error(step.log, error);
          return TipUtil.showTipPopup(toErrorRecord(error, step.tip).errMsg, again.bind(this), () => game.end());
        }
        again.call(this);
      },
    );
  }

  private _mayPlayLocally(): boolean {
    const mode = qo.gameConfig.reqNetType;
    return mode !== SourceMode.LOCAL && (mode !== SourceMode.SERVER || game.platform.native);
  }

  private async _fetchRecord(allowLocal: boolean): Promise<Values> {
    const record = await QoHttp.instance.getUserData(allowLocal, loginProxy.isNew);
    basicsProxy.init(record.base);
    loginProxy.adSum ||= basicsProxy.rewardAdSum;
    return record.game;
  }

  private _preload(bundleName: string): void {
    for (const folder of this.dirs) if (folder.bundleName === bundleName) ResUtil.loadDir(folder).catch(Logger.warn);
  }

  private async _showAdvice(label: Label): Promise<void> {
    // Without the asset the label keeps the prefab's text.
    const advice = await loadConfigAsset('advice').catch(() => null);
    if (advice && label.isValid) label.text = advice;
  }
}
