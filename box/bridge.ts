// All that the games tell the host app.

/** "video": a rewarded video is wanted. "over": a battle's result shows. "share": the player wants to share. */
export type HostWord = 'video' | 'over' | 'share';

interface HostGlobals {
  alert?: (word: string) => void;
  webkit?: { messageHandlers?: Record<string, { postMessage(message: unknown): void } | undefined> };
}

const host = globalThis as HostGlobals;
const beforeWord: (() => void)[] = [];

/** The moment to save: a page that stands still does not learn that it is hidden, and may be ended so. */
export function beforeTellingHost(listener: () => void): void {
  beforeWord.push(listener);
}

/** The page stands still until the host has answered. Without a page there is nobody to tell. */
export function tellHost(word: HostWord): void {
  for (const listener of beforeWord) listener();
  host.alert?.(word);
}

/** Only a web view with message handlers hears it. */
export function askHostToVibrate(): void {
  host.webkit?.messageHandlers?.Jt_ShortVibrate?.postMessage({ func: 'ad' });
}
