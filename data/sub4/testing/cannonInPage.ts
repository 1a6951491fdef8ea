import type { Component } from '#engine';
import type { GamePage } from '#tools/seeing/GamePage';

/** The charge speed is drawn anew after every shot, so the finger watches the bar. */
function isCharged(): boolean {
  const { wanted, cannon } = Reflect.get(globalThis, 'charge') as { wanted: number; cannon: { power: number } };
  return cannon.power >= wanted;
}

/** One shot of a charged cannon by real touches: drags its barrel to `angle`, holds until `power`, and lets go. */
export async function shootCannon(game: GamePage, shooter: string, angle: number, power: number): Promise<void> {
  const dragUp = await game.page.evaluate(
    ([name, goal, wanted]) => {
      const cannon = probe.component(name) as Component;
      const { view } = probe.engine;
      Reflect.set(globalThis, 'charge', { wanted, cannon });
      // A quarter of a degree for each pixel of the canvas; touches are given in the page's pixels.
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
