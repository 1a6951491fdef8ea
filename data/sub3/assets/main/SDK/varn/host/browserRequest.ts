import { StringUtil } from '../StringUtil';
import { type HostRequest, localError, type VarnError } from './hostApi';

const FORM = 'application/x-www-form-urlencoded';

/** A platform-style `request`, built on `XMLHttpRequest`. */
export function browserRequest(call?: HostRequest): XMLHttpRequest | undefined {
  if (!call) return;
  const { url = '', method = 'GET', header = {}, timeout = 60_000, responseType = 'text', dataType = 'json' } = call;
  const fail = (error: VarnError): undefined => {
    call.fail?.(error);
    call.complete?.();
  };
  if (StringUtil.isEmpty(url)) return fail(localError('网络请求地址为空'));

  const body = encode(call.data, method === 'GET' || header['content-type'] === FORM);
  const request = new XMLHttpRequest();
  request.timeout = timeout;
  request.responseType = responseType;
  // No separator is added: the caller's URL must end in "?" or "&".
  request.open(method, method === 'GET' && typeof call.data === 'object' ? url + body : url);
  for (const [name, value] of Object.entries(header)) request.setRequestHeader(name, value);
  request.onerror = () => fail(localError('网络请求错误'));
  request.ontimeout = () => fail(localError('网络请求超时'));
  request.onload = () => {
    const { status } = request;
    if (status < 200 || status > 399) return fail({ errCode: status, errMsg: '网络请求失败' });
    let data: unknown = request.response;
    try {
      if (responseType === 'text' && dataType === 'json') data = JSON.parse(request.responseText);
    } catch {
      return fail(localError('服务器数据解析失败'));
    }
    call.success?.({ data, statusCode: status, header: request.getAllResponseHeaders() });
    call.complete?.();
  };
  request.send(method === 'POST' && body ? body : null);
  return request;
}

function encode(data: HostRequest['data'], asForm: boolean): string {
  if (typeof data !== 'object') return data ?? '';
  if (!asForm) return JSON.stringify(data);
  return Object.entries(data)
    .map((pair) => pair.map((part) => encodeURIComponent(part as string)).join('='))
    .join('&');
}
