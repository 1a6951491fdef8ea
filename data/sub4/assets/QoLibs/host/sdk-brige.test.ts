import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { withDefaults } from '../../main/game.config';
import { ConfigManager } from '../config/ConfigManager';
import { HttpManager } from '../net/HttpManager';
import { versionInPath } from './browser/systemInfo';
import { installBrowserDefaults } from './sdk-brige';

it('completes a host without replacing what it has', () => {
  const own = { getChannel: () => 'own', getPrivacyPolicyResult() {}, testLoginCode: '' };
  const host = installBrowserDefaults(own);
  expect([host.getChannel(), host.onPolicyResult, host.testLoginCode]).toEqual(['own', undefined, null]);
  expect(host.getGameRecorderManager()).toBeNull();
});

it("lets the page's settings win over the defaults, and the server's sections replace known ones whole", () => {
  expect(withDefaults({ name: '', reqNetType: 2 })).toMatchObject({ name: '', reqNetType: 2, server: 'v2' });
  const switches = { ad: { open: false, ids: [1] } as object, pay: null as object | null };
  const fromServer = { ad: { open: true }, pay: {}, unknown: 1 };
  ConfigManager.instance.addConfig(switches, fromServer);
  expect(switches).toEqual({ ad: { open: true }, pay: {} });
});

it.each([
  ['/7/1002003004/data/sub4/index.html', '1.002.003', 4],
  ['/data/sub4/', '1.0.0', 0],
])('reads the version of %s', (path, version, versionCode) => {
  expect(versionInPath(path)).toEqual({ version, versionCode });
});

const refusal = { writeText: () => Promise.reject(new Error('Write permission denied')) };

it.each([
  { page: 'without the clipboard API', clipboard: undefined, fieldCopies: true, outcome: 'copied' },
  { page: 'that may not use it', clipboard: refusal, fieldCopies: true, outcome: 'copied' },
  { page: 'that may not copy at all', clipboard: refusal, fieldCopies: false, outcome: 'refused' },
])('copies from a field on a page $page: $outcome', async ({ clipboard, fieldCopies, outcome }) => {
  onTestFinished(() => void vi.unstubAllGlobals());
  const fields: { value: string }[] = [];
  const copied: string[] = [];
  vi.stubGlobal('navigator', { clipboard });
  vi.stubGlobal('document', {
    createElement: () => ({ style: {}, focus() {}, setSelectionRange() {}, remove: () => fields.pop() }),
    body: { append: (field: { value: string }) => fields.push(field) },
    execCommand: () => copied.push(fields[0].value) > 0 && fieldCopies,
  });
  const answer = new Promise((resolve) => {
    const [success, fail] = [() => resolve('copied'), () => resolve('refused')];
    installBrowserDefaults({}).setClipboardData({ data: '77', success, fail });
  });
  expect([await answer, copied, fields]).toEqual([outcome, ['77'], []]);
});

describe('a request to a real server', () => {
  it.each([
    { status: 200, text: '{"code":1}', outcome: { code: 1 } },
    { status: 401, text: '{"code":4006}', outcome: { code: 4006 } },
    { status: 502, text: '<html>', outcome: { errCode: 502, errMsg: '网络请求错误' } },
    { status: 503, text: '{"code":1}', method: 'GET', outcome: { errCode: 503, errMsg: '网络请求错误' } },
    { status: 0, text: 'nothing in time', outcome: { errCode: -1, errMsg: '网络请求错误' } },
  ])('answered with $status and $text gives $outcome', async ({ status, text, method, outcome }) => {
    const server = createServer((_, response) => status && response.writeHead(status).end(text));
    await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
    onTestFinished(() => server.close().closeAllConnections());
    const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
    const data = method === 'GET' ? undefined : {};
    const request = HttpManager.instance.request({ url, method, data, timeout: status ? 60_000 : 20 });
    expect(await request.catch((failure: unknown) => failure)).toEqual(outcome);
  });

  it('fails in time even if the browser never ends it', async () => {
    onTestFinished(() => void vi.unstubAllGlobals());
    vi.stubGlobal('fetch', () => new Promise(() => {}));
    const request = HttpManager.instance.request({ url: 'http://127.0.0.1/', data: {}, timeout: 20 });
    await expect(request).rejects.toEqual({ errCode: -1, errMsg: '网络请求错误' });
  });
});
