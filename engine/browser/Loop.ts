import { content } from '../assets/content';
import { audio } from '../audio/audio';
import { reportFault } from '../faults';
import { director } from '../loop/director';
import { FrameLimiter } from '../loop/FrameLimiter';
import { game, GameLifeEvent } from '../loop/game';
import { removeSplash, showFailure } from './failure';
import type { Screen } from './Screen';
import { WebAudio } from './WebAudio';

const FRAMES_BETWEEN_SWEEPS = 300;
const LEAVING_MS = 1500;

/** Runs and draws a frame whenever the display asks for one, and keeps waits out of the game's time. */
export class Loop {
  /** False skips drawing: tools that run many frames ahead draw only the last. */
  drawing = true;
  /** The first scene has been drawn with all its pictures, and the page's splash is gone. */
  shown = false;
  private readonly limiter = new FrameLimiter();

  constructor(readonly screen: Screen) {
    this.watchVisibility();
    this.wrapAlert();
    requestAnimationFrame(this.tick);
  }

  private readonly tick = (now: number): void => {
    requestAnimationFrame(this.tick);
    if (game.paused || game.hidden || !this.screen.isReady) return this.limiter.rebase(now);
    const dt = this.limiter.tick(now);
    if (dt === 0) return;
    try {
      director.step(dt);
      // Nobody sees an unfinished picture behind the splash.
      if (this.drawing) this.screen.draw(!this.shown);
    } catch (error) {
      reportFault('frame', error);
    }
    if (this.drawing && director.frame % FRAMES_BETWEEN_SWEEPS === 0) content.sweep();
    if (this.shown || !director.scene || this.screen.lacksPictures) return;
    this.shown = true;
    removeSplash();
  };

  private watchVisibility(): void {
    const follow = () => {
      this.interrupt();
      game.hidden = document.hidden;
    };
    document.addEventListener('visibilitychange', follow);
    addEventListener('pageshow', follow);
    addEventListener('pagehide', () => {
      this.interrupt();
      game.leave();
    });
    game.on(GameLifeEvent.END, () => {
      history.back();
      // The page may have no history to go back to, or be restored later: offer a restart instead of a frozen game.
      setTimeout(() => showFailure('It was ended, but its page is still open'), LEAVING_MS);
    });
  }

  /**
   * An alert blocks until the host answers, half a minute for a video: mute the sound and keep that time out of `dt`.
   */
  private wrapAlert(): void {
    const block = window.alert.bind(window);
    window.alert = (message) => {
      const speaker = audio.output instanceof WebAudio ? audio.output : null;
      speaker?.hush(true);
      block(message);
      speaker?.hush(false);
      this.interrupt();
    };
  }

  private interrupt(): void {
    this.limiter.rebase(performance.now());
    director.input.cancel();
  }
}
