import { afterEach, describe, expect, it, vi } from 'vitest';
import { game } from '#engine';
import { TimeUtil } from './TimeUtil';

const at = (text: string) => new Date(text).getTime();

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

describe('the clock', () => {
  it("follows the device until the server has spoken, and then only the engine's time", () => {
    let running = 500;
    game.clock = () => running;
    vi.useFakeTimers({ now: 7_000 });
    expect(TimeUtil.getTime()).toBe(7_000);

    TimeUtil.updateServerTime(1_000_000);
    running += 249.2;
    vi.setSystemTime(1);
    expect(TimeUtil.getTime()).toBe(1_000_250);

    TimeUtil.updateServerTime(NaN);
    expect(TimeUtil.getTime()).toBe(1_000_250);
    TimeUtil.updateServerTime(0);
    expect(TimeUtil.getTime()).toBe(1);
  });
});

describe('the calendar', () => {
  it.each([
    ['getWeekEndTime', '2024-11-24T08:00', '2024-11-24'],
    ['getWeekEndTime', '2024-11-25T00:00', '2024-12-01'],
    ['getWeekEndTime', '2024-10-21T12:00', '2024-10-27'],
    ['getMonthEndTime', '2024-12-31T10:00', '2024-12-31'],
    ['getMonthEndTime', '2024-01-31T10:00', '2024-01-31'],
    ['getMonthEndTime', '2024-02-01T00:00', '2024-02-29'],
  ] as const)('%s of %s is the last millisecond of %s', (boundary, time, day) => {
    vi.stubEnv('TZ', 'Europe/Berlin');
    expect(TimeUtil[boundary](at(time))).toBe(at(`${day}T23:59:59.999`));
  });

  it.each([
    ['the second 23:30, where summer time ends at midnight', '2026-04-05T03:30Z', '2026-04-05T03:59:59.999Z'],
    ['noon, where summer time begins at midnight', '2026-09-05T16:00Z', '2026-09-06T03:59:59.999Z'],
  ])('ends the day of %s', (_, time, end) => {
    vi.stubEnv('TZ', 'America/Santiago');
    expect(TimeUtil.getDayEndTime(at(time))).toBe(at(end));
  });

  it.each([
    ['2024-05-01T00:00', '2024-05-01T23:59', 0],
    ['2024-05-02T00:01', '2024-05-01T23:59', 1],
    ['2024-10-27T12:00', '2024-10-28T12:00', 1],
    ['2024-03-30T12:00', '2024-04-01T12:00', 2],
  ])('counts from %s to %s as %i days, clock changes or not', (a, b, days) => {
    vi.stubEnv('TZ', 'Europe/Berlin');
    expect(TimeUtil.getDiffDayNum(at(a), at(b))).toBe(days);
  });

  it.each([
    ['yyyy-MM-dd hh:mm:ss', '2024-04-05 06:07:08'],
    ['yy/M/d q', '24/4/5 2'],
    ['S', '129'],
    ['SS ddd dd', '29 005 dd'],
  ])('formats %s', (pattern, text) => {
    expect(TimeUtil.formatTime(at('2024-04-05T06:07:08.129'), pattern)).toBe(text);
  });
});
