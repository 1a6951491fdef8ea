import { Logger } from '../../core/Logger';
import { page } from './page';

export interface TextStore {
  getItem(key: string): string | null;
  /** Throws when the storage is full. */
  setItem(key: string, text: string): void;
  removeItem(key: string): void;
}

/** Replaces `localStorage` where the page has none, and in tests. */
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

/** Switches to memory for good when a read or a removal throws: data that can't be read must not be overwritten. */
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

/** The page's `localStorage`, shared with the box's other games. No method throws. */
export const deviceStore = {
  /** Replaces `localStorage`, for runs in Node.js. */
  use(other: TextStore): void {
    store = lasting = other;
  },

  /** False when the web view forbids storage: writes are then lost with the page. */
  get isLasting(): boolean {
    return lasting !== null;
  },

  read: (key: string): string | null => unlessForbidden(() => store.getItem(key)),
  remove: (key: string): void => unlessForbidden(() => store.removeItem(key)),

  /** Returns false when the storage is full. */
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
