import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { director, type Point, RigidBody } from '#engine';
import { bootWar } from '../../../testing/bootWar';
import { doesNothing, type ModeVisit, startMode } from '../../../testing/playMode';
import { find, shown, texts } from '../../../testing/screen';
import { readAccount } from '../../../v2/accountFile';
import { heard, part } from '../../kv_battle/testing/shootingRange';
import { GameConfig } from '../../QoC/GameConfig';
import { MINI_MODES } from '../../QoC/miniModes';
import type { BombardGameInfo } from '../../QoC/rows/modeRows';
import { userData, UserEvent } from '../../QoC/UserData';
import { TimeUtil } from '../../QoLibs/time/TimeUtil';
import { SHELL } from '../shared/cannon/CannonShell';
import { bdBallItem } from './bdBallItem';
import { bdEmemyItem } from './bdEmemyItem';
import { BombardBltPhy } from './BombardBltPhy';
import { cannonOf, lob, pointAt, ricochet } from './testing/shots';

const { stage } = await bootWar();
const shell = () => director.root.getComponentsInChildren(BombardBltPhy).find((it) => it.node.active);
const standing = () => [1, 2, 3, 4].filter((number) => shown(`Enemy${number}`));
const outcome = async (visit: ModeVisit) => (await visit.finish(doesNothing, 0)).isWin;

function start(level: number, changes: Partial<BombardGameInfo> = {}): Promise<ModeVisit> {
  const { bombardGame } = GameConfig;
  Object.assign(GameConfig, { bombardGame: bombardGame.map((row) => ({ ...row, ...changes })) });
  onTestFinished(() => void Object.assign(GameConfig, { bombardGame }));
  return startMode(MINI_MODES.bombard, { level });
}

/** Fires a shell and puts it at rest on a world point. */
function dropShell(place: Point): void {
  stage.tap(find('MoveNode'));
  const { node } = shell()!;
  node.worldPosition = place;
  node.requireComponent(RigidBody).setLinearVelocity(0, 0);
}

describe('the coast', () => {
  test.each([
    [54, 57],
    [75, 75],
  ])('two shells win: the boulder at power %i, the balloons at %i', async (first, second) => {
    const visit = await start(1);
    await lob(visit, 41, first);
    expect([standing(), visit.layer.isOver]).toEqual([[4], false]);
    await lob(visit, 63, second);
    expect(await visit.finish(doesNothing, 0)).toMatchObject({ isWin: true, killEnemyNum: 4, enemySum: 4 });
  });

  test('only the first win of the mode pays, and the coast comes again after the cave', async () => {
    const visit = await start(1);
    const { diamond } = userData;
    await lob(visit, 41, 64);
    await lob(visit, 63, 65);
    await visit.finish(doesNothing, 0);
    expect(texts(visit.popup)).toContain('奖励: +20');
    await visit.playOn();
    await ricochet(visit, 32);
    await visit.finish(doesNothing, 0);
    expect([shown('rewardNode'), userData.diamond - diamond]).toEqual([undefined, 20]);
    await visit.playOn();
    expect([standing(), texts('shellCount')]).toEqual([[1, 2, 3, 4], ['炮弹数量: 4']]);
  });

  test('the win is saved with the last kill, before the dying have fallen', async () => {
    const visit = await start(1);
    for (const enemy of visit.layer.node.getComponentsInChildren(bdEmemyItem)) enemy.playDie();
    await stage.run(0.1);
    expect([visit.layer.isOver, readAccount()?.archive.game_bombardGameWinCount]).toEqual([false, 1]);
  });

  test('four misses lose, and a server answer that corrects the clock does not change the time shown', async () => {
    const visit = await start(1);
    TimeUtil.updateServerTime(TimeUtil.getTime() - 60_000);
    for (let shots = 0; shots < 4; shots++) await lob(visit, 0, 15);
    expect([await outcome(visit), texts()]).toEqual([false, expect.arrayContaining(['炮弹已经用完', '0%'])]);
    expect(texts(visit.popup).join(' ')).toMatch(/ \d\d秒/);
  });

  test('spent shells lose only when the pushed boulder has come to rest', async () => {
    const visit = await start(1);
    for (let shots = 0; shots < 3; shots++) await lob(visit, 0, 15);
    const boulder = find('ball');
    await lob(visit, 41, 64, 2);
    expect([userData.bombardUseBullet, visit.layer.isOver]).toEqual([4, false]);
    const { x, y } = boulder;
    expect(await visit.finish(doesNothing, 20)).toMatchObject({ isWin: false, killEnemyNum: 3 });
    expect([boulder.x !== x, boulder.y < y, texts()]).toEqual([true, true, expect.arrayContaining(['炮弹已经用完'])]);
  });

  test('a boulder that comes to rest on the board ends the level too', async () => {
    const visit = await start(1);
    userData.bombardUseBullet = 4;
    const boulder = part(bdBallItem);
    boulder.setBallMove();
    boulder.setBallMove(false);
    await visit.play(doesNothing, 1);
    expect(visit.layer.isOver).toBe(false);
    expect([(await visit.finish(doesNothing, 20)).isWin, !!shown('ball')]).toEqual([false, true]);
  });

  test('the boulder wins although the last shell pushed it', async () => {
    const visit = await start(1);
    await lob(visit, 63, 65);
    for (let shots = 0; shots < 2; shots++) await lob(visit, 0, 15);
    await lob(visit, 41, 64);
    expect((await visit.finish(doesNothing, 20)).isWin).toBe(true);
  });

  test('a shell that falls back kills the player', async () => {
    const visit = await start(1);
    await lob(visit, 105, 35);
    expect([await outcome(visit), shown('selfRole')]).toEqual([false, undefined]);
  });

  test('a hit on its far side rolls the boulder away from the enemies', async () => {
    const visit = await start(1);
    const boulder = find('ball');
    dropShell(boulder.worldPosition.add({ x: 30, y: 80 }));
    await visit.play(doesNothing, 6);
    expect([boulder.x < 0, standing()]).toEqual([true, [1, 2, 3, 4]]);
  });

  test.each([
    [0, 1],
    [0.5, 3],
  ])('with restitution %f a shell bursts at wall contact %i', async (restitution, contacts) => {
    const visit = await start(1, { restitution });
    const blasts = heard(UserEvent.BOMBARD_DO_BOMB);
    dropShell(find('wall1').worldPosition.add({ x: -60, y: 100 }));
    const touches = vi.spyOn(shell() as unknown as { meetWall(): void }, 'meetWall');
    await visit.play(doesNothing, 4);
    expect([touches.mock.calls.length, blasts.length]).toEqual([contacts, 1]);
  });

  test('a shell that hardly bounces bursts where it comes to rest', async () => {
    const visit = await start(1, { restitution: 0.1 });
    const blasts = heard(UserEvent.BOMBARD_DO_BOMB);
    dropShell(find('wall1').worldPosition.add({ x: -60, y: 100 }));
    await visit.play(doesNothing, 4);
    expect([blasts.length, !!shell()]).toEqual([1, false]);
  });

  test('a level of fixed power shows at most a full bar, and shoots with all of it', async () => {
    const visit = await start(1, { type: 0, linear: 99 });
    stage.drag(find('MoveNode'), find('MoveNode'), 20);
    expect(shell()!.node.requireComponent(RigidBody).linearVelocity.length).toBeCloseTo(99 / SHELL.mass);
    expect(cannonOf(visit).powBar.progress).toBe(1);
  });
});

describe('the cave', () => {
  test.each([
    [30, true],
    [35.2, true],
    [19.2, true],
    [23.2, true],
    [14.2, true],
    [17, true],
    [-6.4, false],
    [5, false],
    [26.5, false],
    [60, false],
  ])('a shot at %f° ends so: %s', async (angle, end) => {
    const visit = await start(2);
    await ricochet(visit, angle);
    expect([await outcome(visit), shell()]).toEqual([end, undefined]);
  });

  test.each([0, 1])(
    'the aim guide at %i: a resting finger keeps the shot, and the dots lie on its first leg',
    async (guide) => {
      userData.setAngelOpen(guide);
      onTestFinished(() => userData.setAngelOpen(1));
      const visit = await start(2);
      const { lineGraphics, node } = cannonOf(visit);
      const dots = vi.spyOn(lineGraphics, 'fillCircle');
      const finger = pointAt(visit, 32);
      stage.step(120);
      director.input.end(finger);
      stage.step(6);
      const { x, y } = node.toLocal(shell()!.node.worldPosition);
      expect([dots.mock.calls.length / 120, !!shown('angelNode'), x > 150]).toEqual([guide * 12, guide === 1, true]);
      for (const [, dotY] of dots.mock.calls) expect(dotY).toBeCloseTo(y);
      expect(await visit.finish(doesNothing, 5)).toMatchObject({ isWin: true });
    },
  );

  test('a tap fires nothing, the barrel keeps within its angles, and there is one shot only', async () => {
    const visit = await start(2);
    const { node } = cannonOf(visit);
    stage.tap(find('MoveNode'));
    expect(shell()).toBeUndefined();
    pointAt(visit, -30);
    expect(node.angle).toBe(-10);
    director.input.move(node.worldPosition.add({ x: -100, y: 100 }));
    director.input.end({ x: -1000, y: 0 });
    await visit.play(doesNothing, 3);
    await ricochet(visit, 32);
    expect([node.angle, await outcome(visit), texts('shellCount')]).toEqual([88, false, ['炮弹数量: 0']]);
  });

  test('a call while aiming keeps the only shell, also from the tap that comes after it', async () => {
    const visit = await start(2);
    pointAt(visit, 32);
    director.input.cancel();
    stage.tap(find('MoveNode'));
    await visit.play(doesNothing, 1);
    expect([!!shell(), texts('shellCount')]).toEqual([false, ['炮弹数量: 1']]);
    await ricochet(visit, 32);
    expect(await outcome(visit)).toBe(true);
  });

  test('a captain whom no path ends at lets the shell through', async () => {
    const visit = await start(2, { EnemyDeadRate: 0 });
    await ricochet(visit, 32);
    expect([await outcome(visit), shell(), standing()]).toEqual([false, undefined, [1]]);
  });
});
