import { game, GameLifeEvent } from '#engine';

const inPage = typeof window !== 'undefined';

async function lockScreen(): Promise<void> {
  // Old web views have no wake lock, and any may refuse one; the screen then dims as usual.
  await navigator.wakeLock?.request('screen').catch(() => {});
}

/** Copies the selection of a hidden field. Call it while the browser still handles the player's tap. */
function copyFromField(text: string): void {
  // Read-only, so that no keyboard opens.
  const field = Object.assign(document.createElement('textarea'), { value: text, readOnly: true });
  field.style.cssText = 'position: fixed; top: 0; opacity: 0; user-select: text; -webkit-user-select: text';
  document.body.append(field);
  field.focus();
  field.setSelectionRange(0, text.length);
  const copied = document.execCommand('copy');
  field.remove();
  if (!copied) throw new Error('The browser refused to copy');
}

/** The game's only access to browser globals. Under Node.js the methods return empty values. */
export const page = {
  path: (): string => (inPage ? location.pathname : ''),
  query: (): Record<string, string> => Object.fromEntries(new URLSearchParams(inPage ? location.search : '')),
  userAgent: (): string => (inPage ? navigator.userAgent : ''),

  alert: (text: string): void => (inPage ? alert(text) : undefined),
  confirm: (text: string): boolean => inPage && confirm(text),
  reload: (): void => (inPage ? location.reload() : undefined),

  async copy(text: string): Promise<void> {
    try {
      await navigator.clipboard.writeText(text);
    } catch {
      // A page from the host's own URL scheme has no clipboard API, and some web views refuse its use.
      copyFromField(text);
    }
  },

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
