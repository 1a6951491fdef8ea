/** All that the game uses of the web page. Headless (tests, the balance tool), the store is kept in memory. */
export interface Page {
  store: Pick<Storage, 'getItem' | 'setItem'>;
  /** Scheme, host and port. */
  origin: string;
  /** The browser's language tag, such as "zh-TW". */
  language: string;
  reload?: () => void;
  /** Ends the game so many CSS pixels above the window's lower edge, but never takes more than half of the window. */
  leaveFree?: (pixels: number) => void;
}

export function memoryStore(): Page['store'] {
  const texts = new Map<string, string>();
  return { getItem: (key) => texts.get(key) ?? null, setItem: (key, text) => void texts.set(key, text) };
}

export const page: Page =
  typeof window === 'undefined'
    ? { store: memoryStore(), origin: '', language: 'en' }
    : {
        // Even reading `localStorage` throws where storage is forbidden, so it is only touched inside these calls.
        store: {
          getItem: (key) => localStorage.getItem(key),
          setItem: (key, text) => localStorage.setItem(key, text),
        },
        origin: location.origin,
        language: navigator.language,
        reload: () => location.reload(),
        leaveFree: (pixels) => {
          document.querySelector('canvas')!.style.maxHeight = `max(50%, 100% - ${pixels}px)`;
          // Else the engine notices only after this frame, and a level that begins now is laid out for the old height.
          dispatchEvent(new Event('resize'));
        },
      };

/** Publishes a value as a page global, for tests, tools and the console. */
export function publish(name: 'app' | 'UIGame' | 'UISign', value: unknown): void {
  Reflect.set(globalThis, name, value);
}

/** Removes the published value, unless a newer one has taken its name: it would keep a whole screen in memory. */
export function withdraw(name: Parameters<typeof publish>[0], value: unknown): void {
  if (Reflect.get(globalThis, name) === value) Reflect.deleteProperty(globalThis, name);
}
