import { describe, expect, it } from 'vitest';
import { countEnemies, WaveSchedule, type WaveOrder, type WavePlan } from './WaveSchedule';

function play(plan: Partial<WavePlan>, seconds = 0, frame = 0.25) {
  const orders: (WaveOrder & { at: number })[] = [];
  const hordes: number[] = [];
  const bosses: number[] = [];
  let now = 0;
  const schedule = new WaveSchedule(
    { initTime: 0, initRule: [], round: 99, bossNum: 99, ...plan },
    {
      onEnemyDue: (order) => orders.push({ ...order, at: now }),
      onHordeBegins: (size) => hordes.push(size),
      onBossDue: () => bosses.push(schedule.wave),
    },
  );
  schedule.playAhead();
  while (now < seconds) {
    now += frame;
    schedule.step(frame);
  }
  return { orders, hordes, bosses };
}

const OPENING: WavePlan['initRule'] = [
  [1, 1, 1],
  [0, 0, 5.5],
  [1, 1, 0.5],
  [0, 0, 5],
  [2, 3, 0.5],
  [0, 0, 2],
  [3, 2, 0.5],
];

describe('WaveSchedule', () => {
  it('plays the first seconds ahead and goes on live with the row after the one that used them up', () => {
    const { orders } = play({ initTime: 10, initRule: OPENING }, 60);
    expect(orders.map((o) => [o.enemyId, o.aheadTime, o.at, o.wave, o.middle, o.lastOfRow])).toEqual([
      [1, 9, 0, 1, true, true],
      [1, 3, 0, 3, true, true],
      [2, 0, 0.75, 5, false, false],
      [2, 0, 1.25, 5, false, false],
      [2, 0, 1.75, 5, false, true],
      [3, 0, 4.25, 7, true, false],
      [3, 0, 4.75, 7, true, true],
    ]);
    expect(orders).toHaveLength(countEnemies(OPENING));
  });

  it.each([10, 30, 120])('brings a horde as fast at %i frames a second as at 60', (rate) => {
    const horde = {
      initTime: 1,
      initRule: [
        [1, 1, 1],
        [2, 40, 0.05],
      ],
    } satisfies Partial<WavePlan>;
    const [times, usual] = [rate, 60].map((frames) => play(horde, 5, 1 / frames).orders.map(({ at }) => at));
    expect(times).toHaveLength(41);
    expect(Math.max(...times.map((at, index) => Math.abs(at - usual[index])))).toBeLessThan(0.101);
  });

  it('announces the horde once and counts the rows to the boss from the first live row', () => {
    const { hordes, bosses } = play({ initTime: 10, initRule: OPENING, round: 5, bossNum: 2 }, 60);
    expect(hordes).toEqual([3]);
    expect(bosses).toEqual([7]);
  });

  it('brings no boss whose row lies beyond the list', () => {
    expect(play({ initTime: 10, initRule: OPENING, bossNum: 3 }, 600).bosses).toEqual([]);
  });

  it('repeats the second list for ever, with one boss only', () => {
    const rule: WavePlan['rule'] = [
      [5, 1, 1],
      [6, 1, 1],
    ];
    const { orders, bosses } = play({ initTime: 1, initRule: [[1, 1, 1]], rule, bossNum: 1 }, 4.5);
    expect(orders.map((o) => `${o.enemyId}@${o.wave}`)).toEqual(['1@1', '5@2', '6@3', '5@2', '6@3']);
    expect(bosses).toHaveLength(1);
  });

  it('numbers the rows of the second list alike ahead and live', () => {
    const rule: WavePlan['rule'] = [
      [5, 1, 1],
      [6, 1, 1],
    ];
    const { orders } = play({ initTime: 1.5, rule }, 2.5);
    expect(orders.map((o) => `${o.enemyId}@${o.wave}`)).toEqual(['5@1', '6@2', '5@1', '6@2']);
  });

  it('does not lose the first row when nothing is played ahead', () => {
    expect(play({ initTime: 0, initRule: OPENING }, 60).orders).toHaveLength(7);
  });

  it('stops playing ahead when the second list uses no time', () => {
    expect(play({ initTime: 10, initRule: [[1, 1, 1]], rule: [[2, 2, 0]] }).orders).toHaveLength(3);
  });
});
