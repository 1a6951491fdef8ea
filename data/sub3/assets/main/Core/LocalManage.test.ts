import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CloudCopy } from '../SDK/varn/CloudCopy';
import { GameData } from './GameData';
import { LocalManage } from './LocalManage';
import { memoryStore, page } from './page';
import { showTip } from './showTip';

vi.mock('./showTip');

const DEFAULTS: object = new GameData();

function open(text?: string) {
  if (text !== undefined) page.store.setItem('Tovalink', text);
  let record!: GameData;
  const store = new LocalManage(new CloudCopy());
  store.init((loaded) => (record = loaded));
  const play = (seconds: number) => {
    for (let frame = 0; frame < seconds * 4; frame++) store.update(0.25);
  };
  return { store, record, play };
}
const saved = () => JSON.parse(page.store.getItem('Tovalink') ?? 'null') as GameData | null;

beforeEach(() => {
  page.store = memoryStore();
  page.reload = vi.fn();
  vi.mocked(showTip).mockClear();
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

describe('loading', () => {
  it.each([undefined, '', '{}', 'null', '{"curLevel":', '[1,2,3,4]', '"a text"', '1234567', '  null  '])(
    'starts from the defaults when the store holds %j',
    (text) => {
      const { store } = open(text);
      store.savaData();
      expect(page.store.getItem('Tovalink')).toBe(JSON.stringify(new GameData()));
    },
  );

  it('fills missing fields and keeps unknown ones', () => {
    open('{"curLevel":7,"later":"x"}').store.savaData();
    expect(saved()).toMatchObject({ curLevel: 7, later: 'x', firstTipFree: false, life: 5 });
  });

  it('mends counters that no level could start with, and nothing else', () => {
    const { record } = open('{"curLevel":0,"life":"many","hintCount":3}');
    expect([record.curLevel, record.life, record.hintCount]).toEqual([1, 5, 3]);
  });

  it.each(['"text"', '1e999', '-1e308', '{"toString":"x","valueOf":"x"}', '[{}]', 'null'])(
    'lets no field keep the value %s',
    (damage) => {
      const { record } = open(
        `{${Object.keys(DEFAULTS)
          .map((key) => `"${key}":${damage}`)
          .join(',')}}`,
      );
      const lists = damage === '[{}]' ? { arrHasBgIndex: [], arrHasTileIndex: [] } : {};
      expect(JSON.stringify(record)).toBe(JSON.stringify({ ...DEFAULTS, ...lists }));
    },
  );

  it('keeps the sound entries of a damaged list or map', () => {
    const friend = { name: 'a', head: '', score: 3, rankIdx: 1 };
    const stored = {
      arrHasTileIndex: [1, 0, 99, '2', 4],
      arrSignDayInWeek: [0, 7, 6],
      dailyChallengeMap: { 2024: 5, 2025: { 0: [31, null, 32], 1: 'x' } },
      dailyLevelMap: { 20250103: 45, 20250104: 0.5 },
      mapFriend: { good: friend, bad: { ...friend, name: {} } },
      userInfo: { nickName: 'a' },
    };
    open(JSON.stringify(stored)).store.savaData();
    expect(saved()).toEqual({
      ...DEFAULTS,
      arrHasTileIndex: [1, 99, 4],
      arrSignDayInWeek: [0, 6],
      dailyChallengeMap: { 2025: { 0: [31] } },
      dailyLevelMap: { 20250103: 45 },
      mapFriend: { good: friend },
    });
  });

  it('starts although the store refuses to be read', () => {
    vi.spyOn(page.store, 'getItem').mockImplementation(() => {
      throw new Error('forbidden');
    });
    expect(open().record.curLevel).toBe(1);
  });
});

describe('saving', () => {
  it('notices writes and deletions at any depth, but no write to a length', () => {
    const { store, record } = open('{"dailyChallengeMap":{"2025":{"1":[3]}}}');
    Reflect.set(record.dailyChallengeMap[2025][1], 'length', 0);
    expect(store.hasDataUp).toBe(false);
    record.dailyChallengeMap[2025][1].push(4);
    expect(store.hasDataUp).toBe(true);
    expect([...record.dailyChallengeMap[2025][1]]).toEqual([3, 4]);
    expect(record.dailyChallengeMap[1999]).toBeNull();
    store.hasDataUp = false;
    delete record.dailyChallengeMap[2025];
    expect(store.hasDataUp).toBe(true);
  });

  it('writes changes 10 s of frame time apart, and at once after a quiet spell', () => {
    const { record, play } = open();
    record.coin = 1;
    play(10);
    expect(saved()).toBeNull();
    play(0.25);
    record.coin = 2;
    play(10);
    expect(saved()?.coin).toBe(1);
    play(30);
    record.coin = 3;
    play(0.25);
    expect(saved()?.coin).toBe(3);
  });

  it('keeps a change that a full store refused until it is written, and says so once', () => {
    const { record, play } = open();
    const full = vi.spyOn(page.store, 'setItem').mockImplementation(() => {
      throw new Error('full');
    });
    record.curLevel = 9;
    play(35);
    expect(saved()).toBeNull();
    expect(showTip).toHaveBeenCalledOnce();
    full.mockRestore();
    play(11);
    expect(saved()?.curLevel).toBe(9);
  });

  it.each<[string, Partial<GameData>, boolean]>([
    ['won a level', { curLevel: 5 }, true],
    ['got lives for a video', { life: 4 }, true],
    ['only let the time pass', { life: 3, life_time: 1600, storedDate: 9, firstSignTime: 9 }, false],
  ])('when another page has %s', (_, change, givesWay) => {
    const older = open('{"curLevel":4,"life":1,"life_time":1000}');
    const newer = open();
    Object.assign(newer.record, change);
    newer.store.savaData();
    older.record.coin = 7;
    older.store.savaData();
    expect(saved()).toMatchObject(givesWay ? { ...change, coin: 0 } : { coin: 7 });
    expect(page.reload).toHaveBeenCalledTimes(givesWay ? 1 : 0);
  });

  it('goes on saving the defaults once it was reset', () => {
    const { store, record, play } = open('{"curLevel":7}');
    store.restData();
    record.coin = 5;
    play(11);
    expect(record.curLevel).toBe(7);
    expect(saved()).toMatchObject({ curLevel: 1, coin: 0 });
  });
});
