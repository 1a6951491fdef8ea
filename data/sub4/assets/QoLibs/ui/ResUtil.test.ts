import { beforeAll, expect, it } from 'vitest';
import { headless } from '#engine/testing/headless';
import '../../bundles';
import { GameConfig } from '../../QoC/GameConfig';
import { buildGameTables } from '../../QoC/tables/gameTables';
import { ResUtil } from './ResUtil';

beforeAll(async () => {
  await headless({ game: 'data/sub4' });
  GameConfig.init(buildGameTables());
});

it.each([
  { dir: 'layer', name: 'BattleLayer' },
  { dir: 'skill', name: 'skill/ice' },
] as const)('gives the assets of the folder $dir, such as $name', async ({ dir, name }) => {
  const assets = await ResUtil.loadDir({ bundleName: 'kv_battle', dir });
  expect(assets.map((asset) => asset.name)).toContain(name);
});
