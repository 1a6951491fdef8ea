import { onStuckImport } from '../assets/loadCode';
import { showFailure } from './failure';

/**
 * A browser may remember for the life of a page that a module has failed: a game's own "try again" could then never
 * succeed. So if one fails a second time although its file is to be had, the player is offered a fresh page.
 * The same goes for a module whose request hangs.
 */
export function watchForStuckModules(): void {
  onStuckImport(showFailure);
  const seen = new Set<string>();
  addEventListener('vite:preloadError', ({ payload: error }) => {
    const reason = String(error);
    if (!seen.has(reason)) return void seen.add(reason);
    // Not every browser names the file.
    const file = /\w+:\/\/\S+\.js/.exec(reason)?.[0] ?? location.href;
    fetch(file).then(
      ({ ok, status }) => (ok || status === 0) && showFailure(error),
      () => {},
    );
  });
}
