import { beforeEach, describe, expect, it, vi } from 'vitest';
import { GameData } from './GameData';
import { LocalManage } from './LocalManage';
import { memoryStore, page } from './page';

function open(text?: string) {
  if (text !== undefined) page.store.setItem('Tovalink', text);
  let record!: GameData;
  const store = new LocalManage((loaded) => (record = loaded));
  const play = (seconds: number) => {
    for (let frame = 0; frame < seconds * 4; frame++) store.update(0.25);
  };
  return { store, record, play };
}
const saved = () => JSON.parse(page.store.getItem('Tovalink') ?? 'null') as GameData | null;

beforeEach(() => {
  page.store = memoryStore();
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

describe('loading', () => {
  it.each([undefined, '', '{}', 'null', '{"curLevel":', '[1,2,3,4]', '"a text"', '1234567', '  null  '])(
    'starts from the defaults when the store holds %j',
    (text) => {
      const { store } = open(text);
      store.savaData();
      expect(page.store.getItem('Tovalink')).toBe(JSON.stringify(new GameData()));
      expect(Object.keys(saved()!)).toHaveLength(35);
    },
  );

  it('fills missing fields and keeps unknown and null ones', () => {
    open('{"curLevel":7,"later":"x","coin":null}').store.savaData();
    expect(saved()).toMatchObject({ curLevel: 7, later: 'x', coin: null, firstTipFree: false, life: 5 });
  });

  it('mends counters that no level could start with, and nothing else', () => {
    const { record } = open('{"curLevel":0,"life":"many","hintCount":3}');
    expect([record.curLevel, record.life, record.hintCount]).toEqual([1, 5, 3]);
  });

  it('starts although the store refuses to be read', () => {
    vi.spyOn(page.store, 'getItem').mockImplementation(() => {
      throw new Error('forbidden');
    });
    expect(open().record.curLevel).toBe(1);
  });
});

describe('saving', () => {
  it('notices writes at any depth, but not those to a length', () => {
    const { store, record } = open('{"dailyChallengeMap":{"2025":{"1":[3]}}}');
    record.dailyChallengeMap[2025][1].length = 0;
    expect(store.hasDataUp).toBe(false);
    record.dailyChallengeMap[2025][1].push(4);
    expect(store.hasDataUp).toBe(true);
    expect([...record.dailyChallengeMap[2025][1]]).toEqual([3, 4]);
    expect(record.dailyChallengeMap[1999]).toBeNull();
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

  it('keeps a change that a full store refused until it is written', () => {
    const { record, play } = open();
    vi.spyOn(page.store, 'setItem').mockImplementationOnce(() => {
      throw new Error('full');
    });
    record.curLevel = 9;
    play(11);
    expect(saved()).toBeNull();
    play(11);
    expect(saved()?.curLevel).toBe(9);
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
