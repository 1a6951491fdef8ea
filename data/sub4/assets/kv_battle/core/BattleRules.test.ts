// Starts a shooting range with these rules changed, to test rules that the main battle leaves at their defaults.
import { expect, test } from 'vitest';
import { UserEvent } from '../../QoC/UserData';
import { arm, heard, shootingRange, target } from '../testing/shootingRange';
import type { BattleRules } from './BattleRules';
import { BattleStatus, GameEvent } from './GameConst';
import { gameMgr } from './GameManager';

async function battleWith(rules: Partial<BattleRules>) {
  const war = await shootingRange();
  gameMgr.rules = { ...gameMgr.rules, ...rules };
  gameMgr.enemySum = 4;
  return war;
}

const kill = () => target(300).enemy.attackedByPercent(1);

function escape(): void {
  target(300).enemy.escape();
  gameMgr.escapeEnemyNum++;
  gameMgr.checkWin();
}

test.each([
  { winsBy: 'nothingElse', steps: [kill, kill, kill, kill], won: false, progress: [] },
  { winsBy: 'kills', steps: [kill, kill, kill, escape], won: false, progress: [] },
  { winsBy: 'kills', steps: [kill, kill, kill, kill, kill], won: true, progress: [] },
  { winsBy: 'killsAndEscapes', steps: [kill, escape, kill, escape], won: true, progress: [25, 50, 75] },
] as const)('winning by $winsBy: won is $won', async ({ winsBy, steps, won, progress }) => {
  await battleWith({ winsBy });
  const [ends, shown] = [heard(GameEvent.GAME_END), heard(GameEvent.SHOW_KILL_PRO)];
  for (const step of steps) step();
  expect(ends).toEqual(won ? [[true]] : []);
  expect(gameMgr.status).toBe(won ? BattleStatus.WON : BattleStatus.RUNNING);
  expect(shown.flat()).toEqual(progress);
});

test('a kill drops no coins and counts for no task where the rules say so', async () => {
  await battleWith({ dropsCoins: false, killsCountForTasks: false });
  const [coins, tasks] = [heard(GameEvent.DROP_COIN), heard(UserEvent.DAILY_TASK)];
  kill();
  expect([gameMgr.killEnemyNum, coins, tasks]).toEqual([1, [], []]);
});

test("the rules can replace a bullet's damage", async () => {
  const { stage } = await battleWith({ bulletHit: (enemy) => enemy.attacked(7), bulletsLand: false });
  const { hits } = target(400);
  arm(1);
  stage.step(5 * 60);
  expect(new Set(hits)).toEqual(new Set([7]));
});
