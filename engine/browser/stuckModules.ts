import { onStuckImport } from '../assets/loadCode';
import { showFailure } from './failure';

/**
 * A browser may cache a module's failure for the life of the page, so that a game's own "try again" can never succeed.
 * When a module fails twice although its file can be fetched, or its request hangs, the player is offered a reload.
 */
export function watchForStuckModules(): void {
  onStuckImport(showFailure);
  const seen = new Set<string>();
  addEventListener('vite:preloadError', ({ payload: error }) => {
    const reason = String(error);
    if (!seen.has(reason)) return void seen.add(reason);
    // Not every browser names the file in its error.
    const file = /\w+:\/\/\S+\.js/.exec(reason)?.[0] ?? location.href;
    fetch(file).then(
      ({ ok, status }) => (ok || status === 0) && showFailure(error),
      () => {},
    );
  });
}
