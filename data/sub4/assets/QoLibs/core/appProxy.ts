import { deployment } from '../config/deployment';
import { qo } from '../host/qo';
import { ProxyBase } from './ProxyBase';

export interface ButtonSound {
  path: string;
  bundleName: string;
}

class AppRecord {
  privacyUrl: string | null = null;
  agreementUrl: string | null = null;
  clientVersion: string | null = null;
  clientCode = 0;
  autoRef = true;
  buttonSound: ButtonSound | null = null;
}

/** The application's state that is never saved. */
class AppProxy extends ProxyBase<AppRecord> {
  readonly PRIVACY_URL = `${deployment.contentUrl}mp/web/privacy/`;
  /** The current scene's key: "name&bundle". */
  curScene = '';
  /** Seconds since the last touch. */
  unOperateTime = 0;
  private _isFullScreen: boolean | null = null;

  setClientVersion(version: string, code: number): void {
    this._data.clientVersion = version;
    this._data.clientCode = code;
  }

  get clientVersion(): string | null {
    return this._data.clientVersion;
  }
  get clientCode(): number {
    return this._data.clientCode;
  }
  get autoRef(): boolean {
    return this._data.autoRef;
  }
  get buttonSound(): ButtonSound | null {
    return this._data.buttonSound;
  }
  set buttonSound(sound: ButtonSound | null) {
    this._data.buttonSound = sound;
  }

  // Not used by any screen yet: for links to the legal pages, and for a layout that makes way for a notch.
  get privacyUrl(): string {
    return (this._data.privacyUrl ??= this._pageUrl('privacy.html'));
  }
  get agreementUrl(): string {
    return (this._data.agreementUrl ??= this._pageUrl('agreement.html'));
  }
  /** Whether the screen's aspect ratio is that of a phone with a notch. */
  get isFullScreen(): boolean {
    if (this._isFullScreen === null) {
      const { screenWidth, screenHeight } = qo.getSystemInfoSync();
      const ratio = screenHeight / screenWidth;
      this._isFullScreen = ratio > 1.8 || ratio < 0.52;
    }
    return this._isFullScreen;
  }

  private _pageUrl(page: string): string {
    const { appName, packageName } = qo.getSystemInfoSync();
    const company = encodeURIComponent(qo.gameConfig.companyName);
    return `${this.PRIVACY_URL}${page}?company=${company}&app_name=${encodeURIComponent(appName)}&package_name=${packageName}`;
  }
}

export const appProxy = new AppProxy(AppRecord);
