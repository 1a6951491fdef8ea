import { Logger } from '../../core/Logger';
import { page } from './page';

export interface TextStore {
  getItem(key: string): string | null;
  /** Throws when there is no room. */
  setItem(key: string, text: string): void;
  removeItem(key: string): void;
}

/** Stands in where the page has no lasting storage, and in tests. */
export class MemoryStore implements TextStore {
  readonly items = new Map<string, string>();

  getItem(key: string): string | null {
    return this.items.get(key) ?? null;
  }
  setItem(key: string, text: string): void {
    this.items.set(key, text);
  }
  removeItem(key: string): void {
    this.items.delete(key);
  }
}

let lasting: TextStore | null = page.localStorage();
let store = lasting ?? new MemoryStore();

/** A storage that throws at a read or a removal counts as forbidden: what it hides must not be written over either. */
function unlessForbidden<Result>(call: () => Result): Result {
  try {
    return call();
  } catch (error) {
    Logger.warn('本地存储不可用', error);
    lasting = null;
    store = new MemoryStore();
    return call();
  }
}

/** The page's storage, which the box's other games share. Nothing here throws. */
export const deviceStore = {
  /** Puts another storage in the page's place, for a run without a page. */
  use(other: TextStore): void {
    store = lasting = other;
  },

  /** False when the web view forbids storage: what is written then lives only as long as the page. */
  get isLasting(): boolean {
    return lasting !== null;
  },

  read: (key: string): string | null => unlessForbidden(() => store.getItem(key)),
  remove: (key: string): void => unlessForbidden(() => store.removeItem(key)),

  /** Tells whether there was room. */
  write(key: string, text: string): boolean {
    try {
      store.setItem(key, text);
      return true;
    } catch (error) {
      Logger.warn('本地存储写入失败', key, error);
      return false;
    }
  },
};
