import { TypeUtil } from './TypeUtil';

/** What every failed operation rejects with. `errMsg` is meant for the player. */
export interface ErrorRecord {
  errCode: number;
  errMsg: string;
}

export const ErrorCode = {
  /** Raised by the client, not by a server or a platform. */
  LOCAL: -1,
  NOT_SUPPORT: -2,
  /** The device's storage has no room for the player's record. */
  STORE_FULL: 507,
} as const;
export type ErrorCode = (typeof ErrorCode)[keyof typeof ErrorCode];

const MESSAGES: Record<ErrorCode, string> = {
  [ErrorCode.LOCAL]: '未知错误',
  [ErrorCode.NOT_SUPPORT]: '当前平台不支持该功能',
  [ErrorCode.STORE_FULL]: '存储空间不足，进度暂时无法保存',
};

export function localError(errMsg: string): ErrorRecord {
  return { errCode: ErrorCode.LOCAL, errMsg };
}

export function getSystemError(errCode: ErrorCode): ErrorRecord {
  return { errCode, errMsg: MESSAGES[errCode] };
}

/**
 * Converts any thrown value to an `ErrorRecord`. A plain `Error` gets `defaultText`: its message is not for players.
 */
export function toErrorRecord(error: unknown, defaultText: string): ErrorRecord {
  if (TypeUtil.isString(error)) return localError(error);
  const { errCode, errMsg } = (error ?? {}) as Partial<ErrorRecord>;
  return { errCode: errCode || ErrorCode.LOCAL, errMsg: errMsg || defaultText };
}
