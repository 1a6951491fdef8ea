// The rules that the marble modes share, on real boards of the puller and gunner modes.
import { afterEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { DESIGN_HEIGHT, director, view } from '#engine';
import { bootWar, isAtHome } from '../../../testing/bootWar';
import { MODES_OPEN } from '../../../testing/modeRecord';
import { doesNothing, startMode } from '../../../testing/playMode';
import { find, shown, texts } from '../../../testing/screen';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { BattleCurtain } from '../../kv_res/BattleCurtain';
import { GameConfig } from '../../QoC/GameConfig';
import { MINI_MODES } from '../../QoC/miniModes';
import { unitId } from '../../QoC/rows/ids';
import { flowOf, nameOf, numbered, piecesOf } from '../../QoC/tables/boards/Board';
import { GUNNER_BOARDS } from '../../QoC/tables/boards/gunnerBoards';
import { PULLER_BOARDS } from '../../QoC/tables/boards/pullerBoards';
import { SIDE_BOARDS } from '../../QoC/tables/boards/sideBoards';
import { userData, UserEvent } from '../../QoC/UserData';
import { EventManager } from '../../QoLibs/core/EventManager';
import { ResUtil } from '../../QoLibs/ui/ResUtil';
import { BALL_MODES } from './ballModes';
import { playBoard } from './testing/playBoard';
import { QuietBoard } from './testing/QuietBoard';

const [puller1, , puller3, , , puller6] = PULLER_BOARDS;
const [gunner1, gunner2] = GUNNER_BOARDS;

afterEach(() => void vi.restoreAllMocks());

describe('a gate', () => {
  test.each([
    { board: puller1, gate: 2, source: 0, balls: 2 },
    { board: puller1, gate: 1, source: 0, balls: 5 },
    { board: puller1, gate: 2, source: 1, balls: 2 },
    { board: puller1, gate: 2, source: 2, balls: 1 },
    { board: puller1, gate: 2, source: 3, balls: 1 },
    { board: gunner1, gate: 3, source: 0, balls: 2 },
    { board: gunner1, gate: 3, source: 4, balls: 2 },
    { board: gunner1, gate: 3, source: 2, balls: 1 },
  ])('$gate of $board.mode makes $balls of a ball from source $source', async ({ board, gate, source, balls }) => {
    const play = await QuietBoard.open(board);
    const [x, y] = numbered(board, 'gate')[gate - 1].at;
    play.put([x, y - 16 * flowOf(board)], source);
    play.run(0.35);
    expect(play.balls).toHaveLength(balls);
  });

  test.each([
    ['side', 16, 1, 15],
    ['puller', 11, 1, 10],
    ['gunner', 9, 1, 9],
    ['gunner', 10, 1, 5],
    ['gunner', 10, 4, 2],
  ] as const)('of the %s mode with factor %i multiplies on level %i by %i', (mode, factor, level, capped) => {
    expect(BALL_MODES[mode].cappedFactor(factor, level)).toBe(capped);
  });
});

test('a row without factors and capacities gives a board with the defaults', async () => {
  const { round: _round, delete: _delete, hp: _hp, ...bare } = GameConfig.getPullerGameInfo(3)!;
  vi.spyOn(GameConfig, 'getPullerGameInfo').mockReturnValue(bare);
  const { script } = await QuietBoard.open(puller3);
  const firstLabels = [script.lbAddSensors[0], script.lbPressPlanks[0]];
  expect(firstLabels.map(({ text }) => text)).toEqual(['X8', '30']);
});

test('a plank breaks under its last ball and frees the weapon, and every ball becomes one shot', async () => {
  const play = await QuietBoard.open(puller3);
  play.hero.enabled = false;
  const { at, depth, capacity } = numbered(puller3, 'plank')[1];
  const load = (balls: number) => {
    for (let ball = 0; ball < balls; ball++) {
      play.put([at[0] - 40 + 20 * (ball % 5), at[1] - depth - 20], 4);
      play.run(0.1);
    }
    play.run(1.5);
  };
  load(capacity - 1);
  expect([play.script.lbPressPlanks[1].text, play.isBroken(2), play.script.weaponBg!.active]).toEqual([
    '1',
    false,
    true,
  ]);
  load(1);
  expect([play.isBroken(2), play.script.weaponBg!.active]).toEqual([true, false]);
  play.run(10);
  expect([userData.roleHaveBullet, userData.curWeaponOrder, play.balls.length]).toEqual([capacity, 1, 0]);
});

test('an eater of the gunner mode swallows all but the ball that fills it, and gives up the weapon', async () => {
  const play = await QuietBoard.open(gunner1);
  play.hero.enabled = false;
  const { at, capacity } = numbered(gunner1, 'eater')[1];
  for (let ball = 0; ball < capacity; ball++) {
    expect(play.isBroken(2)).toBe(false);
    play.put([at[0], at[1] + 32]);
    play.run(0.4);
  }
  expect(play.isBroken(2)).toBe(true);
  play.run(10);
  expect([userData.roleHaveBullet, userData.curWeaponOrder]).toEqual([1, 1]);
});

test('a pin holds the balls until it is out, and takes no tap while it slides', async () => {
  const play = await QuietBoard.open(puller1);
  const ball = play.put(puller1.stash!.at);
  play.run(1.5);
  const restsAt = ball.y;
  play.tap(1);
  play.run(0.2);
  play.tap(1);
  expect([play.pins[1].bPull, ball.y > restsAt - 3]).toEqual([true, true]);
  play.run(0.8);
  expect(ball.y).toBeLessThan(restsAt - 30);
});

test('a pin takes touches where it is, not where it would slide to', async () => {
  const play = await QuietBoard.open(puller6);
  const [{ tip, head }] = piecesOf(puller6, 'pin');
  const touch = (x: number, y: number) => {
    const point = { x, y: DESIGN_HEIGHT - y };
    director.input.start(point);
    director.input.end(point);
    play.run(0.4);
    return play.pins[0].bPull;
  };
  const beyond = [2 * head[0] - tip[0], 2 * head[1] - tip[1]] as const;
  const besideTip = [1.15 * tip[0] - 0.15 * head[0], 1.15 * tip[1] - 0.15 * head[1]] as const;
  expect([beyond, head, beyond, besideTip].map((place) => touch(...place))).toEqual([false, true, false, true]);
});

test('a thumb on the cup drags it, also beside a pulled pin, and the hint goes', async () => {
  const play = await QuietBoard.open(puller6);
  play.tap(0);
  play.run(0.4);
  play.dragTowards(660);
  const thumb = { x: 662, y: DESIGN_HEIGHT - 484 };
  director.input.start(thumb);
  director.input.move({ ...thumb, x: 562 });
  director.input.end({ ...thumb, x: 562 });
  expect([play.pins[0].bPull, play.spoutX, shown('getHand')]).toEqual([true, 560, undefined]);
});

test.each([
  ['leaves the pins', puller1, true],
  ['that drags the cannon leaves nothing', gunner1, false],
])('a thumb on the board %s to another finger', async (_, board, gives) => {
  await QuietBoard.open(board);
  director.input.start({ x: 200, y: 500 });
  director.input.move({ x: 240, y: 500 });
  expect(director.input.giveWay()).toBe(gives);
});

test('the cannon follows the finger to the ends of its way, and stops when its balls are out', async () => {
  const play = await QuietBoard.open(gunner2);
  const reached = [-500, 400, 1200].map((x) => (play.dragTowards(x), play.spoutX));
  expect(reached).toEqual([100, 400, 680]);
  const drop = (play.script['cloneBullet'] = vi.fn());
  const left = play.script['dropsLeft'];
  for (let tick = 0; tick <= left; tick++) play.script['updateBullet']();
  expect([drop.mock.calls.length, play.script.lbBulletNum.text]).toEqual([left, '0']);
});

test.each([
  { weapon: false, bullets: 4 },
  { weapon: true, bullets: 12 },
])('four balls are $bullets bullets (weapon: $weapon), and then the hero is silent', async ({ weapon, bullets }) => {
  const play = await QuietBoard.open(puller3);
  const { hero } = play;
  const launch = (hero['launch'] = vi.fn());
  play.run(3);
  if (weapon) EventManager.instance.emit(UserEvent.SIDE_GET_ITEM, { type: 1, roleGun: 5 });
  for (let enemy = 0; enemy < 5; enemy++)
    play.spawner._createEnemy(unitId(1, userData.pullerUseLevel, 3), 0, false, true);
  play.run(2);
  expect(launch).not.toHaveBeenCalled();
  userData.roleHaveBullet = 4;
  play.run(2);
  expect([launch.mock.calls.length, userData.roleHaveBullet]).toEqual([bullets, 0]);
  expect(hero.weaponSp.skin).toBe(`level${weapon ? 5 : userData.pullerUseEra}/type1_skin1`);
});

test.each([puller1, gunner1, SIDE_BOARDS[0]])('a hero who fights by hand strikes in the $mode mode', async (board) => {
  await bootWar();
  const { role } = GameConfig;
  onTestFinished(() => void Object.assign(GameConfig, { role }));
  Object.assign(GameConfig, { role: role.map((row) => ({ ...row, type: 1 })) });
  const play = await QuietBoard.open(board);
  const { levelEnemy, timeline } = BALL_MODES[board.mode].levelRow()!;
  const enemy = play.spawner._createEnemy(unitId(timeline, levelEnemy, 1), 0, true, true)!;
  const attacked = vi.spyOn(enemy, 'attacked');
  play.run(10);
  expect(attacked.mock.lastCall).toEqual([play.hero.getRoleAtkValue(), false, 0]);
  expect(userData.roleHaveBullet).toBe(0);
});

test("a bullet deals the last picked-up weapon's damage, however many were picked up", async () => {
  const play = await QuietBoard.open(puller3);
  const enemy = play.spawner._createEnemy(unitId(1, userData.pullerUseLevel, 3))!;
  const attacked = vi.spyOn(enemy, 'attacked').mockReturnValue(true);
  const [first, second] = GameConfig.getPullerGameInfo(userData.curPullerGameLevel)!.bulletDamage;
  const hits = [0, 1, 4].map((order) => {
    userData.curWeaponOrder = order;
    gameMgr.rules.bulletHit!(enemy);
    return [attacked.mock.lastCall![0], userData.curWeaponOrder];
  });
  expect(hits).toEqual([
    [first, 0],
    [second, 1],
    [second, 1],
  ]);
});

test.each([puller3, gunner1].map((board) => [nameOf(board), board] as const))(
  'good play wins %s with the weapon, and no ball sticks or gets out',
  async (_, board) => {
    const game = await playBoard(board, 'good', { seed: 1 });
    expect(game).toMatchObject({ won: true, killShare: 1, weaponAt: expect.any(Number), stuck: [], escaped: [] });
  },
);

test('who does nothing is overrun', async () => {
  const visit = await startMode(MINI_MODES.gunner, { level: 3 });
  expect(await visit.finish(doesNothing)).toMatchObject({ isWin: false, enemySum: gameMgr.enemySum });
});

test('a pool that fails to load gives a message and the way home', async () => {
  const { stage } = await bootWar({ record: MODES_OPEN });
  const loadAsset = ResUtil.loadAsset.bind(ResUtil);
  vi.spyOn(ResUtil, 'loadAsset').mockImplementation((address) =>
    address.path.startsWith('entity/') ? Promise.reject(new Error('404')) : loadAsset(address),
  );
  EventManager.instance.emit(UserEvent.START_MINI_GAME, { id: MINI_MODES.puller.row.id });
  await stage.until(() => texts().includes(ResUtil.LOAD_FAILED));
  await stage.until(() => isAtHome() && !BattleCurtain.isUp);
});

test("the quit button stays clear of the page's Home button, upright and in landscape", async () => {
  const { war } = await startMode(MINI_MODES.puller);
  onTestFinished(() => view.setScreen(750, 1334));
  for (const [width, height] of [
    [320, 568],
    [844, 390],
    [375, 667],
  ]) {
    view.setScreen(width, height);
    war.stage.step();
    const button = find('PullerGameLayer/btnBack');
    const end = button.worldX + (button.width / 2) * button.worldScaleX;
    expect(end / view.perCssPixel, `on ${width} x ${height}`).toBeLessThan(width - 66);
  }
});
