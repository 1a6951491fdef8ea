import { describe, expect, test } from 'vitest';
import { director, type Node, physics, view } from '#engine';
import { collectGarbage } from '#engine/testing/collectGarbage';
import { bootWar } from '../../../testing/bootWar';
import { DUNGEONS_OPEN } from '../../../testing/dungeonRecord';
import { MODES_OPEN } from '../../../testing/modeRecord';
import { type Battle, buysInTurn, enterLevel, neverTaps } from '../../../testing/playBattle';
import { enterDungeon } from '../../../testing/playDungeon';
import { doesNothing, enterMode, startMode } from '../../../testing/playMode';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { gameMgr } from '../../kv_battle/core/GameManager';
import { COLLISION_MASKS } from '../../kv_battle/core/PhyGroup';
import { BOSS_DUNGEON, TITAN_DUNGEON } from '../../QoC/dungeons';
import { MINI_MODES } from '../../QoC/miniModes';
import { EventManager } from '../../QoLibs/core/EventManager';

const modes = Object.values(MINI_MODES);

const listenersOf = (emitter: object) => (Reflect.get(emitter, 'targets') as unknown[]).length;
const nodesBelow = (node: Node): number => node.children.reduce((sum, child) => sum + nodesBelow(child), 1);
const listeners = () => [EventManager.instance, physics, director, view].map(listenersOf);

/** Everything that one visit could leave behind for the next. */
const traces = () => ({
  listeners: listeners(),
  bodies: physics._bodies.size,
  gravity: physics.gravity.y,
  timeScale: director.timeScale,
  battle: gameMgr,
});

test('no battle stays in memory once the player is home', async () => {
  const war = await bootWar({ record: { ...DUNGEONS_OPEN, ...MODES_OPEN } });
  const left: [string, WeakRef<object>][] = [];
  const fight = async (battle: Battle) => {
    await battle.play(buysInTurn(0, 1, 2), 15);
    EventManager.instance.emit(GameEvent.GAME_END);
    await battle.finish(neverTaps);
    left.push([battle.layer.node.name, new WeakRef(battle.layer)]);
    await battle.leave();
  };
  await fight(await enterLevel(war, 1));
  for (const dungeon of [BOSS_DUNGEON, TITAN_DUNGEON]) await fight(await enterDungeon(war, dungeon));
  for (const mode of modes) {
    const visit = await enterMode(war, mode);
    await visit.play(doesNothing, 8);
    left.push([mode.row.key, new WeakRef(visit.layer)]);
    await visit.leave();
  }
  await collectGarbage();
  expect(left.filter(([, layer]) => layer.deref()).map(([name]) => name)).toEqual([]);
});

describe('the small modes', () => {
  test('each starts clean after each other, also after one that was quit while paused', async () => {
    const war = await bootWar({ record: MODES_OPEN });
    // The first visit creates the singletons, which live as long as the page.
    await (await enterMode(war, modes[0])).leave();
    const atHome = traces();
    // Each mode in turn with itself and all later ones: so every mode follows every mode.
    const pairs = modes.flatMap((first, at) => modes.slice(at).flatMap((second) => [first, second]));
    for (const mode of [...pairs, modes[0]]) {
      const visit = await enterMode(war, mode);
      expect([mode.row.key, physics.enabled, physics.masks]).toEqual([mode.row.key, true, COLLISION_MASKS]);
      await visit.play(doesNothing, 3);
      gameMgr?.pauseGame();
      await visit.leave();
      expect([mode.row.key, traces()]).toEqual([mode.row.key, atHome]);
      physics.masks = [0xffff];
    }
  });

  test.each(modes.map((mode) => [mode.row.key, mode] as const))(
    'twenty levels of %s leave no listener and no node',
    async (_, mode) => {
      const visit = await startMode(mode);
      const census: unknown[] = [];
      for (let level = 0; level < 20; level++) {
        const ended = visit.layer;
        await visit.play(doesNothing, 3);
        EventManager.instance.emit(mode.row.nextEvent);
        await visit.war.stage.until(() => !ended.isValid);
        census.push([listeners(), physics._bodies.size, nodesBelow(director.root)]);
        await visit.untilOpen();
      }
      expect(census.at(-1)).toEqual(census[1]);
    },
  );
});
