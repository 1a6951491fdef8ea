import type { Answering } from '../miniGame/platformApi';
import { host, type VarnError } from './host/hostApi';

export interface RequestOptions {
  url: string;
  data?: object;
  header?: Record<string, string>;
  method?: string;
  timeout?: number;
  retryTimes?: number;
}

/** One web request through the host, with a time limit and retries. */
export class HttpManager {
  static readonly instance = new HttpManager();
  readonly config = { timeout: 5000 };

  /** Answers through `success`, `fail` and `complete` if `success` is given, else with a promise of the body. */
  request(options: RequestOptions & Answering): Promise<unknown> | undefined {
    const answer = this.send(options, options.retryTimes ?? 0);
    if (!options.success) return answer.finally(options.complete);
    void answer.then(options.success, options.fail ?? (() => {})).finally(options.complete);
  }

  private async send(options: RequestOptions, retriesLeft: number): Promise<unknown> {
    const { url, data, header, method = 'POST', timeout = this.config.timeout } = options;
    try {
      const answer = await new Promise<{ data: unknown }>((success, fail) =>
        host().request({ url, data: JSON.stringify(data), header, method, timeout, success, fail }),
      );
      return answer.data;
    } catch (cause) {
      if (retriesLeft > 0) return this.send(options, retriesLeft - 1);
      // Some platforms call the code `errno`.
      const error = cause as Partial<VarnError> & { errno?: number };
      throw { ...error, errCode: error.errCode ?? error.errno ?? -1 };
    }
  }
}
