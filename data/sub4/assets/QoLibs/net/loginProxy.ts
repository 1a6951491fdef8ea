import { EventManager } from '../core/EventManager';
import { ProxyBase } from '../core/ProxyBase';
import type { UserInfo } from '../host/PlatformApi';
import { qo } from '../host/qo';
import { TimeUtil } from '../time/TimeUtil';
import { LoginRecord } from './LoginRecord';

export const LoginEvent = { USER_INFO: 'LOGIN_USER_INFO' } as const;

declare module '../core/EventManager' {
  interface BusEvents {
    [LoginEvent.USER_INFO]: [];
  }
}

/** Not used by any screen yet: for a login that tells where the player comes from. */
export enum LoginType {
  Qo,
  WX,
  UID,
  CHANNEL,
  GUEST,
  ACCOUNT,
}

const TESTER_CHANNELS = ['gmLite', 'gmFull', 'miit'];

/** This run's login answer, plus the payments and videos counted since. Never saved. */
class LoginProxy extends ProxyBase<LoginRecord> {
  private _abTest: string | undefined = '0';
  private _test = false;

  get userId(): number | string {
    return this._data.user_id;
  }
  get uuid(): number | string {
    return this._data.uuid;
  }
  /** The player's id as shown on screen and in invitations. */
  get publicId(): string {
    return String(this.uuid || this.userId);
  }
  get openId(): string {
    return this._data.openid;
  }
  get avatar(): string | undefined {
    return this._data.avatar;
  }
  get isNew(): boolean {
    return this._data.is_new === 1;
  }
  /** Testers get video rewards without watching. */
  get isTest(): boolean {
    return this._test || this._data.isTest || this._data.is_white_list === 1;
  }
  get loginNum(): number | undefined {
    return this._data.login_num;
  }
  get paySum(): number {
    return this._data.pay_total;
  }
  get adSum(): number {
    return this._data.ad_total;
  }
  set adSum(sum: number) {
    this._data.ad_total = sum;
  }
  get regTime(): number {
    return 1000 * (this._data.add_time || this._data.update_time || 0) || TimeUtil.getTime();
  }
  get loginTime(): number {
    return 1000 * (this._data.update_time || 0) || TimeUtil.getTime();
  }
  get version(): string {
    return this._data.version;
  }
  get abTest(): string | undefined {
    return this._abTest;
  }
  get token(): string | undefined {
    return this._data.token;
  }

  // Not used by any screen yet: for a page about the player.
  get nickname(): string | undefined {
    return this._data.nickname;
  }
  get isActive(): number | undefined {
    return this._data.is_active;
  }
  get moneySum(): number {
    return this._data.pay_amount;
  }

  addPay(money: number, _productId: string | number): void {
    this._data.pay_amount += money;
    this._data.pay_total++;
  }

  setUserInfo({ avatarUrl, nickName, gender }: UserInfo): void {
    Object.assign(this._data, { avatar: avatarUrl, nickname: nickName, gender });
    EventManager.instance.emit(LoginEvent.USER_INFO);
  }

  protected override initData(): void {
    if (TESTER_CHANNELS.includes(qo.getChannel())) this._test = true;
    if (this.version) this._abTest = this.version.split('.')[1];
  }
}

export const loginProxy = new LoginProxy(LoginRecord);
