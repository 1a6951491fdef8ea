import { expect, it, vi } from 'vitest';
import { game, GameLifeEvent } from '#engine';
import { onDay, setClock } from '../../../testing/gameClock';
import { visitHome } from '../../../testing/homeVisit';
import { FuncType } from '../../QoC/enums/FuncType';
import { ServerManager } from '../../QoC/ServerManager';
import { unbegunEntry } from '../../QoC/unbegunEntry';
import { QoHttp } from '../../QoLibs/net/QoHttp';

it('counts nothing as play that is saved while the player only looks around, whatever state the game is in', async () => {
  await visitHome({});
  const saving = vi.spyOn(QoHttp.instance, 'setUserData');
  const saves = (byPlayer: boolean) =>
    saving.mock.calls.filter((call) => (call[3] ?? true) === byPlayer).flatMap(([values]) => Object.keys(values));

  // A battle of yesterday's was charged but never began, a finished task is unpaid, and some guides are due.
  unbegunEntry.note(1, false, 1);
  const record = {
    todayTime: onDay(9),
    dungeonChallengeNum: { 1: 1 },
    dailyTasks: { 2: { id: 2, progress: 1, total: 1, state: 1 } },
    weakGuide: 0,
    funcGuide: FuncType.UPGRADE,
    funcOpen: 0xff,
    gameCount: 50,
    era: 5,
    coin: 1e6,
  } as const;
  const visit = await visitHome(record, onDay(10));
  await visit.tap('upgrade', 'store', 'cards', 'dungeons', 'battle', 'btnSign');
  setClock(onDay(11));
  game.emit(GameLifeEvent.HIDE);
  game.emit(GameLifeEvent.SHOW);
  await visit.war.stage.run(5);
  // On a record from a clock that was far ahead, the tap dismisses the next guide.
  await (await visitHome({ ...record, funcGuide: 0, todayTime: onDay(60) }, onDay(12))).tap('store');
  expect(saves(true)).toEqual([]);
  expect(saves(false)).toEqual(
    expect.arrayContaining([
      'diamond',
      'dungeonChallengeNum',
      'storeRefTime',
      'sevenSignTime',
      'weakGuide',
      'funcGuide',
    ]),
  );

  await ServerManager.instance.updateHeroList([2, 1, 3]);
  expect(saves(true)).toEqual(['heroList']);
});
