import { ScopedEmitter } from '../events/ScopedEmitter';

export const GameLifeEvent = {
  /** The page is hidden or left: save now, synchronously. */
  HIDE: 'hide',
  /** The page is left, closed or reloaded. Comes after `HIDE`. */
  LEAVE: 'leave',
  SHOW: 'show',
  /** `game.end()` was called. */
  END: 'end',
} as const;

export interface Platform {
  /** True on the development server, false in a build. */
  debug: boolean;
  native: boolean;
  browser: boolean;
  system: 'iOS' | 'Android' | 'other';
  /** The full tag, as "zh-CN". */
  language: string;
}

/** The page as a whole. */
class Game extends ScopedEmitter {
  readonly platform: Platform = {
    debug: false,
    native: false,
    browser: false,
    system: 'other',
    language: 'zh-CN',
  };
  /** While true the loop stands still. */
  paused = false;
  /** Where the running time comes from; without a screen it follows the frames. */
  clock: () => number = () => performance.now();
  private isHidden = false;

  /** Milliseconds since the start, with fractions. Hidden and blocked periods count, but a phone's sleep may not. */
  get runningTime(): number {
    return this.clock();
  }

  get hidden(): boolean {
    return this.isHidden;
  }
  set hidden(value: boolean) {
    if (value === this.isHidden) return;
    this.isHidden = value;
    this.emitGuarded(value ? GameLifeEvent.HIDE : GameLifeEvent.SHOW);
  }

  /** The page may be shown again, as it was. */
  leave(): void {
    // Before the event, whose listeners save: on a hidden page a save neither waits for an answer nor reloads the page.
    this.hidden = true;
    this.emitGuarded(GameLifeEvent.LEAVE);
  }

  /** Saves as on hiding, stops the loop and leaves the page. */
  end(): void {
    this.hidden = true;
    this.paused = true;
    this.emitGuarded(GameLifeEvent.END);
  }
}

export const game = new Game();
