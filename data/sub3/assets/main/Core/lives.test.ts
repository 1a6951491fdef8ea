import { expect, it } from 'vitest';
import { grantVideoLives, refillLives, takeLife } from './lives';

const NOW = 1_000_000;

it.each([
  ['starts the countdown', 4, null, 4, 300],
  ['waits while the life is not overdue', 4, 0, 4, 0],
  ['fills up and drops the countdown', 4, -100, 5, null],
  ['never grants more than five', 2, -9000, 5, null],
  ['makes up for time away and keeps the rhythm', 1, -310, 3, 290],
  ['waits one period at most after the clock was set back', 2, 86_400, 2, 300],
  ['leaves full lives alone', 5, -50, 5, -50],
])('%s', (_, life, dueIn, lifeAfter, dueInAfter) => {
  const record = { life, life_time: dueIn === null ? null : NOW + dueIn };
  refillLives(record, NOW);
  expect(record).toEqual({ life: lifeAfter, life_time: dueInAfter === null ? null : NOW + dueInAfter });
});

it.each([
  ['is there for whoever has played on without seeing the menu', -310, true],
  ['is not there before its time', 1, false],
])('a life that is due %s', (_, dueIn, isTaken) => {
  const record = { life: 0, life_time: NOW + dueIn };
  expect(takeLife(record, NOW)).toBe(isTaken);
  expect(record).toEqual({ life: isTaken ? 1 : 0, life_time: NOW + (isTaken ? 290 : 1) });
});

it('a video that fills the lives takes none: the one that was on its way pays for the next one spent', () => {
  const record = { life: 3, life_time: NOW + 10 };
  grantVideoLives(record);
  takeLife(record, NOW + 1000);
  expect(record).toEqual({ life: 4, life_time: NOW + 10 });
  refillLives(record, NOW + 1001);
  expect(record).toEqual({ life: 5, life_time: null });
});
