// Not used by any screen yet: for hosts that pass on messages from the server.

import { QoConfig } from '../config/QoConfig';
import { ErrorCode, getSystemError } from '../core/CustomError';
import { Logger } from '../core/Logger';
import type { HostError } from '../host/HostApi';
import { qo } from '../host/qo';
import { basicsProxy } from '../save/basicsProxy';
import { TimeUtil } from '../time/TimeUtil';

const fail = (error: HostError) => Logger.debug(error);

/** Asks the player to subscribe to the server's push messages. */
export class PushManager {
  static readonly instance = new PushManager();

  requestDefaultSubscribeMessage(): void {
    const ids = QoConfig.subscribeMessage?.tmpIds;
    if (ids) this.requestSubscribeMessage(ids);
  }

  /** Saves the accepted template ids. If none is accepted, opens the host's settings, at most once a day. */
  requestSubscribeMessage(ids: string[]): void {
    const success = (answers: Record<string, string>) => {
      const accepted = ids.filter((id) => answers[id] === 'accept');
      if (accepted.length > 0) basicsProxy.addPushIds(accepted);
      else this._openSetting();
    };
    qo.requestSubscribeMessage({ tmplIds: ids, success, fail });
  }

  checkUpdatePushSetting(_request = false): Promise<{ support: boolean; accept: number }> {
    return Promise.resolve({ support: false, accept: 0 });
  }
  requestSubscribeSystemMessage(_types?: unknown): void {}
  requestFeedSubscribe(_scene?: unknown, _contentIds?: unknown): Promise<never> {
    return Promise.reject(getSystemError(ErrorCode.NOT_SUPPORT));
  }

  private _openSetting(): void {
    const now = TimeUtil.nowTime;
    if (TimeUtil.isSameDay(now, basicsProxy.pushOpenTime)) return;
    basicsProxy.pushOpenTime = now;
    qo.openSetting({ withSubscriptions: true, fail });
  }
}
