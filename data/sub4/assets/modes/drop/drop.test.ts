import { afterEach, expect, test, vi } from 'vitest';
import { director } from '#engine';
import { isAtHome } from '../../../testing/bootWar';
import { holdNextVideo } from '../../../testing/homeVisit';
import { doesNothing } from '../../../testing/playMode';
import { find, shown, texts } from '../../../testing/screen';
import { readAccount } from '../../../v2/accountFile';
import { eDoorType } from '../../QoC/enums/eDoorType';
import { GameConfig } from '../../QoC/GameConfig';
import type { DropGameInfo, OrganTypeInfo } from '../../QoC/rows/modeRows';
import { dropTables, FALLS } from '../../QoC/tables/modes/drop';
import { userData } from '../../QoC/UserData';
import { dropReward } from './dropReward';
import { DropModelBase } from './fall/DropModelBase';
import { DropPlank } from './fall/DropPlank';
import { countAfterGate } from './fall/DropRole';
import { GroundFight } from './fight/GroundFight';
import { dropPlayer, GATE_CHOICES, startDrop } from './testing/dropPlayer';

afterEach(() => void vi.restoreAllMocks());

const { addDoor, mulDoor, subDoor, lockDoor, portalDoor } = eDoorType;
type Plank = Omit<OrganTypeInfo, 'id'>;
const both = (kind: number, num: number): Plank => ({ style: 1, type: [kind, kind], num: [num, num] });
const lock = (num: number): Plank => ({ style: 4, type: [lockDoor], num: [num] });
const PORTAL: Plank = { style: 5, type: [portalDoor], num: [0] };

/** Starts a custom level. The crowd falls down the middle, through both gates of every plank at once. */
function startFall(planks: Plank[], row: Partial<DropGameInfo> = {}) {
  const level = { enemyNum: 8, roleNum: 2, organId: planks.map((_, index) => index + 1), ...row };
  vi.spyOn(GameConfig, 'getDropGameInfo').mockReturnValue(level);
  vi.spyOn(GameConfig, 'getOrganType').mockImplementation((id) => ({ id, ...planks[id - 1] }));
  return startDrop(1);
}

test('a player who takes every star wins a level, and a video pays the coins once more', async () => {
  const visit = await startDrop(4);
  const player = dropPlayer(visit, GATE_CHOICES.stars);
  const coins = userData.coin;
  const result = await visit.finish(player, 90);
  const sodierNum = player.planned - FALLS[3].enemyNum;
  expect(result).toMatchObject({ isWin: true, obstacleNum: 3, sodierNum });
  expect(texts('lbRoleNum')).toEqual([`${sodierNum}`]);
  const reward = userData.coin - coins;
  expect(reward).toBeGreaterThan(0);
  visit.war.stage.tap(find('btnContinue'));
  await visit.war.stage.until(() => !shown(visit.popup));
  expect(userData.coin).toBe(coins + 2 * reward);
});

test('a video that ends only after the player has left still pays its coins', async () => {
  const visit = await startDrop(1);
  const video = holdNextVideo();
  const coins = userData.coin;
  const result = { isWin: true, sodierNum: 10, obstacleNum: 3, gameTime: 5 };
  visit.layer.endLevel(result);
  await visit.finish(doesNothing);
  const reward = userData.coin - coins;
  visit.war.stage.tap(find('btnContinue'));
  await visit.war.stage.run(0.1);
  await visit.leave();
  video.watched();
  await visit.war.stage.run(0.1);
  expect([reward > 0, userData.coin, isAtHome()]).toEqual([true, coins + 2 * reward, true]);
});

test.each<[string, Plank[], object]>([
  [
    'one gate of each plank acts, and a tie is a win',
    [both(addDoor, 3), both(mulDoor, 2), both(subDoor, 2), PORTAL],
    { isWin: true, sodierNum: 0 },
  ],
  ['one soldier too few loses the fight', [both(addDoor, 5), PORTAL], { isWin: false, sodierNum: 0 }],
  ['soldiers beyond the 300 who fight are counted too', [both(mulDoor, 500), PORTAL], { isWin: true, sodierNum: 992 }],
  ['a crowd that is used up ends the run at once', [both(subDoor, 20), PORTAL], { isWin: false, gameTime: 0 }],
  ['a lock that takes the last soldier ends the run', [lock(8), PORTAL], { isWin: false, obstacleNum: 0, gameTime: 0 }],
  ['a lock of 0 is open', [lock(0), both(addDoor, 9), PORTAL], { isWin: true, obstacleNum: 1, sodierNum: 3 }],
  [
    'planks go on after six locks',
    [both(addDoor, 20), ...Array<Plank>(6).fill(lock(1)), PORTAL],
    { obstacleNum: 6, sodierNum: 8 },
  ],
  [
    'a level without a portal is fought all the same',
    Array<Plank>(5).fill(both(addDoor, 1)),
    { isWin: false, sodierNum: 0 },
  ],
])('%s', async (_, planks, result) => {
  const visit = await startFall(planks);
  const { isWin } = await visit.finish(doesNothing, 90);
  expect(visit.layer.result).toMatchObject(result);
  const armies = visit.layer.node.getComponentInChildren(GroundFight)!['armies'];
  if (armies) expect([armies.soldiers, armies.enemies].map(({ units }) => units.length > 0)[isWin ? 1 : 0]).toBe(false);
});

test('a crowd that nobody drags gets the gate that lights up, and the hint stays until the fight', async () => {
  const visit = await startFall([{ style: 1, type: [addDoor, addDoor], num: [5, 9] }, PORTAL]);
  const plank = visit.layer.node.getComponentsInChildren(DropPlank).find(({ organInfo }) => organInfo?.num[0] === 5)!;
  await visit.war.stage.until(() => userData.dropGameRoleNum > 2);
  expect([userData.dropGameRoleNum, ...plank.spineArr.map((light) => light?.current)]).toEqual([7, 'lv_huang', 'lv']);
  expect(texts('dragHint')).toEqual(['左右拖动']);
  await visit.war.stage.until(() => visit.layer.result);
  expect(shown('dragHint')).toBeUndefined();
});

test('another finger does not stop a drag of the crowd', async () => {
  await startFall([PORTAL]);
  director.input.start({ x: 200, y: 500 });
  director.input.move({ x: 240, y: 500 });
  expect(director.input.giveWay()).toBe(false);
});

test('the coins are saved when the landed crowd is large enough, before it has fought', async () => {
  const visit = await startFall([both(addDoor, 9), PORTAL]);
  const { stage } = visit.war;
  await stage.until(() => visit.layer.result);
  await stage.run(0.1);
  expect([visit.layer.isOver, userData.coin]).toEqual([false, 0]);
  expect(readAccount()!.archive.game_coin).toBeGreaterThan(0);
});

test('the fastest fall takes as long at 15 frames a second as at 60, and misses no gate', async () => {
  const seconds: number[] = [];
  for (const rate of [60, 15]) {
    const planks = [both(addDoor, 9), both(mulDoor, 2), lock(4), PORTAL];
    const visit = await startFall(planks, { fallSpeed: [15, 15, 1] });
    let frames = 0;
    for (; !visit.layer.result && frames < 60 * rate; frames++) visit.war.stage.step(1, 1 / rate);
    expect(visit.layer.result).toMatchObject({ isWin: true, obstacleNum: 1, sodierNum: 10 });
    seconds.push(frames / rate);
  }
  expect(seconds[1] / seconds[0]).toBeCloseTo(1, 1);
});

test('a close fight does not drag on where frames are slow', async () => {
  const visit = await startDrop(1);
  const fight = visit.layer.node.getComponentInChildren(GroundFight)!;
  fight.node.parent!.active = true;
  fight.initBattle(75, 75);
  const decided = vi.fn();
  fight.beginFight(decided);
  visit.war.stage.step(20 * 12, 1 / 20);
  expect(decided).toHaveBeenCalledTimes(1);
});

test('a lock halts the planks while it is paid one by one, and no figure is left over', async () => {
  const visit = await startFall([both(addDoor, 198), both(subDoor, 180), lock(8), PORTAL]);
  const { stage } = visit.war;
  const { PlankNode } = visit.layer.node.getComponentInChildren(DropModelBase)!;
  const figures = () => find('figures').children.length;
  await stage.until(() => userData.dropGameRoleNum === 200);
  expect(figures()).toBe(151);
  await stage.until(() => userData.dropFallPause);
  const height = PlankNode.children[0].y;
  await stage.run(1.3);
  expect([userData.dropGameRoleNum, figures(), PlankNode.children[0].y]).toEqual([16, 16, height]);
  await stage.run(1.5);
  expect([userData.dropGameRoleNum, userData.dropFallPause]).toEqual([12, false]);
});

test.each([
  [{ rewardCoin: 100, energyLevel: 4 }, 2, 100, 85],
  [{ energyLevel: 2 }, 0, 100, 85],
  [undefined, 2, 0, 120],
])(
  'with the battle row %j, energy speed %i and %i enemies, 50 soldiers and 3 stars give %i coins',
  (row, foodSpeedLv, enemies, coins) => {
    vi.spyOn(GameConfig, 'getBattleInfo').mockReturnValue(row as ReturnType<typeof GameConfig.getBattleInfo>);
    Object.assign(userData, { foodSpeedLv });
    expect(dropReward({ isWin: true, sodierNum: 50, obstacleNum: 3, gameTime: 0 }, enemies)).toBe(coins);
  },
);

test.each(FALLS.map(({ name }, index) => [name, index] as const))(
  '"%s" is lost by somebody who only looks on',
  async (_, index) => {
    const visit = await startDrop(index + 1);
    expect(await visit.finish(doesNothing, 90)).toMatchObject({ isWin: false });
  },
);

test.each(FALLS.map(({ name }, index) => [name, index] as const))(
  '"%s" forgives a slip, but not blind play',
  (_, index) => {
    const { dropGame, organType } = dropTables();
    const { organId = [], roleNum = 1, enemyNum } = dropGame[index];
    // A slip is a gate that leaves fewer soldiers than its neighbour and gives no star.
    let ways = [{ count: roleNum, slips: 0 }];
    for (const { type, num } of organId.map((id) => organType[id - 1])) {
      ways = ways.flatMap(({ count, slips }) => {
        const counts = type.map((kind, gate) => count && countAfterGate(count, kind, num[gate]));
        const slipAt = (gate: number) => Number(type[gate] !== lockDoor && counts[gate] < Math.max(...counts));
        return counts.map((left, gate) => ({ count: left, slips: slips + slipAt(gate) }));
      });
    }
    const winRate = (some: typeof ways) => some.filter(({ count }) => count >= enemyNum).length / some.length;
    expect(winRate(ways.filter(({ slips }) => slips === 0))).toBe(1);
    expect(winRate(ways.filter(({ slips }) => slips === 1))).toBeGreaterThanOrEqual(0.5);
    expect(winRate(ways)).toBeLessThanOrEqual(0.15);
  },
);

test.each(FALLS.map(({ name }, index) => [name, index] as const))(
  '"%s" can still be won by somebody who took the worse of the first two gates each time',
  (_, index) => {
    const { dropGame, organType } = dropTables();
    const { organId = [], roleNum = 1, enemyNum } = dropGame[index];
    const organs = organId.map((id) => organType[id - 1]);
    const landsAfter = (bad: number, fall = organs) =>
      fall.reduce((count, { type, num }, plank) => {
        const counts = type.map((kind, gate) => count && countAfterGate(count, kind, num[gate]));
        return plank < bad ? Math.min(...counts) : Math.max(...counts);
      }, roleNum);
    expect(landsAfter(2)).toBeGreaterThanOrEqual(enemyNum);
    expect(landsAfter(3, organs.slice(0, 3))).toBeGreaterThan(0);
  },
);
