import { describe, expect, it, vi } from 'vitest';
import { runOutOfTime, win } from '../../../testing/endings';
import { quiet } from '../../../testing/quiet';
import { Session } from '../../../testing/Session';
import { App } from '../Core/App';
import type { GameData } from '../Core/GameData';
import { FIRST_REPEATED_LEVEL } from '../Game/GameManage';
import { LAST_LEVEL } from '../Game/level/stoneGrip';
import { challengeLevel } from '../Object/challengeLevel';
import { DateBtnNode } from '../Object/DateBtnNode';

quiet();

const TODAY = new Date(2026, 4, 21, 12);
const secondsAgo = (seconds: number) => TODAY.getTime() - seconds * 1000;

async function openCalendar(record?: Partial<GameData>, today = TODAY) {
  vi.setSystemTime(today);
  const game = await Session.open({ record });
  const calendar = await game.show('UIDailyChallenge');
  const cells = calendar.node.getComponentsInChildren(DateBtnNode);
  const days = () => cells.filter((cell) => cell.dateBtn.active);
  const daysWith = (part: 'isComplete' | 'showChoose') =>
    days().flatMap((cell) => (cell[part].active ? cell.date : []));
  const touchDay = async (date: number) => {
    game.stage.tap(days()[date - 1].dateBtn);
    await game.stage.run(0.4);
  };
  return { game, calendar, cells, days, daysWith, touchDay };
}

describe('the calendar', () => {
  it.each([
    [new Date(2024, 1, 10), 'February  2024', 14, 4, 29],
    [new Date(2100, 1, 10), 'February  2100', 14, 1, 28],
    [new Date(2022, 0, 10), 'January  2022', 13, 6, 31],
    [new Date(2026, 11, 31), 'December  2026', 24, 2, 31],
  ])(
    'opens at %s on %s, the last of %i pages, from cell %i with %i days',
    async (today, title, pages, first, count) => {
      const { game, calendar, cells, days, daysWith } = await openCalendar({}, today);
      expect([calendar.calendarLabel.text, calendar.pageNum, game.find('nextMonthBtn')]).toEqual([title, pages, null]);
      expect([cells.indexOf(days()[0]), days().length, daysWith('showChoose')]).toEqual([
        first,
        count,
        [today.getDate()],
      ]);
    },
  );

  it('pages back to January of last year, and no further', async () => {
    const { game, calendar } = await openCalendar();
    for (let page = 16; page > 0; page--) await game.press('lastMonthBtn', 0.3);
    expect([calendar.calendarLabel.text, game.find('lastMonthBtn')]).toEqual(['January  2025', null]);
  });

  it('lets neither a future nor a completed day be chosen, and asks for a date', async () => {
    const { game, daysWith, touchDay } = await openCalendar({ dailyChallengeMap: { 2026: { 5: [3, 21] } } });
    for (const date of [3, 21, 22]) await touchDay(date);
    await game.press('btn_play');
    expect([daysWith('showChoose'), daysWith('isComplete'), App.gameData.heart]).toEqual([[], [3, 21], 20]);
    expect(game.texts).toContain('Please select a date');
  });

  it.each([
    [new Date(2026, 4, 21), 'May  2026', 17, 22],
    [new Date(2026, 4, 31), 'June  2026', 18, 1],
    [new Date(2026, 11, 31), 'January  2027', 13, 1],
  ])('open over midnight after %s, offers the new day', async (lastDay, title, pages, date) => {
    const { game, calendar, daysWith } = await openCalendar({}, lastDay);
    vi.setSystemTime(lastDay.getTime() + 86_400_000);
    await game.stage.run(1.1);
    expect([calendar.calendarLabel.text, calendar.pageNum, daysWith('showChoose')]).toEqual([title, pages, [date]]);
    expect(game.find('nextMonthBtn')).toBeNull();
  });

  it('spends no heart when the level cannot be loaded', async () => {
    const { game } = await openCalendar();
    vi.spyOn(App.UIManage, 'loadFiles').mockRejectedValueOnce(new Error('offline'));
    await game.press('btn_play');
    expect([game.screens, App.gameData.heart]).toEqual([['UIDailyChallenge'], 20]);
    await game.press('btn_back');
    expect(game.screens).toEqual(['UIMenu']);
  });
});

describe('a challenge', () => {
  it('is saved at its win, costs no life, raises no level and is marked in its own month', async () => {
    const { game, calendar, daysWith, touchDay } = await openCalendar({ curLevel: 3, life: 0 });
    await game.press('lastMonthBtn');
    await touchDay(9);
    await game.press('lastMonthBtn');
    await game.press('btn_play');
    expect([game.screens, game.texts.includes('04-09')]).toEqual([['UIGame'], true]);
    await win(game);
    expect(game.saved).toMatchObject({ dailyChallengeMap: { 2026: { 4: [9] } }, heart: 19, curLevel: 3 });
    await game.press('btn_Next', 1);
    expect([game.screens, calendar.calendarLabel.text]).toEqual([['UIDailyChallenge'], 'April  2026']);
    expect([daysWith('isComplete'), daysWith('showChoose'), calendar.aniMask.active]).toEqual([[9], [], false]);
    expect(game.saved.dailyChallengeMap).toEqual({ 2026: { 4: [9] } });
    expect(game.texts).toEqual(expect.arrayContaining(['19/20', '06:00']));
  });

  it('won after midnight, marks the day that was chosen and then offers the new one', async () => {
    const { game, calendar, daysWith } = await openCalendar({}, new Date(2026, 4, 31, 23, 59));
    await game.press('btn_play');
    vi.setSystemTime(new Date(2026, 5, 1, 0, 2));
    await win(game);
    await game.press('btn_Next', 0.9);
    expect([calendar.calendarLabel.text, daysWith('isComplete')]).toEqual(['May  2026', [31]]);
    await game.stage.run(1);
    expect([calendar.calendarLabel.text, daysWith('showChoose')]).toEqual(['June  2026', [1]]);
    expect(game.saved.dailyChallengeMap).toEqual({ 2026: { 5: [31] } });
  });

  it('leads back to the calendar when lost, and is the same level at the next try', async () => {
    const { game, daysWith } = await openCalendar();
    await game.press('btn_play');
    const { levelId } = game.board.level;
    await runOutOfTime(game);
    await game.press('btnClose');
    await game.stage.until(() => game.find('btn_ok'));
    expect(game.texts).toContain('已挑战1次');
    await game.press('btn_ok', 1.2);
    expect([game.screens, daysWith('isComplete')]).toEqual([['UIDailyChallenge'], []]);
    await game.press('btn_play');
    expect([game.board.level.levelId, Object.keys(game.saved.dailyLevelMap)]).toEqual([levelId, ['20260521']]);
    await game.show('UIQuit');
    expect(game.texts).toContain('DATE 05-21');
  });

  it("is a level that exists, and not the player's own; the record keeps the draw itself", async () => {
    await Session.open({ record: { curLevel: 25, dailyLevelMap: { 20260101: LAST_LEVEL } } });
    expect(challengeLevel('20260101')).toBe(LAST_LEVEL);
    const levels = new Set(Array.from({ length: 500 }, (_, key) => challengeLevel(String(key))));
    expect([Math.min(...levels), Math.max(...levels), levels.has(25)]).toEqual([
      FIRST_REPEATED_LEVEL,
      LAST_LEVEL,
      false,
    ]);
    expect(Math.max(...Object.values(App.gameData.dailyLevelMap).slice(0, 500))).toBeGreaterThan(90);
  });
});

describe('the heart counter', () => {
  it.each([
    [18, 800, '20/20', null, 80],
    [15, 800, '17/20', '04:40', 80],
    [15, -5000, '15/20', '06:00', 0],
    [23, 800, '23/20', null, 800],
  ])('with %i hearts since %i s shows %s and %s', async (heart, since, count, countdown, periodAge) => {
    const { calendar } = await openCalendar({ heart, heartNotFullTime: secondsAgo(since) });
    const { lab_heart, lab_heartTime } = calendar.ui;
    expect([lab_heart.text, lab_heartTime.node.active ? lab_heartTime.text : null]).toEqual([count, countdown]);
    expect(App.gameData.heartNotFullTime).toBe(secondsAgo(periodAge));
  });

  it('gives a heart when its countdown ends, and all that came due while the phone slept', async () => {
    const { game, calendar } = await openCalendar({ heart: 5, heartNotFullTime: secondsAgo(358) });
    const { lab_heart, lab_heartTime } = calendar.ui;
    const wakeAfter = async (seconds: number) => {
      vi.setSystemTime(secondsAgo(-seconds));
      await game.stage.run(0.6);
      return [lab_heart.text, lab_heartTime.node.active && lab_heartTime.text];
    };
    expect(await wakeAfter(1)).toEqual(['5/20', '00:01']);
    expect(await wakeAfter(2)).toEqual(['6/20', '06:00']);
    expect(await wakeAfter(2 + 3 * 360 + 60)).toEqual(['9/20', '05:00']);
    expect(await wakeAfter(24 * 3600)).toEqual(['20/20', false]);
  });

  it('has the record saved only when a heart has come', async () => {
    const { game } = await openCalendar({ heart: 5, heartNotFullTime: secondsAgo(100) });
    App.LocaloManage.hasDataUp = false;
    await game.stage.run(0.5);
    expect(App.LocaloManage.hasDataUp).toBe(false);
    vi.setSystemTime(secondsAgo(-300));
    await game.stage.run(0.5);
    expect(App.LocaloManage.hasDataUp).toBe(true);
  });

  it.each(['btn_play', 'btn_heart'])('at 0 hearts has %s offer five for a video, saved at once', async (button) => {
    const { game } = await openCalendar({ heart: 0, heartNotFullTime: secondsAgo(1) });
    await game.press(button);
    await game.press('btn_ad', 0.25);
    expect([game.saved.heart, game.texts.includes('5/20'), game.find('btn_addHeart')]).toEqual([5, true, null]);
    await game.press('btn_heart');
    expect(game.screens).toEqual(['UIDailyChallenge']);
  });
});
