// Not used by any screen yet: for products that cost real money.

import { QoConfig } from '../config/QoConfig';
import { localError, type ErrorRecord } from '../core/CustomError';
import { Logger } from '../core/Logger';
import { qo } from '../host/qo';
import { SystemUtil } from '../host/SystemUtil';
import { loginProxy } from '../net/loginProxy';
import { QoHttp } from '../net/QoHttp';
import { ReportUtil } from '../report/ReportUtil';
import { TimeUtil } from '../time/TimeUtil';

export interface Purchase {
  /** The product's id. */
  pid: string | number;
  money: number;
  /** Called once the order request has ended, before any confirmation. */
  complete?: () => void;
}

interface PendingOrder extends Purchase {
  /** How many polls have found the order unpaid. */
  num: number;
  resolve(answer: object): void;
  reject(error: ErrorRecord): void;
}

const NO_CHANNEL = -1;
/** The test channel: the server confirms the order without a payment screen. */
const DEBUG_CHANNEL = 4;
const CHECK_PERIOD = 2000;
const CHECKS = 4;
const UNSUPPORTED = '该平台暂不支持支付';

/** Orders a product and polls the server until the order is paid or the polls run out. */
export class PayManager {
  static readonly instance = new PayManager();
  private _channel: number | null = null;
  private readonly _orders = new Map<string, PendingOrder>();
  private _poll: ReturnType<typeof setInterval> | undefined;

  /** Computed once, at the first read. */
  get channel(): number {
    return (this._channel ??= qo.gameConfig.debug && QoConfig.pay?.debug ? DEBUG_CHANNEL : NO_CHANNEL);
  }

  isClosePay(): boolean {
    return !QoConfig.pay?.open || (SystemUtil.isIOS && !QoConfig.pay.ios);
  }

  /** Resolves with the server's confirmation. */
  async pay(purchase: Purchase): Promise<object> {
    if (this.isClosePay()) throw localError(UNSUPPORTED);
    const params = { pid: purchase.pid, os: SystemUtil.isIOS ? 'ios' : 'android', channel: this.channel };
    const order = await QoHttp.instance.getPayOrder(params).catch((error: unknown) => {
      Logger.error(error);
      return null;
    });
    const orderNo = order?.orderNo ?? order?.order_no;
    if (orderNo === undefined) {
      purchase.complete?.();
      throw localError('获取支付订单失败');
    }
    if (this.channel !== DEBUG_CHANNEL) throw localError(UNSUPPORTED);
    return new Promise((resolve, reject) => {
      this._orders.set(orderNo, { ...purchase, num: 0, resolve, reject });
      purchase.complete?.();
      if (this._poll !== undefined) return;
      this._poll = setInterval(() => void this._check(), CHECK_PERIOD);
      void this._check();
    });
  }

  private async _check(): Promise<void> {
    if (this._orders.size === 0) {
      clearInterval(this._poll);
      this._poll = undefined;
    }
    for (const [orderNo, order] of Array.from(this._orders)) {
      if (!this._orders.has(orderNo)) continue;
      const answer = await QoHttp.instance.payNotify(orderNo, true).catch(() => null);
      // With a slow server, a later poll may have settled the order meanwhile.
      if (!this._orders.has(orderNo)) continue;
      if (answer?.isPay === 1) {
        this._orders.delete(orderNo);
        this._credit(order, answer);
      } else if (++order.num >= CHECKS) {
        this._orders.delete(orderNo);
        order.reject(localError('支付失败'));
      }
    }
  }

  private _credit({ money, pid, resolve }: PendingOrder, answer: object): void {
    loginProxy.addPay(money, pid);
    resolve(answer);
    const platform = SystemUtil.platformCode;
    ReportUtil.payEvent({ platform, money, total: loginProxy.paySum, tag: pid, payTime: TimeUtil.getTime() });
  }
}
