// Not used by any screen yet: for hosts with a background worker.

import { localError, type ErrorRecord } from '../core/CustomError';
import { Logger } from '../core/Logger';
import type { HostWorker } from '../host/PlatformApi';
import { qo } from '../host/qo';

export interface WorkerRequest {
  [field: string]: unknown;
  type: string;
  /** Set by `WorkerManager`. */
  msgId?: string;
}

type ReplyHandler = (error: ErrorRecord | null, data?: unknown) => void;

/** Runs requests on the host's background worker and matches each reply to its request. */
export class WorkerManager {
  private static _instance: WorkerManager | null = null;
  static get instance(): WorkerManager {
    return (this._instance ??= new WorkerManager());
  }

  private _worker: HostWorker | null = null;
  private readonly _tasks = new Map<string, ReplyHandler>();
  private _msgId = 0;

  private constructor() {
    this._createWorker();
  }

  get isSupport(): boolean {
    return this._worker !== null;
  }

  /**
   * Passes the reply's data to `callback`, or returns a promise without one. A request without a `type` is not sent.
   */
  postMessage(message: WorkerRequest, callback?: ReplyHandler): Promise<unknown> | undefined {
    if (this._worker && !message.type) {
      Logger.error('请先定义type字段');
    } else if (callback) {
      this._send(message, callback);
    } else {
      return new Promise((resolve, reject) =>
        this._send(message, (error, data) => (error ? reject(error) : resolve(data))),
      );
    }
    return undefined;
  }

  private _send(message: WorkerRequest, onReply: ReplyHandler): void {
    if (!this._worker) return onReply(localError('不支持的平台'));
    message.msgId = `${message.type}_${this._msgId++}`;
    this._tasks.set(message.msgId, onReply);
    this._worker.postMessage(message);
  }

  private _createWorker(): void {
    const lost = [...this._tasks.values()];
    this._tasks.clear();
    this._worker?.terminate();
    this._worker = qo.createWorker('workers/index.js', { useExperimentalWorker: true });
    this._worker?.onProcessKilled?.(() => this._createWorker());
    this._worker?.onMessage(({ msgId, data }) => {
      const onReply = this._tasks.get(msgId);
      this._tasks.delete(msgId);
      onReply?.(null, data);
    });
    for (const onReply of lost) onReply(localError('后台任务已中断'));
  }
}
