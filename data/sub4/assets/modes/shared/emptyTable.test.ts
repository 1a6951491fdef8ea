import { expect, test } from 'vitest';
import { bootWar } from '../../../testing/bootWar';
import { doesNothing, startMode } from '../../../testing/playMode';
import { GameConfig } from '../../QoC/GameConfig';
import { MINI_MODES } from '../../QoC/miniModes';

const { defense, ...others } = MINI_MODES;

test.each(Object.values(others))("$row.name can be played when a server's defense table is empty", async (mode) => {
  await bootWar();
  Object.assign(GameConfig, { dfGame: [] });
  expect(defense.row.maxLevel()).toBe(0);
  const visit = await startMode(mode);
  await visit.play(doesNothing, 1);
  await visit.leave();
});
