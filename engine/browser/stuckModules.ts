import { onStuckImport } from '../assets/loadCode';
import { showFailure } from './failure';

/** The longest wait for a lost script's second request: no failure counts until then. */
const SECOND_REQUEST_MS = 10_000;

/**
 * A browser may cache a module's failure for the life of the page, so that a game's own "try again" can never succeed.
 * When a module keeps failing although the server answers, or its request hangs, the player is offered a reload.
 */
export function watchForStuckModules(): void {
  onStuckImport(showFailure);
  const seen = new Set<string>();
  // WebKit fails every import of a script that a link has asked for in vain, until it has been fetched in another way.
  // The page's own hints may have failed before this listens, so they count as lost until the first failure.
  const hints = document.querySelectorAll<HTMLLinkElement>('link[as=script]');
  const lost = new Set(Array.from(hints, ({ href }) => href));
  const fetchLost = async (file: string) => {
    await fetch(file, { signal: AbortSignal.timeout(SECOND_REQUEST_MS) }).catch(() => {});
    lost.delete(file);
    // An import can fail before its link does. That failure must not count against the next lost script.
    seen.clear();
  };
  const onLost = ({ target }: Event) => {
    if (!(target instanceof HTMLLinkElement)) return;
    lost.add(target.href);
    void fetchLost(target.href);
  };
  addEventListener('error', onLost, true);
  addEventListener('vite:preloadError', ({ payload: error }) => {
    // Also those that are being fetched: on a bad network that request may be lost too.
    if (lost.size > 0) return lost.forEach((file) => void fetchLost(file));
    const reason = String(error);
    if (!seen.has(reason)) return void seen.add(reason);
    // Not every browser names the file in its error.
    const file = /\w+:\/\/\S+\.js/.exec(reason)?.[0] ?? location.href;
    fetch(file).then(
      // Also if the file is gone (404, or 403 at some hosts): a reload brings the newer version that has replaced it.
      ({ status }) => status < 500 && showFailure(error),
      () => {},
    );
  });
}
