import { STAND_IN_URL } from '../../config/deployment';
import { localError } from '../../core/CustomError';
import { TypeUtil } from '../../core/TypeUtil';
import { parseJson } from '../../text/parseJson';
import type { HostRequest } from '../HostApi';
import { answer, refuse } from './answering';

/** Uploads use `keepalive` to outlive the page, but browsers reject it for bodies longer than this. */
const KEEP_ALIVE_LETTERS = 20_000;

type StandIn = (route: string, body?: string) => Promise<unknown>;
let askStandIn: StandIn = () => Promise.reject(localError('网络请求错误'));

/** Sets the handler for requests to `STAND_IN_URL`. */
export function useStandIn(standIn: StandIn): void {
  askStandIn = standIn;
}

async function askServer({ url, method, header, data, timeout }: HostRequest): Promise<unknown> {
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), timeout);
  try {
    const keepalive = data !== undefined && data.length < KEEP_ALIVE_LETTERS;
    const response = await fetch(url, { method, headers: header, body: data, keepalive, signal: abort.signal });
    const body = parseJson(await response.text());
    // A game server, which gets only POSTs, may send its error envelope with any HTTP status. Files have no envelope.
    if (response.ok || (method === 'POST' && TypeUtil.isObject(body) && 'code' in body)) return body;
    throw { errCode: response.status, errMsg: '网络请求错误' };
  } finally {
    clearTimeout(timer);
  }
}

/** WebKit never ends an upload that was under way when the page went into its back/forward cache, even if aborted. */
const tooLate = (milliseconds: number) => new Promise<never>((_, reject) => setTimeout(reject, milliseconds));

export function browserRequest(request: HostRequest): void {
  const asked = request.url.startsWith(STAND_IN_URL)
    ? askStandIn(request.url.slice(STAND_IN_URL.length), request.data)
    : Promise.race([askServer(request), tooLate(request.timeout)]);
  asked.then(
    (data) => answer(request, { data }),
    (error: unknown) => refuse(request, { ...localError('网络请求错误'), ...(error as object) }),
  );
}
