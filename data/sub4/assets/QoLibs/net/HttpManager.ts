import { ErrorCode } from '../core/CustomError';
import { TypeUtil } from '../core/TypeUtil';
import type { HostError } from '../host/HostApi';
import { qo } from '../host/qo';

export interface HttpFailure extends HostError {
  errCode: number;
}

export interface HttpRequestOptions {
  url: string;
  /** An object is sent as JSON. */
  data?: object | string;
  header?: Record<string, string>;
  method?: string;
  /** Per attempt, in milliseconds. */
  timeout?: number;
  /** Extra attempts after a failure. */
  retryTimes?: number;
}

interface HttpCallbacks {
  success: (body: unknown) => void;
  fail?: (failure: HttpFailure) => void;
  complete?: () => void;
}

/** Sends every HTTP request, with timeout and retries. Does not interpret the bodies. */
export class HttpManager {
  static readonly instance = new HttpManager();
  readonly config = { timeout: 5000 };

  request(options: HttpRequestOptions & HttpCallbacks): undefined;
  request(options: HttpRequestOptions): Promise<unknown>;
  request(options: HttpRequestOptions & Partial<HttpCallbacks>): Promise<unknown> | undefined {
    const { success, fail, complete } = options;
    if (!success) return new Promise((resolve, reject) => this._attempt(options, 0, resolve, reject));
    const thenComplete =
      <T>(callback?: (outcome: T) => void) =>
      (outcome: T) => {
        callback?.(outcome);
        complete?.();
      };
    this._attempt(options, 0, thenComplete(success), thenComplete(fail));
    return undefined;
  }

  private _attempt(
    options: HttpRequestOptions,
    attempt: number,
    deliver: (body: unknown) => void,
    giveUp: (failure: HttpFailure) => void,
  ): void {
    const { url, data, header, method, timeout, retryTimes = 0 } = options;
    qo.request({
      url,
      header,
      data: TypeUtil.isObject(data) ? JSON.stringify(data) : (data as string | undefined),
      method: method || 'POST',
      timeout: timeout || this.config.timeout,
      // Without their arguments, which a host script may forget, these must not throw: the request would never settle.
      success: (result?: { data: unknown }) => deliver(result?.data),
      fail: (error?: HostError) => {
        if (attempt < retryTimes) this._attempt(options, attempt + 1, deliver, giveUp);
        else giveUp({ ...error, errCode: error?.errCode || error?.errno || ErrorCode.LOCAL });
      },
    });
  }
}
