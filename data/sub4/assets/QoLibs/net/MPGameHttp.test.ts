import { afterEach, expect, it, vi } from 'vitest';
import { scriptedServer, success } from '../../../testing/scriptedServer';
import { withDefaults } from '../../main/game.config';
import { CryptoUtil } from '../crypto/CryptoUtil';
import { qo } from '../host/qo';
import { BlockInputManager } from '../ui/BlockInputManager';
import { loginProxy } from './loginProxy';
import { MPGameHttp } from './MPGameHttp';

function connect(notEncrypt = false): MPGameHttp {
  qo.gameConfig = withDefaults({ httpUrl: '/api/', notEncrypt });
  return new MPGameHttp();
}

afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

it.each([
  { who: 'a player', isTest: false, notEncrypt: false, readable: false, sealed: true },
  { who: 'a tester', isTest: true, notEncrypt: false, readable: true, sealed: true },
  { who: 'a page without encryption', isTest: false, notEncrypt: true, readable: true, sealed: false },
])('wraps the bodies of $who after the login', async ({ isTest, notEncrypt, readable, sealed }) => {
  const server = connect(notEncrypt);
  loginProxy.init({ isTest });
  const sent = scriptedServer(() => success({ token: 'T', secret: 'the key' }));
  await server.login({ account: 'a', password: 'p' });
  await server.getGameConfig(['battle', 'hero']);

  expect(sent[0].body).toMatchObject({ pf: 'user', account: 'a', v: '1.98.4' });
  expect(sent[1]).toMatchObject({ url: '/api/user/config', timeout: 15_000, header: { authorization: 'T' } });
  const { _data, table } = sent[1].body as Record<string, string | undefined>;
  expect(table).toBe(readable ? 'battle,hero' : undefined);
  expect(!!_data && CryptoUtil.aesDecrypt(_data, 'the key').includes('"table":"battle,hero"')).toBe(sealed);
});

it('unwraps the record and keeps the report keys in the base part', async () => {
  const server = connect();
  const stored = { base: { report_last_scene: 'Main', odd: '{"val":' }, game: { coin: '{"val":5}' } };
  const sent = scriptedServer(() => success(stored));
  expect(await server.getUserData()).toEqual({
    base: { odd: '{"val":' },
    game: { coin: 5 },
    report: { last_scene: 'Main' },
  });
  await server.setUserData({}, {}, {});
  await server.setUserData({}, {}, { last_ui: 'Pause' });
  expect(sent.slice(1).map(({ body }) => [body.type, body.data])).toEqual([['base', { report_last_ui: 'Pause' }]]);
});

it.each(['maintenance', { base: {}, game: ['maintenance'] }])('takes %j for no record', async (data) => {
  scriptedServer(() => success(data));
  await expect(connect().getUserData()).rejects.toHaveProperty('errMsg');
});

it('blocks the input until 100 ms after a failure', async () => {
  vi.useFakeTimers();
  BlockInputManager.instance.netBlockInputNum = 0;
  scriptedServer(() => Promise.reject({ errCode: 28 }));
  await expect(connect().req('user/config', null, { needBlock: true })).rejects.toEqual({ errCode: 28 });
  expect(BlockInputManager.instance.netBlockInputNum).toBe(1);
  vi.advanceTimersByTime(100);
  expect(BlockInputManager.instance.netBlockInputNum).toBe(0);
});
