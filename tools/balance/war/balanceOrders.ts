// Whether the order of the cars matters, and whether the order that a level advises is the best.
import { percent } from './figures';
import { advisedOrder, type LevelPlan, readyFor } from './studies';
import { print } from './tables';
import type { Workers } from './Workers';

/** The weapons' slots from the lowest car up. */
const ORDERS = ['123', '132', '213', '231', '312', '321'];

export async function balanceOrders(levels: readonly LevelPlan[], workers: Workers): Promise<void> {
  const rows = await Promise.all(
    levels.map(async ({ timeline, level, seed }) => {
      const strengthOf = (order: string) =>
        workers.run('breakEven', 'plain', readyFor(timeline, level, Array.from(order, Number)), seed);
      const advised = advisedOrder(timeline, level).join('');
      const strengths = await Promise.all(ORDERS.map(strengthOf));
      return { name: `${timeline}-${level}`, advised, strengths, measure: strengths[ORDERS.indexOf(advised)] };
    }),
  );
  print('The toughness at which each order wins every other battle, against that of the advised order', rows, {
    level: ({ name }) => name,
    advised: ({ advised }) => advised,
    'its toughness': ({ measure }) => measure.toFixed(2),
    ...Object.fromEntries(
      ORDERS.map((order, index) => [
        `as ${order}`,
        ({ strengths, measure }: (typeof rows)[0]) => percent(strengths[index] / measure),
      ]),
    ),
  });
}
