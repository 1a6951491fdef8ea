// Limits that tuning must respect, because screens, guides and pictures were made for them.
import { expect, test } from 'vitest';
import { buildGameTables } from './gameTables';

const { battle, role, hero, enemy, food, evolve, supply, cardCopywriting } = buildGameTables();

const column = <Row, Key extends keyof Row>(rows: readonly Row[], key: Key) => rows.map((row) => row[key]);

test.each<[string, number[], min: number, max: number]>([
  ['road length', column(battle, 'distance'), 2250, 2250],
  ['wave rows', battle.map((row) => row.initRule.length), 35, 49],
  ['seconds played ahead', column(battle, 'initTime'), 6, 13],
  ['row of the horde', column(battle, 'round'), 23, 33],
  ['row of the boss', column(battle, 'bossNum'), 36, 36],
  ['speed of fast play', column(battle, 'accelerationSpeed'), 2, 2],
  ['speed of the convoy', column(role, 'runSpeed'), 20, 20],
  ['reach of a hero', column(role, 'attackRange'), 100, 1000],
  ['starting energy', column(role, 'baseEnergy'), 2, 8],
  ['listed hero prices', role.map((row) => row.priceRate.length), 8, 8],
  ['speed of a projectile', column(hero, 'flightSpeed').filter(Boolean), 300, 700],
  ['speed of a zombie', enemy.flatMap((row) => (row.timeline === 1 ? row.runSpeed : [])), 140, 140],
  ['speed of any enemy', column(enemy, 'runSpeed').flat(), 100, 220],
  ['energy speed for each level', column(food, 'speedAdd'), 0.03, 0.08],
  ['energy for each step', column(food, 'quantum'), 1, 2],
  ['base price of energy', column(food, 'price'), 8, 8],
  ['listed energy prices', food.map((row) => row.priceRate.length), 18, 18],
  ['price of an evolution', column(evolve, 'coin'), 0, 69_600_000_000],
  ['seconds of fast play', column(evolve, 'speedTime'), 300, 300],
  ['price of a card', column(cardCopywriting, 'price'), 60, 2000],
])('%s stays within its limits', (_name, values, min, max) => {
  expect(values.filter((value) => !(value >= min && value <= max))).toEqual([]);
});

test.each<[string, unknown[], unknown[]]>([
  ['income rate', column(battle, 'incomeRate'), [1, 2.6, 7]],
  ['pace of a hero', column(role, 'attackSpeed'), [0.5, 1, 3]],
  ['listed hero hit points', role.map((row) => row.hpRate.length), [7, 13]],
  ['share of a splash', column(hero, 'damageDispatch'), [0, 0.1, 0.7]],
])('%s is one of its steps', (_name, values, steps) => {
  expect(values.filter((value) => !steps.includes(value))).toEqual([]);
});

test('every universe starts its eras alike, and the later two pay silver for them', () => {
  const inEach = (values: unknown[]) => [...values, ...values, ...values];
  expect(column(food, 'speed')).toEqual(inEach([0.36, 0.36, 0.36, 0.36, 0.36, 0.22]));
  expect(evolve.map((row) => row.coin > 0)).toEqual(inEach([false, true, true, true, true, true]));
  expect(evolve.map((row) => row.rewardNum ?? 0).join(' ')).toBe('0 0 0 0 0 0 18 9 9 9 9 9 18 9 9 9 9 9');
  expect(supply.flatMap((row) => ('num' in row ? `${row.time}s x${row.num}` : []))).toEqual([
    '10s x9',
    '10s x9',
    '60s x8',
    '50s x7',
  ]);
});
