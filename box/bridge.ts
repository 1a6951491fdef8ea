// All that the games tell the host app.

/** "video": a rewarded video is wanted. "over": a main battle's result shows. "share": the player wants to share. */
export type HostWord = 'video' | 'over' | 'share';

interface HostGlobals {
  alert?: (word: string) => void;
  webkit?: { messageHandlers?: Record<string, { postMessage(message: unknown): void } | undefined> };
}

const host = globalThis as HostGlobals;
const beforeWord: (() => void)[] = [];

/**
 * Lets a game save before each alert: a page blocked by an alert gets no hide event, and the app may be closed
 * meanwhile.
 */
export function beforeTellingHost(listener: () => void): void {
  beforeWord.push(listener);
}

/** Raises an alert, which blocks the page until the host dismisses it. Without a page only the listeners run. */
export function tellHost(word: HostWord): void {
  for (const listener of beforeWord) listener();
  host.alert?.(word);
}

/** Does nothing outside a web view with message handlers. */
export function askHostToVibrate(): void {
  host.webkit?.messageHandlers?.Jt_ShortVibrate?.postMessage({ func: 'ad' });
}
