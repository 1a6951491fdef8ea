import { setImmediate as nextTurn } from 'node:timers/promises';
import { expect, it, onTestFinished, vi } from 'vitest';
import { patternChooser } from '#engine/testing/framePatterns';
import { playOnDisplay } from '#engine/testing/headless';
import { jsonData1 } from '../../../data/sub3/assets/Json/jsonData1';
import { PushingPlayer } from '../../../data/sub3/assets/main/Game/level/PushingPlayer';
import { quiet } from '../../../data/sub3/testing/quiet';
import { SimulatedPlayer } from './SimulatedPlayer';

quiet();

it.each([
  ['hz30', 1],
  ['hitches', 27],
])('plays on while tiles turn over, go and drift, on %s frames', async (frames, seed) => {
  playOnDisplay(patternChooser(frames));
  onTestFinished(() => playOnDisplay(null));
  Object.assign(jsonData1.level[9], { back: 40, time: 60 });
  const game = await SimulatedPlayer.play(9, { pace: [1.5, 1.5], errors: 0.3 }, seed);
  expect(game.pairsLeft).toBeLessThan(50);
});

it('ends a game only once all that its last frames asked for has come', async () => {
  let hasCome = false;
  jsonData1.level[2].time = 5;
  vi.spyOn(PushingPlayer.prototype, 'die').mockImplementation(() => void nextTurn().then(() => (hasCome = true)));
  await SimulatedPlayer.play(2, { pace: [3, 3], errors: 0 }, 1);
  expect(hasCome).toBe(true);
});
