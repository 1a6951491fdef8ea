import { appProxy } from '../core/appProxy';
import { localError, type ErrorRecord } from '../core/CustomError';
import { TypeUtil } from '../core/TypeUtil';
import { page } from '../host/browser/page';
import { qo } from '../host/qo';

export interface UpdateOptions {
  /** Never called, because the host does the downloading. */
  progress?: (value: number) => void;
  success?: () => void;
  fail?: (error: ErrorRecord) => void;
  complete?: () => void;
}

/** Sets the client's version, and offers a restart when the host has downloaded a newer package. */
export class UpdateManager {
  static readonly instance = new UpdateManager();
  private _option: UpdateOptions | null = null;

  init(option: UpdateOptions): void {
    this._option = option;
    const folder = page.path().split('/').at(-2);
    appProxy.setClientVersion(qo.gameConfig.v, TypeUtil.isConvertNumber(folder) ? Number(folder) : 0);
  }

  /** Calls `complete` synchronously. The restart offer may come at any later time. */
  checkUpdate(_url?: string, _compareVersions?: (a: string, b: string) => number): void {
    const updates = qo.getUpdateManager();
    updates?.onUpdateReady(() =>
      qo.showModal({
        title: '更新提示',
        content: '新版本已经准备好，是否重启小游戏？',
        success: ({ confirm }) => confirm && updates.applyUpdate(),
      }),
    );
    this.updateComplete(0);
  }

  /** `code`: 1 updated, -1 failed, 0 no update. */
  updateComplete(code: number): void {
    if (code === 1) this._option?.success?.();
    if (code === -1) this._option?.fail?.(localError('更新失败'));
    this._option?.complete?.();
  }
}
