import { localError } from '../core/CustomError';

/** A value that `begin` fetches early. After a failed fetch, the next `take` fetches again. */
export class Prefetch<T> {
  private _attempt: Promise<T> | null = null;

  constructor(private readonly _fetch: (allowLocal: boolean) => Promise<T>) {}

  begin(): void {
    this._attempt = null;
    this.take(false).catch(() => {});
  }

  take(allowLocal: boolean): Promise<T> {
    if (this._attempt) return this._attempt.catch(() => Promise.reject(localError('网络请求错误')));
    const attempt = (this._attempt = this._fetch(allowLocal));
    attempt.catch(() => {
      if (this._attempt === attempt) this._attempt = null;
    });
    return attempt;
  }
}
