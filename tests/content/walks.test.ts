// A walk must cover as much road as the tables move the walker, or its feet slide.
import { expect, test } from 'vitest';
import { apply, solve } from '../../art/core/bones';
import type { Figure } from '../../art/core/content';
import art from '../../art/war';
import { buildGameTables } from '../../data/sub4/assets/QoC/tables/gameTables';

const SOLE = 25;
const SAMPLES = 48;

/** Pixels a second by which the foot that is on the ground moves to the right, on average. */
function groundSpeed({ rig, scale = 1 }: Figure, clip: string, sole = SOLE): number {
  const feet = (i: number) => {
    const { nearLeg, farLeg } = solve(rig.bones, rig.clips[clip].pose(i / SAMPLES));
    return [nearLeg, farLeg].map(({ matrix }) => apply(matrix, 0, sole));
  };
  let way = 0;
  for (let i = 0; i < SAMPLES; i++) {
    const [near, far] = feet(i + 0.5);
    const standing = near[1] > far[1] ? 0 : 1;
    way += feet(i + 1)[standing][0] - feet(i)[standing][0];
  }
  return (way * scale) / rig.clips[clip].seconds;
}

const { enemy, boss, titan, role, gameMode2 } = buildGameTables();

test.each([
  ['Enemy', 'zou1', enemy],
  ['Enemy', 'zou2', enemy],
  ['EnemyBoss', 'zou', boss.filter(({ id }) => id > 0)],
] as const)('%s %s keeps step with the speed in its table', (family, clip, rows) => {
  const sliding = rows.flatMap(({ id, runSpeed }) => {
    const figure = art.figures.find(({ name }) => name.endsWith(`/${family}${id}`))!;
    // A hopper has no planted foot to measure.
    if (figure.rig.name === 'hopper') return [];
    const speed = groundSpeed(figure, clip);
    return Math.abs(speed / runSpeed[1] - 1) > 0.12 ? `${figure.name}: ${Math.round(speed)} for ${runSpeed[1]}` : [];
  });
  expect(sliding).toEqual([]);
});

test('titans and summoned heroes keep step too', () => {
  const named = (end: string) => art.figures.find(({ name }) => name.endsWith(end))!;
  const shares = [
    ...titan.map(({ id, speed }) => groundSpeed(named(`/titan${id}`), 'zou', 96) / -speed),
    ...gameMode2.map((row) => groundSpeed(named(`/superSolder${row.role}`), 'zou') / (2 * role[row.role - 1].runSpeed)),
  ];
  expect(shares.filter((share) => Math.abs(share - 1) > 0.12)).toEqual([]);
});
