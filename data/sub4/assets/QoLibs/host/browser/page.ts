import { game, GameLifeEvent } from '#engine';

const inPage = typeof window !== 'undefined';

async function lockScreen(): Promise<void> {
  // Old web views have no wake lock, and any may refuse one; the screen then dims as usual.
  await navigator.wakeLock?.request('screen').catch(() => {});
}

/** The game's only access to browser globals. Under Node.js the methods return empty values. */
export const page = {
  path: (): string => (inPage ? location.pathname : ''),
  query: (): Record<string, string> => Object.fromEntries(new URLSearchParams(inPage ? location.search : '')),
  userAgent: (): string => (inPage ? navigator.userAgent : ''),

  alert: (text: string): void => (inPage ? alert(text) : undefined),
  confirm: (text: string): boolean => inPage && confirm(text),
  reload: (): void => (inPage ? location.reload() : undefined),
  copy: async (text: string): Promise<void> => navigator.clipboard.writeText(text),

  /** Fires before the page's hide event, which a busy browser may cut short when it closes the page. */
  beforeLeaving(listener: () => void): void {
    if (inPage) addEventListener('beforeunload', listener);
  },

  keepScreenOn(): void {
    if (!inPage) return;
    void lockScreen();
    // The browser releases the wake lock whenever the page is hidden.
    game.on(GameLifeEvent.SHOW, lockScreen);
  },

  /** Null when the web view forbids storage. */
  localStorage(): Storage | null {
    try {
      return inPage ? localStorage : null;
    } catch {
      return null;
    }
  },
};
