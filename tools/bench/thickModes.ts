// The modes' share of `npm run bench:battle`. A mode's thick frames are the default export of `modes/<mode>.ts`.
import { untilLevelOpens } from '../../data/sub4/testing/openModePage';
import type { GamePage } from '../seeing/GamePage';
import type { OpenPage } from '../seeing/withBrowser';

/**
 * By the name of its line in the table: opens a level (`openModePage` with `pixelRatio: 0.5`) and plays it until its
 * thickest six seconds are about to begin. A player who must go on meanwhile lives in the page, on the director's events.
 */
export type ThickFrames = Record<string, (open: OpenPage) => Promise<GamePage>>;

const MODES = import.meta.glob<ThickFrames>('./modes/*.ts', { import: 'default' });

/** Those of the modes that are named among the arguments, or with "modes" of all. */
export async function thickFramesOf(args: string[]) {
  const asked = Object.entries(MODES).filter(([file]) =>
    args.some((it) => it === 'modes' || file === `./modes/${it}.ts`),
  );
  return (await Promise.all(asked.map(([, load]) => load()))).flatMap((frames) => Object.entries(frames));
}

/** Has a small mode's scene build its level anew, as "重新挑战" does, and lets it run for a while each time. */
export async function replayLevel(game: GamePage, times: number): Promise<void> {
  for (let played = 0; played < times; played++) {
    await game.page.evaluate(() => {
      const scene = probe.engine.director.scene!.components.find((it) => '_goNextLevel' in it)!;
      void (scene as unknown as { _goNextLevel(): Promise<void> })._goNextLevel();
    });
    await untilLevelOpens(game);
    await game.run(10);
  }
}
