import { createDecipheriv, createHash } from 'node:crypto';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import '../../main/game.config';
import { CryptoUtil } from '../crypto/CryptoUtil';
import { deviceStore, MemoryStore } from '../host/browser/deviceStore';
import { qo } from '../host/qo';
import { SqlUtil } from './SqlUtil';

const md5 = (text: string) => createHash('md5').update(text).digest('hex');
let store: MemoryStore;

beforeEach(() => deviceStore.use((store = new MemoryStore())));
afterEach(async () => {
  vi.restoreAllMocks();
  await new Promise((resolve) => setTimeout(resolve));
});

it('stores a wrapped value under a hashed key, readable by any AES', () => {
  void SqlUtil.set('coin', { 金币: 0 });
  const cipher = createDecipheriv('aes-256-cbc', md5('kv'), md5('tt_qmrvlox').slice(0, 16));
  const text = cipher.update(store.getItem(md5('kvcoin'))!, 'base64', 'utf8') + cipher.final('utf8');
  expect(text).toBe('{"qoVal":{"金币":0}}');
});

describe('on a host that writes late', () => {
  const REMOVE = Symbol('remove');
  it.each([
    { steps: [1, 2, 3], writes: 2, left: 3 },
    { steps: [5, 0], writes: 2, left: 0 },
    { steps: [true, false], writes: 2, left: false },
    { steps: [1, REMOVE], writes: 1, left: null },
    { steps: [1, null], writes: 1, left: null },
    { steps: [1, REMOVE, 2], writes: 2, left: 2 },
  ])('$steps leaves $left', ({ steps, writes, left }) => {
    const late: (() => void)[] = [];
    const write = vi.spyOn(qo, 'setStorage').mockImplementation(({ key, data, complete }) => {
      late.push(() => (store.setItem(key, data), complete?.()));
    });
    for (const step of steps) {
      if (step === REMOVE) SqlUtil.remove('key');
      else void SqlUtil.set('key', step);
    }
    for (const finish of late) finish();
    expect(SqlUtil.get('key')).toBe(left);
    expect(write).toHaveBeenCalledTimes(writes);
  });

  it.each([{ calls: ['success'] }, { calls: ['fail'] }, { calls: ['success', 'complete'] }] as const)(
    'writes the newest value once if the host calls $calls',
    ({ calls }) => {
      const late: (() => void)[] = [];
      const write = vi.spyOn(qo, 'setStorage').mockImplementation((options) => {
        late.push(() => {
          store.setItem(options.key, options.data);
          for (const call of calls) (options[call] as (() => void) | undefined)?.();
        });
      });
      for (const value of [1, 2, 3]) void SqlUtil.set('key', value);
      for (const finish of late) finish();
      expect(SqlUtil.get('key')).toBe(3);
      expect(write).toHaveBeenCalledTimes(2);
    },
  );
});

it.each([
  ['12', 0, 12],
  ['true', false, true],
  ['[1]', [], [1]],
  ['{broken', { fallback: 1 }, { fallback: 1 }],
  ['qoVal', '', 'qoVal'],
])('reads the unwrapped text %s by the kind of its default', (text, fallback, value) => {
  store.setItem(md5('kvold'), CryptoUtil.aesEncrypt(text, SqlUtil.key, SqlUtil.iv));
  expect(SqlUtil.get('old', fallback)).toEqual(value);
});

it('gives the default for a damaged entry', () => {
  store.setItem(md5('kvcoin'), 'not a cipher text');
  expect(SqlUtil.get('coin', 7)).toBe(7);
});

it("keeps the players' own keys apart", () => {
  expect(SqlUtil.getUserData('worlds', 'default')).toBeNull();
  for (const user of ['1', '2']) {
    SqlUtil.init(user);
    SqlUtil.setUserData('worlds', user);
  }
  SqlUtil.clearUserData();
  expect(SqlUtil.getUserData('worlds')).toBeNull();
  SqlUtil.init('1');
  expect(SqlUtil.getUserData('worlds')).toBe('1');
});

it("clears what this game wrote and leaves the other games' saves", () => {
  store.setItem('Tovalink', 'the link puzzle');
  void SqlUtil.set('coin', 1);
  qo.setStorage({ key: 'qo_report_online', data: '5_0' });
  SqlUtil.clear();
  expect([...store.items.keys()]).toEqual(['Tovalink']);
});
