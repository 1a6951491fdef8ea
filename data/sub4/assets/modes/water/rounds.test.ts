// The course of a water level: its rounds, streaks and escapes, and its end.
import { expect, onTestFinished, test } from 'vitest';
import { Color, type Node, Skeleton, view } from '#engine';
import { bootWar } from '../../../testing/bootWar';
import { doesNothing, startMode } from '../../../testing/playMode';
import { find, shown, texts } from '../../../testing/screen';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { heard } from '../../kv_battle/testing/shootingRange';
import { TOAST_Y } from '../../kv_res/toast/ToastUI';
import { GameConfig } from '../../QoC/GameConfig';
import { MINI_MODES } from '../../QoC/miniModes';
import type { WaterRound } from '../../QoC/rows/modeRows';
import { getWaterScoreName } from '../shared/streak/grades';
import { BASIN, WEAPON_PLACES } from './boards';
import { OrganKind } from './poolKeys';
import { enemiesOf } from './rounds';
import { endRounds, ownLevel } from './testing/ownLevel';
import { organs, swimmers } from './testing/players';
import { playWater } from './testing/playWater';

const { stage } = await bootWar();
const places = () => swimmers().map(({ node }) => [node.name, Math.round(node.worldX), Math.round(node.worldY)]);
const kill = (count: number) =>
  swimmers()
    .slice(0, count)
    .map((it) => it.attacked(999));

// oxfmt-ignore
test.each([
  ['1,10,0,3;2,25,6', [[1, 10, 0], [1, 10, 3], [2, 25, 6]]],
  [' 1, 10,0,', [[1, 10, 0], [1, 10, 0]]],
  ['0', []],
  [0, []],
])('the round "%s"', (text, entries) => {
  expect(enemiesOf([text] as WaterRound).map(Object.values)).toEqual(entries);
});

test('a row enters swimmer by swimmer at the top, behind those who still wait, and steps down with each round', async () => {
  await ownLevel({ enemies: ['1,5,0;2,5,6', '0', '1,5,1,2', '2,5,3'] });
  expect([gameMgr.enemySum, places()]).toEqual([
    5,
    [
      ['EnemyWater2', 696, 1194],
      ['EnemyWater1', 54, 1194],
    ],
  ]);
  endRounds(3);
  const entered = [6, 1, 6, 1, 7].map((frames) => (stage.step(frames), swimmers().length));
  expect(entered).toEqual([2, 3, 3, 4, 5]);
  expect([places()[0], places()[4]]).toEqual([
    ['EnemyWater2', 375, 1194],
    ['EnemyWater1', 54, 983],
  ]);
  expect(gameMgr.checkEnemies).toHaveLength(5);
});

test.each([10, 30])('a row is as soon complete at %i frames a second as at 60', async (rate) => {
  await ownLevel({ enemies: ['0', '1,5,0,1,2,3,4,5,6'] });
  endRounds(1);
  stage.step(0.9 * rate, 1 / rate);
  expect(swimmers()).toHaveLength(7);
});

test('hit points show in the colour of their band, on a plate that follows its swimmer', async () => {
  await ownLevel({ enemies: ['1,9,0;1,10,1;1,29,2;1,30,3;1,59,4;1,60,5'] });
  endRounds(2);
  const all = swimmers().toReversed();
  expect(all.map(({ hpLb }) => hpLb.color)).toEqual(
    ['#ffffff', '#ffff00', '#ffff00', '#ee7474', '#ee7474', '#ff0000'].map((hex) => Color.from(hex)),
  );
  for (const { hpBar, node } of all) expect(hpBar.node.worldPosition.distanceTo(node.worldPosition)).toBeCloseTo(0);
});

test('a drowned swimmer comes back from the pool as new, and steps once a round', async () => {
  await ownLevel({ enemies: ['1,5,0,1;2,5,6', '1,7,2,3'] });
  const drowned = swimmers().slice(1);
  expect(drowned.flatMap((it) => [it.attacked(9), it.attacked(9)])).toEqual([true, false, true, false]);
  await stage.run(1.5);
  endRounds(1);
  stage.step(30);
  endRounds(1);
  expect(swimmers().slice(0, 2)).toEqual(expect.arrayContaining(drowned));
  for (const { node, spAnim } of drowned)
    expect([Math.round(node.worldY), spAnim.current, spAnim.color.a]).toEqual([1124, 'youyong', 255]);
  expect([texts('effect'), gameMgr.killEnemyNum]).toEqual([['5', '7', '7'], 2]);
});

test('the kills of one round are a streak, which shows from 3 on and is graded when the round ends', async () => {
  await ownLevel({ enemies: ['1,5,0,1,2,3,4,5,6', '1,5,0'] });
  kill(2);
  endRounds(1);
  kill(2);
  expect([texts('Basin/streak'), gameMgr.dfMaxKill, texts('killProLb')]).toEqual([[], 0, ['防守进度: 50.00%']]);
  kill(1);
  expect([texts('Basin/streak'), shown('Basin/killSpine')]).toEqual([['击杀:3'], undefined]);
  endRounds(1);
  expect([find('Basin/killSpine').requireComponent(Skeleton).current, gameMgr.dfMaxKill]).toEqual(['b', 3]);
  expect([2, 7, 8, 14, 29, 30].map(getWaterScoreName)).toEqual(['c', 'b', 'a', 's', 's2', 's3']);
});

test('a swimmer escapes with its 14th step, and the level is won if the last enemy escapes below the limit', async () => {
  const visit = await ownLevel({ enemies: ['1,5,0,1,2,3'] });
  const streaks = heard(GameEvent.SHOW_KILL_PRO);
  kill(2);
  endRounds(13);
  stage.step(30);
  expect(texts('tray/dfHpBar')).toEqual(['3']);
  endRounds(1);
  stage.step(13);
  expect([texts('tray/dfHpBar'), swimmers(), gameMgr.checkEnemies, streaks.length]).toEqual([['1'], [], [], 2]);
  expect(await visit.finish(doesNothing, 0)).toMatchObject({ isWin: true, killEnemyNum: 2, enemySum: 4 });
  await stage.run(3);
  expect([texts('killProLb'), shown('intruder'), find('farmRoot/house').scaleX]).toEqual([
    ['防守进度: 100.00%'],
    undefined,
    1,
  ]);
  expect(texts(visit.popup)).toEqual(expect.arrayContaining(['02秒', '最高击杀：0', '奖励: +20']));
});

test('everybody keeps their row when the phone is turned, and is back in place when it is turned back', async () => {
  const turn = (width: number, height: number) => {
    view.setScreen(width, height);
    stage.step();
    const plates = swimmers().map(({ hpBar }) => Math.round(hpBar.node.worldY));
    return { floating: [...swimmers(), ...organs()].map(({ node }) => Math.round(node.worldY)), plates };
  };
  onTestFinished(() => view.setScreen(750, 1334));
  view.setScreen(750, 1623);
  await ownLevel({ enemies: ['1,5,0', '1,5,1'], organs: [{}, { type: OrganKind.BOSS }] });
  endRounds(2);
  stage.step(30);
  const upright = turn(750, 1623);
  const lying = turn(2887, 1334);
  expect(Math.max(...lying.floating)).toBeLessThan(1334 - BASIN.pier);
  expect(lying.plates).toEqual(lying.floating.slice(0, lying.plates.length));
  expect(turn(750, 1623)).toEqual(upright);
});

test.each([
  ['已有3只僵尸冲破防守', { enemies: ['1,5,0,1,2,3,4'] }],
  ['巨型僵尸冲破防守', { organs: [{ type: OrganKind.BOSS }] }],
])('the loss "%s" ends the level once, and the farm is overrun', async (toast, rows) => {
  const visit = await ownLevel(rows);
  const ends = heard(GameEvent.GAME_END);
  endRounds(16);
  await stage.run(0.5);
  expect([texts(), texts('tray/dfHpBar'), ends]).toEqual([expect.arrayContaining([toast]), ['0'], [[false]]]);
  await visit.finish(doesNothing, 0);
  await stage.run(1);
  expect(find('ToastUI')).toMatchObject({ y: TOAST_Y.low, opacity: 255 });
  await stage.run(1);
  const scales = (root: string) => new Set(find(root).children.map((part) => part.active && part.scale.toFixed(1)));
  expect([scales('farmRoot'), scales('enemyRoot')]).toEqual([new Set(['0.2']), new Set(['1.0'])]);
});

test('rows that name what does not exist are passed over, and the level can still be won', async () => {
  await ownLevel({ enemies: ['1,0,0;0,5,1;9,5,2'], organs: [{ type: 7 }], organRule: [['1,0;5,1;0,2']] });
  expect([organs(), kill(9), gameMgr.isEnd]).toEqual([[], [true], true]);
});

test('every level has a board, and every organ that counts has a value', () => {
  expect(WEAPON_PLACES).toHaveLength(GameConfig.getWaterGameMaxLevel());
  expect(GameConfig.waterOrgan.filter(({ type, num }) => type !== OrganKind.BOUNCE && num < 1)).toEqual([]);
});

/** The distance from a swimmer's centre to an organ's box. */
function gapBetween(swimmer: Node, organ: Node): number {
  const { x, y } = organ.toLocal(swimmer.worldPosition);
  return Math.hypot(Math.max(0, Math.abs(x) - organ.width / 2), Math.max(0, Math.abs(y) - organ.height / 2));
}

test.each([1334, 1623])(
  'on a screen %i high all enemies of every level enter, and no organ lies on one',
  async (height) => {
    view.setScreen(750, height);
    onTestFinished(() => view.setScreen(750, 1334));
    for (let level = 1; level <= WEAPON_PLACES.length; level++) {
      await startMode(MINI_MODES.water, { level });
      for (let round = 0; round < 13; round++) {
        stage.step(52);
        endRounds(1);
      }
      const floating = organs().filter(({ funcTag }) => funcTag !== OrganKind.WEAPON);
      const covered = swimmers().filter(({ node }) =>
        floating.some((organ) => organ.node !== node && gapBetween(node, organ.node) < BASIN.swimmerRadius - 10),
      );
      expect([level, swimmers().length, covered.length]).toEqual([level, gameMgr.enemySum, 0]);
    }
  },
);

test('the plain player wins the first level, and the keen one the last', async () => {
  expect(await playWater(1, 'plain', { seed: 1 })).toMatchObject({ won: true });
  expect(await playWater(8, 'keen', { seed: 1 })).toMatchObject({ won: true });
});
