import { describe, expect, test, vi } from 'vitest';
import { Skeleton, ref } from '#engine';
import { headless } from '#engine/testing/headless';
import { EventManager } from '../../QoLibs/core/EventManager';
import { GameEvent } from '../core/GameConst';
import type { BltBoomVo } from '../core/payloads';
import { part, shootingRange, target } from '../testing/shootingRange';
import { DamageNumbers } from './DamageNumbers';
import { ScreenVibrating } from './ScreenVibrating';
import { spineEffectCtl as Tints } from './spineEffectCtl';

describe('the tints of a figure', () => {
  async function figure() {
    const stage = await headless();
    const skeleton = ref<Skeleton>();
    const node = await stage.add(
      <node>
        <Skeleton ref={skeleton} />
        <Tints skeleton={skeleton} />
      </node>,
    );
    stage.step();
    const tints = node.requireComponent(Tints);
    return { stage, tints, color: tints.skeleton.color };
  }

  test('a flash takes the red away in its middle, and a second hit does not lengthen it', async () => {
    const { stage, tints, color } = await figure();
    tints.doFlash();
    stage.step(7);
    expect(color.r).toBe(0);
    tints.doFlash();
    stage.step(9);
    expect([color.r, tints.skeleton.flash]).toEqual([255, 0]);
  });

  test('fading away clears its unit once, at the end, and a new life begins untinted', async () => {
    const { stage, tints, color } = await figure();
    const [first, second] = [{ enemyClear: vi.fn() }, { enemyClear: vi.fn() }];
    tints.doDiss(first);
    stage.step(25);
    tints.doDiss(second);
    expect(first.enemyClear).not.toHaveBeenCalled();
    stage.step(60);
    expect([first.enemyClear.mock.calls.length, second.enemyClear.mock.calls.length, color.g]).toEqual([1, 0, 50]);
    tints.recoveSpine();
    expect(color).toEqual({ r: 255, g: 255, b: 255, a: 255 });
  });

  test('a fade whose frames add up to its length but for a rounding rest clears its unit once too', async () => {
    const { stage, tints } = await figure();
    const unit = { enemyClear: vi.fn() };
    tints.doDiss(unit);
    stage.step(6, 0.1);
    expect(unit.enemyClear).toHaveBeenCalledOnce();
  });
});

describe('in a battle', () => {
  test('shakes that overlap end with the first, and leave the land in its place', async () => {
    const { stage } = await shootingRange();
    const land = part(ScreenVibrating).bgNode;
    for (const frames of [18, 6]) {
      EventManager.instance.emit(GameEvent.SHAKE);
      stage.step(frames);
    }
    expect(land.position.length).toBeGreaterThan(0);
    stage.step(9);
    expect(land.position).toEqual({ x: 0, y: 0 });
  });

  test.each([
    ['nobody', -1, [[10], [3], []]],
    ['the second enemy', 1, [[3], [10], []]],
    ['somebody outside its box', 2, [[3], [3], []]],
  ])('a blast that struck %s hurts only those in its box', async (_, struck, hurt) => {
    await shootingRange();
    const targets = [target(200), target(250), target(400)];
    const [first] = targets;
    const blast: BltBoomVo = {
      id: 3,
      wPos: first.enemy.node.worldPosition,
      dispatchWidth: 100,
      dispatchHeight: 100,
      damageValue: 10,
      damageDispatch: 3,
      mainEnemyUuid: targets[struck]?.enemy.node.uuid ?? '',
      isTop: true,
    };
    EventManager.instance.emit(GameEvent.BATTLE_COM_BLT_BOOM, blast);
    expect(targets.map(({ hits }) => hits)).toEqual(hurt);
  });

  test('quick hits on one enemy add up in one number, which then goes', async () => {
    const { stage } = await shootingRange();
    const numbers = () => part(DamageNumbers).marks.flatMap((mark) => (mark.isIdle ? [] : mark.label.text));
    const [first, second] = [target(200), target(350)];
    first.enemy.attacked(900);
    second.enemy.attacked(0.4);
    stage.step(3);
    first.enemy.attacked(600);
    stage.step();
    expect(numbers().sort()).toEqual(['-1', '-1.5K']);
    stage.step(60);
    expect(numbers()).toEqual([]);
  });
});
