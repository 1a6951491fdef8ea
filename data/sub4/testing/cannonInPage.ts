import type { Component } from '#engine';
import type { GamePage } from '#tools/seeing/GamePage';

/** The charge speed is random for every shot, so poll the power instead of holding for a fixed time. */
function isCharged(): boolean {
  const { wanted, cannon } = Reflect.get(globalThis, 'charge') as { wanted: number; cannon: { power: number } };
  return cannon.power >= wanted;
}

/** Fires a charged cannon with real touches: drags the barrel to `angle`, holds until `power`, and releases. */
export async function shootCannon(game: GamePage, shooter: string, angle: number, power: number): Promise<void> {
  const dragUp = await game.page.evaluate(
    ([name, goal, wanted]) => {
      const cannon = probe.component(name) as Component;
      const { view } = probe.engine;
      Reflect.set(globalThis, 'charge', { wanted, cannon });
      // The barrel turns a quarter degree per canvas pixel, while touches are given in CSS pixels.
      return (4 * (goal - cannon.node.angle) * innerWidth) / (view.width * view.scale);
    },
    [shooter, angle, power] as const,
  );
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...ys: number[]) =>
    game.devtools.send('Input.dispatchTouchEvent', { type, touchPoints: ys.map((y) => ({ x: 250, y })) });
  await touch('touchStart', 400);
  // The browser reports no move within a few pixels of the start.
  await touch('touchMove', 440);
  await touch('touchMove', 400 - dragUp);
  await game.until(isCharged, 6);
  await touch('touchEnd');
}
