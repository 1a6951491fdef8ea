import { vi } from 'vitest';
import type { HostRequest } from '../assets/QoLibs/host/HostApi';
import { qo } from '../assets/QoLibs/host/qo';
import type { Values } from '../assets/QoLibs/save/dottedKeys';

export interface Sent extends Pick<HostRequest, 'url' | 'header' | 'method' | 'timeout'> {
  body: Values;
}

export const success = (data: unknown) => ({ code: 1, msg: 'success', data });

/**
 * Answers the host's requests with `reply`'s result, or fails them with what `reply` throws. Returns the list of
 * requests sent.
 */
export function scriptedServer(reply: (request: Sent) => unknown): Sent[] {
  const sent: Sent[] = [];
  vi.spyOn(qo, 'request').mockImplementation(({ url, header, method, timeout, data, ...callbacks }) => {
    const request = { url, header, method, timeout, body: JSON.parse(data ?? '{}') as Values };
    sent.push(request);
    void Promise.resolve(request)
      .then(reply)
      .then((answer) => callbacks.success?.({ data: answer }), callbacks.fail);
  });
  return sent;
}
