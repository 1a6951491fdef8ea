import { expect, it, vi } from 'vitest';
import { bundles, instantiate, Node } from '#engine';
import { bootWar } from '../../../testing/bootWar';
import { GameConfig } from '../../QoC/GameConfig';
import { STAGES } from '../../QoC/tables/stages';
import { shootingRange } from '../testing/shootingRange';
import { AnimNode, BATTLE_BUNDLE } from './GameConst';
import { gameNodePool } from './GameNodePool';
import { enemyNeedNodes, isBurningEra, PoolKey, roleNeedNodes, weaponNeedNodes } from './poolKeys';

it('every key that the tables can ask for is a prefab whose root bears it as its name', async () => {
  await bootWar();
  const entities = [
    ...GameConfig.enemy.flatMap(enemyNeedNodes),
    ...GameConfig.hero.flatMap(weaponNeedNodes),
    ...GameConfig.role.flatMap(({ id }) => roleNeedNodes(id)),
    ...GameConfig.battle.map(({ bossId }) => PoolKey.boss(bossId)),
    ...STAGES.map(({ id }) => PoolKey.shotStop(id)),
    ...STAGES.filter(({ timeline, era }) => isBurningEra(timeline, era)).map(({ era }) => PoolKey.burning(era)),
  ];
  const bundle = await bundles.load(BATTLE_BUNDLE);
  for (const [folder, keys] of Object.entries({ entity: entities, anim: Object.values(AnimNode) })) {
    for (const key of keys) expect(instantiate(await bundle.loadPrefab(`${folder}/${key}`)).name).toBe(key);
  }
});

it('a pool grows on demand, lends the last node first, and refuses what it does not know', async () => {
  await shootingRange();
  const taken = Array.from({ length: 20 }, () => gameNodePool.getNode('Enemy1')!);
  expect(new Set(taken).size).toBe(20);
  for (const node of [taken[0], taken[1], taken[1]]) gameNodePool.putNode(node.name, node);
  expect([1, 0].map((index) => gameNodePool.getNode('Enemy1') === taken[index])).toEqual([true, true]);

  const errors = vi.spyOn(console, 'error').mockReturnValueOnce();
  expect(gameNodePool.getNode('Enemy54')).toBeNull();
  expect(errors).toHaveBeenCalledOnce();
  const stranger = new Node('stranger');
  gameNodePool.putNode(stranger.name, stranger);
  expect(stranger.isDoomed).toBe(true);
});
