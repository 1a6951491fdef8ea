import { expect, test } from 'vitest';
import { find, shown, texts } from '../../../testing/screen';
import { unitId } from '../../QoC/rows/ids';
import { numbered, piecesOf } from '../../QoC/tables/boards/Board';
import { SIDE_BOARDS } from '../../QoC/tables/boards/sideBoards';
import { userData } from '../../QoC/UserData';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { drawnAt } from '../balls/testing/BoardInPlay';
import { playBoard } from '../balls/testing/playBoard';
import { QuietBoard } from '../balls/testing/QuietBoard';
import { SideBullet } from './SideBullet';

async function level(number: number): Promise<QuietBoard> {
  const play = await QuietBoard.open(SIDE_BOARDS[number - 1]);
  play.hero.enabled = false;
  return play;
}

const breakPlank = (play: QuietBoard, number: number) => play.script['removePressPlank'](number - 1);

test('any other gate multiplies a ball again, and each ball in the hopper counts once', async () => {
  const play = await level(1);
  const [x, y] = numbered(play.board, 'gate')[3].at;
  play.put([x - 60, y - 30], 5);
  play.put([x + 60, y - 30], 4);
  play.run(8);
  expect([userData.roleHaveBullet, play.balls.length]).toEqual([3, 0]);
});

test('a gun ball brings the gun and no ammunition', async () => {
  const play = await level(3);
  play.put([300, 940]).requireComponent(SideBullet).bGun = true;
  play.run(2);
  expect([userData.roleHaveBullet, play.hero.weaponSp.skin, play.balls.length]).toEqual([0, 'level5/type1_skin1', 0]);
});

test('a saw takes a ball and spares the weapon', async () => {
  const play = await level(5);
  const [x, y] = piecesOf(play.board, 'shredder')[0].at;
  const ball = play.put([x, y - 40]);
  breakPlank(play, 2);
  play.script.weapon!.worldPosition = ball.worldPosition.add({ x: 0, y: 50 });
  play.run(1.5);
  expect([ball.isValid, play.script.weapon!.isValid, userData.roleHaveBullet]).toEqual([false, true, 0]);
});

test.each([
  { number: 3, ammo: 1, bullet: 'baseRoleBullet_5', skin: 5 },
  { number: 4, ammo: 0, bullet: 'laserBullet', skin: 4 },
])('the weapon of level $number brings $ammo ball and fires $bullet', async ({ number, ammo, bullet, skin }) => {
  const play = await level(number);
  breakPlank(play, 1);
  play.run(8);
  expect([userData.roleHaveBullet, userData.curWeaponOrder]).toEqual([ammo, 1]);
  expect(play.hero.weaponSp.skin).toBe(`level${skin}/type1_skin1`);
  play.hero.enabled = true;
  userData.roleHaveBullet = 50;
  play.spawner._createEnemy(unitId(1, userData.sideUseLevel, 3), 0, false, true);
  await play.visit.war.stage.until(() => shown(`roleBullet/${bullet}`), 3);
});

test('the hero of level 2, who shoots twice as fast, is seen to shoot', async () => {
  const play = await level(2);
  play.hero.enabled = true;
  userData.roleHaveBullet = 50;
  play.spawner._createEnemy(unitId(1, userData.sideUseLevel, 3), 0, false, true);
  await play.visit.war.stage.until(() => play.hero.weaponSp.current === 'gongji', 3);
});

test('the third plank of level 6 doubles every drop, at the price of one', async () => {
  const play = await level(6);
  breakPlank(play, 3);
  const left = play.script['dropsLeft'];
  play.script['updateBullet']();
  expect([play.balls.length, play.script['dropsLeft']]).toEqual([2, left - 1]);
  expect(['cupDouble', 'cupSignle', 'dropCupNode'].filter(shown)).toEqual(['cupDouble']);
});

test("level 7's skill answers only once it is free, and lasts its time once", async () => {
  const play = await level(7);
  const [x, y] = piecesOf(play.board, 'skill')[0].at;
  const touch = () => {
    const ball = play.put([x, y - 42]);
    play.run(0.3);
    ball.destroy();
    return play.hero.getAtkTimes();
  };
  expect(touch()).toBe(0);
  breakPlank(play, 1);
  play.run(1);
  expect(touch()).toBe(3);
  play.hero.setAtkTimes(0);
  expect([touch(), texts('lbSkillCD')]).toEqual([3, ['7s']]);
  // A server answer corrects the clock.
  TimeUtil.updateServerTime(TimeUtil.getTime() - 60_000);
  play.run(7.7);
  expect([play.hero.getAtkTimes(), shown('lbSkillCD'), shown('skillItem')]).toEqual([0, undefined, undefined]);
});

test.each([3, 4, 8, 9, 10])('the moving gates of level %i are where a player expects them, upright', async (number) => {
  const play = await level(number);
  play.run(2.2);
  for (const gate of numbered(play.board, 'gate').filter(({ mover }) => mover)) {
    const node = find(`addSensor${gate.number}`);
    const [x, y] = drawnAt(play.script.node.toLocal(node.worldPosition));
    const [expectedX, expectedY] = play.placeOf(gate, 0);
    expect(Math.hypot(x - expectedX, y - expectedY)).toBeLessThan(3);
    expect(node.angle + node.parent!.angle).toBe(0);
  }
});

test('good play wins level 6 with the weapon, and no ball sticks or gets out', async () => {
  const played = await playBoard(SIDE_BOARDS[5], 'good', { seed: 1 });
  expect(played).toMatchObject({ won: true, weaponAt: expect.any(Number), stuck: [], escaped: [] });
});
