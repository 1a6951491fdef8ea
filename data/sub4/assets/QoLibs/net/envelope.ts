// The answer envelope of both backends.
import { AppEvent } from '../core/AppEvent';
import { localError } from '../core/CustomError';
import { EventManager } from '../core/EventManager';
import { Logger } from '../core/Logger';
import { TypeUtil } from '../core/TypeUtil';
import { qo } from '../host/qo';
import { RandomUtil } from '../math/RandomUtil';
import type { Values } from '../save/dottedKeys';
import { TimeUtil } from '../time/TimeUtil';
import { TipUtil } from '../ui/TipUtil';
import { HttpManager, type HttpFailure, type HttpRequestOptions } from './HttpManager';
import type { LoginAnswer } from './LoginRecord';

export interface Answer {
  code: number;
  msg: string;
  data: unknown;
  /** The server's time in seconds. */
  timestamp?: number;
}

export const SUCCESS = 1;
const SECRET_FIELDS = new Set(['code', 'account', 'password', 'token', 'secret', '_data']);

export const newRequestId = (): string => `${TimeUtil.nowTime}_${RandomUtil.randomInt(100)}`;

export function headersFor(token: string | null | undefined): Record<string, string> {
  return { 'content-type': 'application/json', ...(token ? { authorization: token } : {}) };
}

/** A copy of `record` with its secret fields masked, for the log. */
function masked(record: unknown): unknown {
  if (!TypeUtil.isRecord(record)) return record;
  return Object.fromEntries(
    Object.entries(record).map(([key, value]) => [key, SECRET_FIELDS.has(key) ? '***' : value]),
  );
}

function logFailure(route: string, body: Values, errCode: unknown, errMsg: unknown): void {
  Logger.error('网络请求错误, router=', route, 'params=', masked(body), 'errCode=', errCode, 'errMsg=', errMsg);
}

/** Sends the request. Rejects with an `HttpFailure` when the answer is missing or has no body. */
export async function exchange(route: string, request: HttpRequestOptions & { data: Values }): Promise<Answer> {
  try {
    const answer = await HttpManager.instance.request(request);
    if (!TypeUtil.isObject(answer)) throw localError('网络请求错误');
    return answer as unknown as Answer;
  } catch (error) {
    const { errCode, errMsg } = error as HttpFailure;
    logFailure(route, request.data, errCode, errMsg);
    throw error;
  }
}

/**
 * Resolves with the answer's data or rejects with its error. Never settles after an expired login: the game restarts.
 */
export function outcomeOf(route: string, body: Values, answer: Answer, expiredCodes: number[]): Promise<unknown> {
  const { code, msg, data } = answer;
  if (code === SUCCESS) {
    Logger.debug('网络请求成功, route=', route, 'params=', masked(body), 'data=', masked(data));
    return Promise.resolve(data);
  }
  if (expiredCodes.includes(code)) {
    EventManager.instance.emit(AppEvent.LOGIN_EXPIRED);
    TipUtil.showTipPopup('您的登录已过期或在其它地点登录', () => qo.restartGame());
    return new Promise(() => {});
  }
  logFailure(route, body, code, msg);
  return Promise.reject({ errCode: code, errMsg: msg });
}

/**
 * The record in an answer's data. Empty data is an empty record. Anything else, such as the text "maintenance", fails
 * like a missing answer: taken for an empty record, it would make an old player a new one.
 */
export function recordIn(data: unknown): Values {
  if (TypeUtil.isRecord(data)) return data;
  if (!data || (TypeUtil.isArray(data) && data.length === 0)) return {};
  Logger.error('存档格式错误, data=', data);
  throw localError('网络请求错误');
}

export function loginIn(data: unknown): LoginAnswer {
  if (!TypeUtil.isRecord(data)) throw localError('登陆失败');
  return data as LoginAnswer;
}

export function followServerClock({ timestamp }: Answer): void {
  if (timestamp) TimeUtil.updateServerTime(1000 * timestamp);
}
