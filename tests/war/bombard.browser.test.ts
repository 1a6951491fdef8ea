import { test } from 'vitest';
import { shootCannon } from '../../data/sub4/testing/cannonInPage';
import { openModePage, untilLevelOpens } from '../../data/sub4/testing/openModePage';
import { openPage } from '../support/openPage';
import { goHome, press } from './steps';

const BOMBARD = 5;

test('two lobs clear the coast, and in the cave a level shot comes back and a bank shot wins', async () => {
  const game = await openModePage(openPage, BOMBARD, { pixelRatio: 1 });
  await shootCannon(game, 'BombardShooter', 41, 64);
  await game.run(2);
  await shootCannon(game, 'BombardShooter', 63, 65);
  await game.until('奖励: +20');
  await press(game, '下一关');
  await untilLevelOpens(game);

  // The barrel pivots at 196, 1088.
  await game.drag({ x: 400, y: 900 }, { x: 500, y: 1088 }, 3);
  await game.until('你把自己轰死了');
  await press(game, '重新挑战');
  await untilLevelOpens(game);
  await game.drag({ x: 500, y: 1088 }, { x: 500, y: 895 }, 3);
  await game.until('挑战成功');
  await goHome(game);
});
