// The whole game with the maker's SDK, over real HTTP.
import { expect, it, vi } from 'vitest';
import type { GameServer } from '../../../../testing/GameServer';
import { onPlatform } from '../../../../testing/onPlatform';
import { quiet } from '../../../../testing/quiet';
import { Session } from '../../../../testing/Session';
import { useFakeTimeouts } from '../../../../testing/useFakeTimeouts';
import { App } from '../../Core/App';
import { page } from '../../Core/page';
import { VarnManage } from './VarnManage';

quiet();

async function saveLevel(game: Session, curLevel: number): Promise<void> {
  App.gameData.curLevel = curLevel;
  App.LocaloManage.savaData();
  await game.stage.run(0.1);
}

/** The next start on the same device. */
async function restart(cloud: GameServer['stored']) {
  const { store } = page;
  const { server } = await onPlatform('WX');
  Object.assign(server.stored, cloud);
  return { server, game: await Session.open({ store }) };
}

it('prefers the short-video platform where both globals exist', async () => {
  const { platform, server } = await onPlatform('TT');
  vi.stubGlobal('wx', platform);
  await Session.open();
  expect(server.bodiesOf('game/login')).toMatchObject([{ gid: 'tt_wudra2', pf: 'tt' }]);
});

it('plays on with the cloud record on a new device, saves into it, and logs no secret', async () => {
  const { server } = await onPlatform('WX');
  Object.assign(server.stored, { game_curLevel: 12, game_arrHasBgIndex: [1, 4] });
  const game = await Session.open();
  expect(game.texts).toContain('第 12 关');
  await saveLevel(game, 13);
  expect(server.stored).toMatchObject({ game_curLevel: 13, game_arrHasBgIndex: [1, 4], login: { login_0: 1 } });
  const log = JSON.stringify([vi.mocked(console.log).mock.calls, vi.mocked(console.error).mock.calls]);
  expect(log).toContain('网络请求成功, route=game/login');
  expect(log).not.toContain('secret');
});

it.each([
  ['game/login', 'dead'],
  ['game/login', 500],
  ['game/download', 'dead'],
  ['game/download', 'empty'],
  ['game/download', 4006],
] as const)(
  'when %s answers %s, the game starts afresh, and the next start has the cloud record back',
  async (route, fault) => {
    const cloud = { game_curLevel: 12 };
    const { server } = await onPlatform('WX');
    Object.assign(server.stored, cloud);
    server.faults[route] = fault;
    const first = await Session.open();
    expect(App.gameData.curLevel).toBe(1);
    server.faults[route] = undefined;
    await saveLevel(first, 2);
    expect(server.stored.game_curLevel).toBe(12);

    // A start that is killed before its first save must not lift the protection.
    await restart(cloud);
    const third = await restart(cloud);
    expect(App.gameData.curLevel).toBe(12);
    await saveLevel(third.game, 13);
    expect([third.game.saved.curLevel, third.server.stored.game_curLevel]).toEqual([13, 13]);
  },
);

it.each([
  ['maintenance', 12],
  [['maintenance'], 12],
  [{ notice: 'maintenance' }, 12],
  [[], 2],
  ['', 2],
  [null, 2],
])('a download that answers %j leaves the cloud record at level %i', async (data, level) => {
  const { server } = await onPlatform('WX');
  server.stored.game_curLevel = 12;
  server.answers['game/download'] = data;
  await saveLevel(await Session.open(), 2);
  expect(server.stored.game_curLevel).toBe(level);
});

it('keeps and uploads the record of the device if that has come further than the unread one', async () => {
  const { server } = await onPlatform('WX');
  server.faults['game/download'] = 'dead';
  await saveLevel(await Session.open(), 8);
  const next = await restart({ game_curLevel: 3 });
  App.LocaloManage.savaData();
  await next.game.stage.run(0.1);
  expect(next.server.stored.game_curLevel).toBe(8);
});

it('starts when the SDK refuses its configuration', async () => {
  const { server } = await onPlatform('WX');
  vi.stubEnv('VITE_LINK_ANALYTICS_KEY', '');
  await Session.open();
  expect(server.requests).toEqual([]);
});

it('gives up on a platform login that never answers', async () => {
  const { platform } = await onPlatform('WX');
  platform.login.mockImplementation(() => {});
  await Session.open({ record: { curLevel: 2 } });
  useFakeTimeouts();
  const callback = vi.fn();
  VarnManage.getUserData(callback);
  vi.advanceTimersByTime(20_000);
  expect(callback).toHaveBeenCalledExactlyOnceWith(null, true);
});
