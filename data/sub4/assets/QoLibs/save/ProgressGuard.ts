import { SaveGuard } from '#engine';
import { AppEvent } from '../core/AppEvent';
import { EventManager } from '../core/EventManager';
import { deviceStore } from '../host/browser/deviceStore';
import { qo } from '../host/qo';
import type { PartName } from './dottedKeys';

/** A counter of game-part saves on this device, shared by all open pages and all source modes. */
const REVISION_KEY = 'kv_progress_revision';

const revision = () => deviceStore.read(REVISION_KEY);
const raiseRevision = () => deviceStore.write(REVISION_KEY, String(((Number(revision()) | 0) + 1) | 0));

/** Stops a page from saving once another page has made progress, or another device has taken the login over. */
export class ProgressGuard extends SaveGuard {
  private _hasLoginExpired = false;

  constructor() {
    super(revision, () => qo.restartGame());
    // The battle behind the tip runs on. Its result would be the last play, and undo what the other device has played.
    EventManager.instance.on(AppEvent.LOGIN_EXPIRED, () => (this._hasLoginExpired = true), this);
  }

  /**
   * Whether this page may save. Only the game part raises the revision: every open page saves its play time to the base
   * part each minute.
   */
  admits(part: PartName): boolean {
    if (this._hasLoginExpired) return false;
    if (part === 'base') return !this.isOutdated;
    return this.write(raiseRevision);
  }

  /** Ends this page's saving and loads it again, because another device has made progress. */
  giveWay(): void {
    raiseRevision();
    qo.restartGame();
  }
}
