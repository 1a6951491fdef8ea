import { SaveGuard } from '#engine';
import { deviceStore } from '../host/browser/deviceStore';
import { qo } from '../host/qo';

/** Counts the saves of the game part on this device, whichever page made them and wherever they went. */
const REVISION_KEY = 'kv_progress_revision';

const revision = () => deviceStore.read(REVISION_KEY);

/** Stops a page from saving once another page of the game has made progress. */
export class ProgressGuard extends SaveGuard {
  constructor() {
    super(revision, () => qo.restartGame());
  }

  /**
   * Whether a save may go on. Only the game part is progress: the base part holds the seconds of play, which every open
   * page saves each minute.
   */
  admits(part: 'base' | 'game'): boolean {
    if (part === 'base') return !this.isOutdated;
    return this.write(() => deviceStore.write(REVISION_KEY, String(((Number(revision()) | 0) + 1) | 0)));
  }
}
